/*
 * Turns XML layouts into objects. Reading a file only parses it and files its elements as scenes
 * or templates; objects are made when Template first needs one or when SceneBuild steps through a
 * scene. A LayoutReader walks the elements and sets fields through each component type's
 * LayoutFields. References wait in a queue until the tree stands. Those that lead out of a
 * template are noted in its Source instead and read again for each copy, by Use or by Complete.
 */
#include "engine/object/layouts.h"

#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "engine/log.h"
#include "engine/object/copying.h"
#include "engine/object/world.h"

// A Source holds a node of the document and a pointer to its File, so a File must stay in place
// for as long as its sources are used. The text is kept to count lines for messages.
struct Layouts::File {
    std::string name;
    std::string text;
    pugi::xml_document document;
};

// A field of a template that speaks of a place outside it. It is read again for each copy, when that place
// exists.
struct Layouts::Later {
    // A component of the stored original; Copying::Of leads from it to the one in a copy.
    Ref<Component> component;
    std::string field;
    std::string text;
};

// One scene or template as it was read. For a template, made is the stored original that copies
// are taken from, empty until the first request, and later fills up while that original is made.
struct Layouts::Source {
    File* file;
    pugi::xml_node node;
    Ref<Object> made;
    std::vector<Later> later;
    // True while the template's own elements are being read, which is how Use notices a template
    // that contains itself.
    bool inTheMaking = false;
};

namespace {

// Whether a path in the text, or in one of its parts, starts at the top of the scene.
bool LeavesTemplate(std::string_view text) {
    // A slash counts only at the start or behind a space, comma or semicolon. So "/Bottom HUD" and
    // "Ready, /Icon" leave the template, while in "../Icon" the slash follows a dot and does not
    // count.
    for (size_t i = text.find('/'); i != text.npos; i = text.find('/', i + 1))
        if (i == 0 || text[i - 1] == ' ' || text[i - 1] == ',' || text[i - 1] == ';') return true;
    return false;
}

// The side words of a rect attribute; what is not named is centred.
struct Side {
    std::string_view word;
    Vec2 min, max;  // the anchors; -1 leaves that axis alone
};
constexpr Side sides[] = {
    {"left", {0, -1}, {0, -1}},   {"right", {1, -1}, {1, -1}},    {"top", {-1, 1}, {-1, 1}},
    {"bottom", {-1, 0}, {-1, 0}}, {"centre", {-1, -1}, {-1, -1}}, {"fill-x", {0, -1}, {1, -1}},
    {"fill-y", {-1, 0}, {-1, 1}}, {"fill", {0, 0}, {1, 1}},
};

// Attributes that are not read in their turn, but with the rect or after the element's content.
constexpr std::string_view readApart[] = {"rect",     "size", "pivot", "margin",
                                          "template", "path", "text",  "click"};

// Compares the exact class, so a component of a derived class is no match.
Component* FindComponent(Object& object, const ComponentType* type) {
    for (Component* component : object.Components())
        if (&component->type() == type) return component;
    return nullptr;
}

// What a text attribute writes to: the object's last component with a field Text, else that of the nearest
// object below that is named Text.
Component* FindText(Object& object) {
    // The queue grows while it is walked, which visits the tree level by level and so finds the
    // nearest label first. The object itself, at index 0, needs no particular name.
    std::vector<Object*> queue{&object};
    for (size_t i = 0; i < queue.size(); ++i) {
        Object& one = *queue[i];
        auto label = std::find_if(one.Components().rbegin(), one.Components().rend(),
                                  [](Component* component) { return component->type().Fields.Find("Text"); });
        if (label != one.Components().rend() && (i == 0 || one.Name() == "Text")) return *label;
        queue.insert(queue.end(), one.Children().begin(), one.Children().end());
    }
    return nullptr;
}

}  // namespace

// Makes objects from the elements of one file.
class LayoutReader {
public:
    LayoutReader(Layouts& layouts, Layouts::File& file, Layouts::Source* source, Object* sceneRoot)
        : layouts(layouts), file(file), source(source), sceneRoot(sceneRoot) {}

    Object& MakeObject(const pugi::xml_node& element, Object& parent);
    // Reads a field that its template left for later, on a copy.
    void ReadAgain(Component& twin, const Layouts::Later& later);
    // Keeps the current element with the reference, so that a failure found much later still names
    // the right line.
    void Refer(std::function<void()> resolve) { references.push_back({place, std::move(resolve)}); }
    void ResolveReferences();
    void Fail(const std::string& what);

    // Whether the path speaks of something outside the template being made; it is then left for the
    // template's copies.
    bool LeaveForLater(const LayoutValue& value);
    Ref<Object> FindRoot(std::string_view name) const;

    Layouts& layouts;
    // The element that the next SceneBuild::Step makes; not set when a template is read.
    pugi::xml_node next;

private:
    friend class LayoutValue;

    void Fill(Object& object, const pugi::xml_node& element);
    void ReadStructure(Object& object, const pugi::xml_node& element);
    void ReadRect(Object& object, const pugi::xml_node& element);
    void ReadMargin(Rect& rect, std::string_view text);
    void ReadComponent(Object& object, const pugi::xml_node& element);
    void ReadShortForms(Object& object, const pugi::xml_node& element);
    void SetField(Component& component, std::string_view name, std::string_view text);
    Object* Use(const pugi::xml_node& element, Object& parent);
    int Line() const;

    Layouts::File& file;
    Layouts::Source* source;  // the template being made, null for a scene
    Object* sceneRoot;
    pugi::xml_node place;  // the element being read, for messages
    struct Reference {
        pugi::xml_node place;
        std::function<void()> resolve;
    };
    std::vector<Reference> references;
};

// Makes an object from one element, either new or as a copy of a template, and then lays the
// element's own attributes and content over it. A use element can thus change what its template
// says.
Object& LayoutReader::MakeObject(const pugi::xml_node& element, Object& parent) {
    place = element;
    std::string_view kind = element.name();
    Object* object = nullptr;
    if (kind == "use") object = Use(element, parent);
    if (!object) {
        // A failed use has been reported by Use already. It becomes a plain object, as an unknown
        // element does, so that reading goes on and its content is still checked.
        if (kind != "object" && kind != "use") Fail("unknown element " + std::string(kind));
        object = &parent.AddChild(element.attribute("name").as_string());
    }
    Fill(*object, element);
    return *object;
}

Object* LayoutReader::Use(const pugi::xml_node& element, Object& parent) {
    std::string name = element.attribute("template").as_string();
    // Must come before Template is called: made is still empty while a template is in the making,
    // so Template would start on it again without end. This also catches a circle, where one
    // template uses a second that uses the first.
    if (auto used = layouts.templates.find(name);
        used != layouts.templates.end() && used->second.inTheMaking) {
        Fail("the template " + name + " uses itself");
        return nullptr;
    }
    Ref<Object> original = layouts.Template(name);
    if (!original) {
        Fail("no template named " + name);
        return nullptr;
    }
    // The copy is not woken here, since the content of the use element has yet to be read into it.
    Copying copying(*original, parent);
    // What the used template left open is settled now if a scene is being built. Inside another
    // template it is still too early, so the entry is handed on to that template with the twin as
    // its component, and passes outwards until a scene or a copy settles it.
    for (const Layouts::Later& later : layouts.templates.at(name).later) {
        Component& twin = *copying.Of(*later.component);
        if (source)
            source->later.push_back({&twin, later.field, later.text});
        else
            ReadAgain(twin, later);
    }
    return &copying.Result();
}

// The order matters: position and rect first, then components and children, and the short forms
// last, because they look for a label or Button that the content may only just have added.
void LayoutReader::Fill(Object& object, const pugi::xml_node& element) {
    ReadStructure(object, element);
    for (pugi::xml_node child : element.children()) {
        place = child;
        std::string_view name = child.name();
        // Text between the elements is a node too, and is passed over.
        if (child.type() != pugi::node_element) continue;
        if (name == "at") {
            std::string path = child.attribute("path").as_string();
            // An at element changes an object that exists already, mostly useful on the copy of a
            // template. It may hold whatever an object element may, further at elements included.
            if (Ref<Object> target = object.Find(path))
                Fill(*target, child);
            else
                Fail("nothing at " + path);
        } else if (name == "object" || name == "use") {
            MakeObject(child, object);
        } else {
            ReadComponent(object, child);
        }
    }
    ReadShortForms(object, element);
}

// text="@ok" stands for the Text of the element's label, click="..." for the Click of its Button.
void LayoutReader::ReadShortForms(Object& object, const pugi::xml_node& element) {
    // The children have moved place on, so it is set back for the messages below.
    place = element;
    // Asks whether the attribute is there, not whether it has content, so text="" still writes to
    // the label.
    if (auto text = element.attribute("text")) {
        if (Component* label = FindText(object))
            SetField(*label, "Text", text.value());
        else
            Fail("text finds no label in " + object.Name());
    }
    if (auto click = element.attribute("click")) {
        if (Component* button = FindComponent(object, ComponentType::Find("Button")))
            SetField(*button, "Click", click.value());
        else
            Fail("click finds no Button on " + object.Name());
    }
}

// The value holds views of name and text, and a queued reference reads them only in
// ResolveReferences. The strings passed in must therefore live until then, as those in the
// document and in a Source do.
void LayoutReader::SetField(Component& component, std::string_view name, std::string_view text) {
    if (const LayoutField* known = component.type().Fields.Find(name))
        known->Read(&component, LayoutValue(*this, component.object(), &component, name, text));
    else
        Fail(component.type().Name + " has no field " + std::string(name));
}

void LayoutReader::ReadStructure(Object& object, const pugi::xml_node& element) {
    bool hasRect = element.attribute("rect") || element.attribute("size");
    // The rect comes before the other attributes, whatever their order in the file, because pos
    // means the anchored position once the object has one.
    if (hasRect) ReadRect(object, element);
    for (pugi::xml_attribute attribute : element.attributes()) {
        std::string_view name = attribute.name(), text = attribute.value();
        std::array<float, 3> numbers{};
        bool fine = true;
        if (name == "name")
            object.SetName(std::string(text));
        else if (name == "active") {
            bool on = true;
            fine = ReadText(text, on);
            object.SetActive(on);
        } else if (name == "pos") {
            int count = ReadNumbers(text, numbers);
            fine = count >= 2;
            // With two numbers the object keeps the z that it had.
            float z = count == 3 ? numbers[2] : object.LocalPosition().z;
            if (object.HasRect()) {
                object.rect().SetAnchoredPosition({numbers[0], numbers[1]});
                // Setting the anchored position settles x and y; they are read back so that only z
                // changes.
                Vec3 local = object.LocalPosition();
                object.SetLocalPosition({local.x, local.y, z});
            } else {
                object.SetLocalPosition({numbers[0], numbers[1], z});
            }
        } else if (name == "scale") {
            int count = ReadNumbers(text, numbers);
            fine = count == 1 || count == 2;
            // One number serves both axes: "2" gives 2 and 2, while a pair gives each axis its
            // own.
            object.SetLocalScale({numbers[0], numbers[count == 2 ? 1 : 0]});
        } else if (name == "angle") {
            fine = ReadText(text, numbers[0]);
            object.SetLocalAngle(numbers[0]);
        } else if (name == "turned") {
            bool turned = false;
            fine = ReadText(text, turned);
            object.SetTurned(turned);
        } else if (std::ranges::find(readApart, name) == std::end(readApart)) {
            // The names in readApart end here without a message, as other methods read them.
            Fail("unknown attribute " + std::string(name));
        }
        if (!fine) Fail(std::string(name) + " can't be read");
    }
    // The rect may come from this element or have been there before, as on the copy of a template.
    if (auto margin = element.attribute("margin"); margin && object.HasRect())
        ReadMargin(object.rect(), margin.value());
}

// rect names the sides that the element hangs on, and its pivot lies there too. Along a filled axis, size is
// what the element has beyond its parent, and margin its distance from the parent's edges: left, bottom,
// right, top.
void LayoutReader::ReadRect(Object& object, const pugi::xml_node& element) {
    Rect& rect = object.AddRect();
    if (auto words = element.attribute("rect")) {
        // Starts centred, and each word then changes only the axes it speaks of. "top left" ends
        // with both anchors at 0, 1, while "left fill-y" ends with min 0, 0 and max 0, 1.
        Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};
        for (std::string_view word : Split(words.value(), ' ')) {
            auto side =
                std::find_if(std::begin(sides), std::end(sides), [&](auto& s) { return s.word == word; });
            if (side == std::end(sides)) {
                Fail("unknown side " + std::string(word));
                continue;
            }
            if (side->min.x >= 0) min.x = side->min.x, max.x = side->max.x;
            if (side->min.y >= 0) min.y = side->min.y, max.y = side->max.y;
        }
        rect.SetAnchors(min, max);
        // Halfway between the anchors: 0, 1 for "top left", and 0, 0.5 for "left fill-y".
        rect.SetPivot((min + max) / 2);
        // Without a size, a filled axis gets exactly its parent's length, and the other axis keeps
        // its own. For "bottom fill-x" an offset of 200, 40 becomes 0, 40.
        if (!element.attribute("size")) {
            Vec2 offset = rect.SizeOffset();
            rect.SetSizeOffset({min.x == max.x ? offset.x : 0, min.y == max.y ? offset.y : 0});
        }
    }
    std::array<float, 4> numbers{};
    // Read after the rect words, so that an explicit pivot wins over the one they imply.
    if (auto pivot = element.attribute("pivot")) {
        if (ReadNumbers(pivot.value(), numbers) != 2) Fail("pivot can't be read");
        rect.SetPivot({numbers[0], numbers[1]});
    }
    if (auto size = element.attribute("size")) {
        if (ReadNumbers(size.value(), numbers) != 2) Fail("size can't be read");
        rect.SetSizeOffset({numbers[0], numbers[1]});
    }
}

// After its position, since a margin says where a filled axis lies.
void LayoutReader::ReadMargin(Rect& rect, std::string_view text) {
    std::array<float, 4> numbers{};
    int count = ReadNumbers(text, numbers);
    // One number stands for all four edges.
    if (count == 1) numbers.fill(numbers[0]);
    if (count != 1 && count != 4) Fail("margin can't be read");
    Vec2 min = rect.OffsetMin(), max = rect.OffsetMax();
    // Only filled axes are touched. The right and top distances are negated, because they lead
    // inwards from the upper anchor: on a rect filled both ways, 10, 20, 30, 40 gives min 10, 20
    // and max -30, -40.
    if (rect.AnchorMin().x != rect.AnchorMax().x) min.x = numbers[0], max.x = -numbers[2];
    if (rect.AnchorMin().y != rect.AnchorMax().y) min.y = numbers[1], max.y = -numbers[3];
    rect.SetOffsets(min, max);
}

// Sets fields of the object's component of that class, which is added when there is none.
void LayoutReader::ReadComponent(Object& object, const pugi::xml_node& element) {
    const ComponentType* type = ComponentType::Find(element.name());
    if (!type) return Fail("unknown component " + std::string(element.name()));
    // A component that is there already is used again, so that elements inside a use can change
    // single fields of the template's component and leave the rest.
    Component* component = FindComponent(object, type);
    if (!component) component = &object.Add(*type);

    for (pugi::xml_attribute attribute : element.attributes()) {
        std::string_view name = attribute.name();
        // The component's own switch is not among its type's fields, so it is handled by name
        // here.
        if (name == "Enabled") {
            bool on = true;
            if (!ReadText(attribute.value(), on)) Fail("Enabled can't be read");
            component->SetEnabled(on);
        } else {
            SetField(*component, name, attribute.value());
        }
    }
    for (pugi::xml_node child : element.children()) {
        std::string_view name = child.name();
        // Child elements of one name together form one value. It is read at the first of them and
        // the others are skipped here: three elements of one name lead to one Read with three
        // entries in elements.
        if (child.type() != pugi::node_element || child.previous_sibling(child.name())) continue;
        place = child;
        const LayoutField* known = type->Fields.Find(name);
        if (!known) {
            Fail(type->Name + " has no field " + std::string(name));
            continue;
        }
        LayoutValue value(*this, object, component, name, "");
        for (pugi::xml_node one : element.children(child.name()))
            value.elements.push_back(one.internal_object());
        known->Read(component, value);
    }
}

void LayoutReader::ReadAgain(Component& twin, const Layouts::Later& later) {
    SetField(twin, later.field, later.text);
}

// Must run when all objects that the references may name exist. Place is set back to each
// reference's element first, for the messages; the empty queue at the end lets a second call do
// nothing.
void LayoutReader::ResolveReferences() {
    for (size_t i = 0; i < references.size(); ++i) {
        place = references[i].place;
        references[i].resolve();
    }
    references.clear();
}

bool LayoutReader::LeaveForLater(const LayoutValue& value) {
    // A scene has no source, so its references are always queued and never left for later.
    if (!source || !LeavesTemplate(value.Text())) return false;
    // Later can name only a field of the component itself, and ReadAgain looks it up there, so a
    // field inside a record can't be found again.
    if (!value.component->type().Fields.Find(value.name))
        value.Fail("can't leave the template from inside a record");
    source->later.push_back({value.component, std::string(value.name), std::string(value.Text())});
    return true;
}

Ref<Object> LayoutReader::FindRoot(std::string_view name) const {
    // The scene being built comes first, so that its own objects win over others of the same name
    // in the world.
    if (sceneRoot)
        if (auto found = sceneRoot->Child(name)) return found;
    return world().FindRoot(name);
}

int LayoutReader::Line() const {
    auto end =
        file.text.begin() + std::clamp<ptrdiff_t>(place.offset_debug(), 0, ptrdiff_t(file.text.size()));
    return 1 + int(std::count(file.text.begin(), end, '\n'));
}

// Records and logs the mistake but doesn't throw, so callers must go on or return by themselves,
// and one run can report many mistakes.
void LayoutReader::Fail(const std::string& what) {
    layouts.mistakes.push_back(file.name + ":" + std::to_string(Line()) + ": " + what);
    LogError("Layouts: " + layouts.mistakes.back());
}

SceneBuild::SceneBuild(std::unique_ptr<LayoutReader> reader, Object& root, int count)
    : reader(std::move(reader)), root(root), count(count) {}
// Defined here because LayoutReader is complete only in this place, and the unique_ptr needs that
// to delete it.
SceneBuild::~SceneBuild() = default;

// Makes one top element for each call, to spread a scene over several frames. The call that makes
// the last one also resolves the references, since they may point to any part of the scene. Three
// elements give true, true, false; an empty scene gives false at once.
bool SceneBuild::Step() {
    if (reader->next) {
        reader->MakeObject(reader->next, root);
        reader->next = reader->next.next_sibling();
        ++done;
    }
    if (reader->next) return true;
    reader->ResolveReferences();
    return false;
}

Layouts& layouts() {
    // Never deleted, so that it can still be used while static objects are destroyed at exit.
    static Layouts& layouts = *new Layouts();
    return layouts;
}

Layouts::Layouts() = default;
Layouts::~Layouts() = default;

void Layouts::ReadFolder(const std::string& assets) {
    namespace fs = std::filesystem;
    for (const char* folder : {"/layouts", "/scenes"}) {
        if (!fs::exists(assets + folder)) continue;
        std::vector<fs::path> paths;
        for (auto& entry : fs::recursive_directory_iterator(assets + folder))
            if (entry.path().extension() == ".xml") paths.push_back(entry.path());
        // A directory is listed in no set order. Sorting makes it the same on each run, which
        // matters because the order decides between two templates or scenes of one name.
        std::sort(paths.begin(), paths.end());
        for (auto& path : paths) ReadFile(path.string());
    }
}

void Layouts::ReadFile(const std::string& path) {
    std::stringstream text;
    text << std::ifstream(path).rdbuf();
    // Only the file name without its folder is kept, for messages and for telling known files.
    ReadText(std::filesystem::path(path).filename().string(), text.str());
}

void Layouts::ReadText(const std::string& name, std::string_view text) {
    // The same text under the same name is taken once; otherwise all its templates would be
    // reported as second ones.
    for (auto& known : files)
        if (known->name == name && known->text == text) return;
    File& file = *files.emplace_back(std::make_unique<File>());
    file.name = name;
    file.text = text;
    auto parsed =
        file.document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_trim_pcdata);
    pugi::xml_node root = file.document.document_element();
    // Makes nothing here and serves only to report mistakes.
    LayoutReader reader(*this, file, nullptr, nullptr);
    if (!parsed) return reader.Fail(parsed.description());
    if (root.name() == std::string_view("scene")) {
        // A scene read later replaces one of the same name, unlike a template, where the first
        // stays.
        scenes[root.attribute("name").as_string()] = {&file, root, {}, {}};
        return;
    }
    // Any other root is a collection of templates, one for each object or use element directly
    // below it.
    for (pugi::xml_node element : root.children()) {
        std::string_view kind = element.name();
        if (kind != "object" && kind != "use") continue;
        std::string key = element.attribute("name").as_string();
        if (!templates.try_emplace(key, Source{&file, element, {}, {}}).second)
            reader.Fail("a second template " + key);
    }
}

// Gives the stored original of a template, making it on the first request. Templates that it uses
// are made on the way, through Use. An unknown name gives null and no message, so reporting is up
// to the caller.
Ref<Object> Layouts::Template(std::string_view name) {
    auto found = templates.find(std::string(name));
    if (found == templates.end()) return nullptr;
    Source& source = found->second;
    if (!source.made) {
        // Entries from an earlier making would name components of an original that is no longer
        // there.
        source.later.clear();
        LayoutReader reader(*this, *source.file, &source, nullptr);
        source.inTheMaking = true;
        source.made = &reader.MakeObject(source.node, world().Stored());
        source.inTheMaking = false;
        // Only references that stay within the template are in this queue; LeaveForLater has put
        // the others into source.later.
        reader.ResolveReferences();
    }
    return source.made;
}

bool Layouts::HasTemplate(std::string_view name) const { return templates.contains(std::string(name)); }

std::vector<std::string> Layouts::TemplateNames() const {
    std::vector<std::string> names;
    for (auto& [name, source] : templates) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

std::vector<std::string> Layouts::SceneNames() const {
    std::vector<std::string> names;
    for (auto& [name, source] : scenes) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

// Prepares a scene without making any of it; the caller repeats Step until it returns false. An
// unknown name gives null.
std::unique_ptr<SceneBuild> Layouts::BeginScene(std::string_view name, Object& root) {
    auto found = scenes.find(std::string(name));
    if (found == scenes.end()) return nullptr;
    pugi::xml_node node = found->second.node;
    auto reader = std::make_unique<LayoutReader>(*this, *found->second.file, nullptr, &root);
    reader->next = node.first_child();
    // Counts the same nodes that Step walks through, so done reaches count with the last one.
    int count = int(std::distance(node.begin(), node.end()));
    return std::make_unique<SceneBuild>(std::move(reader), root, count);
}

// Fills in what a template left open, on a copy made by CopyAs. The original may be a whole
// template or a part of one, so the way leads up to the object directly below Stored().
void Layouts::Complete(const Copying& copying, const Object& original) {
    const Object* top = &original;
    while (top->Parent() && top->Parent() != &world().Stored()) top = top->Parent();
    // Reaching an object without a parent means that the original is not stored, and then nothing
    // was left open.
    if (!top->Parent()) return;
    auto source = templates.find(top->Name());
    // The name alone is not enough, since another stored object may bear the name of a template.
    if (source == templates.end() || source->second.made != top) return;
    LayoutReader reader(*this, *source->second.file, nullptr, nullptr);
    // The copy may cover only a part of the template. Of gives null for components outside that
    // part, and their entries are skipped.
    for (const Later& later : source->second.later)
        if (Component* twin = later.component ? copying.Of(*later.component) : nullptr)
            reader.ReadAgain(*twin, later);
    reader.ResolveReferences();
}

LayoutValue::LayoutValue(LayoutReader& reader, Object& at, Component* component, std::string_view name,
                         std::string_view text)
    : reader(&reader), at(&at), component(component), name(name), text(text) {}

// Values read from child elements have an empty text, and those from attributes have no elements,
// so a list comes from one or the other. Each item carries a single element, as ReadRecord
// demands.
std::vector<LayoutValue> LayoutValue::Items() const {
    std::vector<LayoutValue> items;
    for (auto* element : elements) {
        LayoutValue item(*reader, *at, component, name, "");
        item.elements = {element};
        items.push_back(item);
    }
    for (std::string_view part : Split(text, ',')) items.emplace_back(*reader, *at, component, name, part);
    return items;
}

// Fills a record from the attributes and child elements of its one element, much as ReadComponent
// fills a component. A field that is a record itself comes back here, so records can be nested.
void LayoutValue::ReadRecord(void* record, const LayoutFields& fields) const {
    if (elements.size() != 1) return Fail("is a record, written as one element");
    pugi::xml_node element(elements[0]);
    for (pugi::xml_attribute attribute : element.attributes()) {
        if (const LayoutField* known = fields.Find(attribute.name()))
            known->Read(record, LayoutValue(*reader, *at, component, attribute.name(), attribute.value()));
        else
            Fail("has no field " + std::string(attribute.name()));
    }
    for (pugi::xml_node child : element.children()) {
        // As in ReadComponent, elements of one name are gathered into one value at the first of
        // them.
        if (child.type() != pugi::node_element || child.previous_sibling(child.name())) continue;
        LayoutValue value(*reader, *at, component, child.name(), "");
        for (pugi::xml_node one : element.children(child.name()))
            value.elements.push_back(one.internal_object());
        if (const LayoutField* known = fields.Find(child.name()))
            known->Read(record, value);
        else
            Fail("has no field " + std::string(child.name()));
    }
}

Ref<Object> LayoutValue::FindObject(std::string_view path) const {
    if (path.empty()) return nullptr;
    Ref<Object> start = at;
    if (path.starts_with('/')) {
        // Splits off the name of the root: "/Bottom HUD/Icon" has its next slash at 11, so the
        // root is "Bottom HUD" and "Icon" remains. Without a second slash nothing remains, and the
        // min keeps remove_prefix within the text.
        auto end = std::min(path.find('/', 1), path.size());
        start = reader->FindRoot(path.substr(1, end - 1));
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    Ref<Object> found = start ? start->Find(path) : nullptr;
    if (!found) Fail("finds nothing at " + std::string(text));
    return found;
}

// Either notes the field for the template's copies or queues resolve, never both.
void LayoutValue::Refer(std::function<void()> resolve) const {
    if (!reader->LeaveForLater(*this)) reader->Refer(std::move(resolve));
}

void LayoutValue::Fail(std::string_view what) const {
    reader->Fail((component ? component->type().Name + "." : "") + std::string(name) + " " +
                 std::string(what));
}

// "Component.Method" on this object or the nearest one above, "path:Component.Method" elsewhere, with a
// constant in brackets behind the method where it takes one.
void ReadField(const LayoutValue& value, std::vector<Action>& field) {
    // The value is captured as a copy but the field by reference, so the field must not move
    // before the references are resolved.
    value.Refer([value, &field] {
        field.clear();
        for (std::string_view call : Split(value.Text(), ';')) {
            std::string_view argument;
            // The argument is cut off first, so that colons and dots inside it aren't taken for
            // part of the path. In "Toggle.Show(Ready)" the brackets are at 11 and 17, which
            // leaves the five letters of "Ready".
            if (auto bracket = call.find('('); bracket != call.npos) {
                argument = call.substr(bracket + 1, call.rfind(')') - bracket - 1);
                call = call.substr(0, bracket);
            }
            auto colon = call.rfind(':');
            Ref<Object> from =
                colon == call.npos ? value.FindObject(".") : value.FindObject(call.substr(0, colon));
            if (!from) continue;
            // Leaves "Toggle.Show" of "../HUD:Toggle.Show", after the path before the colon has
            // given the object to start from.
            call.remove_prefix(colon == call.npos ? 0 : colon + 1);
            // Without a dot the whole call is taken as the class and the method's name is empty.
            auto dot = std::min(call.find('.'), call.size());
            const ComponentType* type = ComponentType::Find(call.substr(0, dot));
            Component* target = nullptr;
            // Climbs from the starting object until one has the component. An unknown class skips
            // the loop and is reported as a missing component.
            for (Ref<Object> object = from; object && type && !target; object = object->Parent())
                target = FindComponent(*object, type);
            if (!target) {
                value.Fail("finds no component for " + std::string(call));
                continue;
            }
            const ActionEntry* entry = type->Fields.FindAction(call.substr(std::min(dot + 1, call.size())));
            if (!entry)
                value.Fail("finds no action " + std::string(call));
            else
                field.emplace_back(target, entry, std::string(argument));
        }
    });
}

void Action::operator()() const {
    // An Action without a target does nothing, so the null entry of a default one is not touched.
    // Call gets the address of the Component, because the distances in Describe are counted from
    // there.
    if (Component* component = target) entry->Call(component, argument);
}

const LayoutField* LayoutFields::Find(std::string_view name) const {
    for (auto& field : fields)
        if (field->Name == name) return field.get();
    return nullptr;
}

// The result points into the vector and is kept by each bound Action, so no actions may be added
// once layouts have been read.
const ActionEntry* LayoutFields::FindAction(std::string_view name) const {
    for (auto& action : actions)
        if (action.Name == name) return &action;
    return nullptr;
}

// Both owners must be of the class that these fields describe, since each field reaches its member
// by distance alone.
void LayoutFields::Copy(void* to, const void* from, const Twins& twins) const {
    for (auto& field : fields) field->Copy(to, from, twins);
}

void LayoutFields::Add(std::unique_ptr<LayoutField> field) { fields.push_back(std::move(field)); }
void LayoutFields::Add(ActionEntry action) { actions.push_back(std::move(action)); }
