/*
 * Reads the clip files once, at the first lookup, into a list of sets that stays for the rest of
 * the program. ReadClips parses one text and lets a ClipReader fill a set: states and layers
 * first, then the links between states, then equal lengths for the variants' numbers. Names of
 * parts, switches and numbers become places in the set's lists, which clips and states refer to by
 * index. Lookups hand out pointers into the sets, so a set must not change once it is in the list.
 */
#include "engine/motion/clip_set.h"

#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "engine/draw/sprite.h"
#include "engine/files.h"
#include "engine/log.h"

namespace {

constexpr std::pair<std::string_view, ClipTrait> traits[] = {
    {"pos", ClipTrait::Position}, {"scale", ClipTrait::Scale}, {"angle", ClipTrait::Angle},
    {"color", ClipTrait::Color},  {"alpha", ClipTrait::Alpha}, {"active", ClipTrait::Active},
    {"sprite", ClipTrait::Sprite}};

// The place of a value in a list; it is added when it isn't there yet.
template <class T, class Value>
int PlaceOf(std::vector<T>& list, const Value& value) {
    auto found = std::find(list.begin(), list.end(), value);
    // Added at the end, so places given out earlier stay right. The iterator has to come from
    // insert, as growing the list makes the old one invalid.
    if (found == list.end()) found = list.insert(found, T(value));
    return int(found - list.begin());
}

bool ReadValue(std::string_view text, ClipTrait trait, ClipValue& value) {
    Numbers& n = value.Amount;
    switch (trait) {
        case ClipTrait::Position:
            return ReadNumbers(text, n) == 2;
        case ClipTrait::Scale: {
            int count = ReadNumbers(text, n);
            // A single number scales both ways: "2" becomes 2, 2.
            if (count == 1) n[1] = n[0];
            return count == 1 || count == 2;
        }
        case ClipTrait::Angle:
        case ClipTrait::Alpha:
            return ReadNumbers(text, n) == 1;
        case ClipTrait::Color: {
            Color color;
            bool fine = ReadText(text, color);
            n = ToNumbers(color);
            return fine;
        }
        case ClipTrait::Active: {
            bool on = false;
            bool fine = ReadText(text, on);
            n = ToNumbers(float(on));
            return fine;
        }
        case ClipTrait::Sprite:
            return ReadText(text, value.Picture);
    }
    return false;
}

// Reads one file, which holds what one kind of figure can play.
class ClipReader {
public:
    ClipReader(std::string file, ClipSet& set) : file(std::move(file)), set(set) {}

    void Read(const pugi::xml_node& root) {
        set.Name = root.attribute("name").value();
        for (pugi::xml_node element : root.children()) {
            std::string_view kind = element.name();
            place = element.attribute("name").value();
            if (kind == "clip")
                ReadState(element);
            else if (kind == "layer")
                set.Layers.push_back(ReadClip(element));
            else
                Fail("unknown element " + std::string(kind));
        }
        // Only now are all states there: `next` may name a clip that stands further down the file.
        FindFollowers(root);
        place.clear();
        // A clip read before a later one brought in a new number has a shorter list; the places it
        // lacks become 0.
        for (auto& state : set.States)
            for (auto& variant : state.Variants) variant.For.resize(set.Numbers.size());
    }

    // Only logs, so reading goes on and one pass can report several mistakes.
    void Fail(const std::string& what) {
        LogError("Clips: " + file + (place.empty() ? "" : ": " + place) + ": " + what);
    }

private:
    void ReadState(const pugi::xml_node& element) {
        int index = set.FindState(place);
        if (index < 0) {
            index = int(set.States.size());
            set.States.emplace_back();
        }
        ClipSet::State& state = set.States[size_t(index)];
        state.Name = place;
        // Clips of one name become variants of one state. What a later one leaves out stays as an
        // earlier one set it.
        state.Blend = element.attribute("blend").as_float(state.Blend);
        state.Waits = element.attribute("waits").as_bool(state.Waits);
        if (auto name = element.attribute("while")) state.While = PlaceOf(set.Switches, name.value());
        state.Variants.push_back({ReadClip(element), ReadNumbersFor(element.attribute("for").value())});
    }

    std::vector<float> ReadNumbersFor(std::string_view text) {
        std::vector<float> numbers;
        for (std::string_view one : Split(text, ',')) {
            auto words = Split(one, ' ');
            size_t number = size_t(PlaceOf(set.Numbers, words[0]));
            // The list is indexed by the number's place in the set: for a number at place 2 it
            // grows to three, with 0 for those not named.
            numbers.resize(std::max(numbers.size(), number + 1));
            if (words.size() != 2 || !ReadText(words[1], numbers[number])) Fail("for can't be read");
        }
        return numbers;
    }

    void FindFollowers(const pugi::xml_node& root) {
        for (pugi::xml_node element : root.children("clip")) {
            auto name = element.attribute("next");
            if (!name) continue;
            place = element.attribute("name").value();
            int next = set.FindState(name.value());
            if (next < 0) Fail("next finds no clip " + std::string(name.value()));
            // The state is there, since ReadState made it from this same name. A `next` that isn't
            // found leaves -1, which stands for no follower.
            set.States[size_t(set.FindState(place))].Next = next;
        }
    }

    Clip ReadClip(const pugi::xml_node& element) {
        Clip clip(place, element.attribute("length").as_float(), element.attribute("loop").as_bool());
        for (pugi::xml_node child : element.children()) {
            std::string_view kind = child.name();
            if (kind == "part")
                ReadPart(child, clip);
            else if (kind == "event")
                clip.Events.push_back(ReadEvent(child));
            else
                Fail("unknown element " + std::string(kind));
        }
        // Events at the same time keep their order in the file.
        std::stable_sort(clip.Events.begin(), clip.Events.end(),
                         [](auto& a, auto& b) { return a.Time < b.Time; });
        return clip;
    }

    void ReadPart(const pugi::xml_node& element, Clip& clip) {
        int part = PlaceOf(set.Parts, element.attribute("path").value());
        for (pugi::xml_attribute attribute : element.attributes()) {
            std::string_view name = attribute.name();
            if (name == "path") continue;
            auto known = std::find_if(std::begin(traits), std::end(traits),
                                      [&](auto& trait) { return trait.first == name; });
            if (known == std::end(traits)) {
                Fail("unknown attribute " + std::string(name));
                continue;
            }
            // A part and a trait make one channel for the whole set, so the angle of "Leg Left"
            // has the same channel in every clip that moves it.
            int channel = PlaceOf(set.Channels, ClipSet::Channel{part, known->second});
            clip.Add(channel, known->second, ReadKeys(attribute, known->second));
        }
    }

    std::vector<Clip::Key> ReadKeys(const pugi::xml_attribute& attribute, ClipTrait trait) {
        std::vector<Clip::Key> keys;
        for (std::string_view text : Split(attribute.value(), ',')) {
            // "0.3 -20" splits into the time "0.3" and the value "-20". Without a blank the value
            // is an empty text; the limits keep substr from throwing.
            size_t blank = std::min(text.find(' '), text.size());
            Clip::Key key{};
            if (!ReadText(text.substr(0, blank), key.Time) ||
                !ReadValue(text.substr(std::min(blank + 1, text.size())), trait, key.Value))
                Fail(std::string(attribute.name()) + " can't be read: " + std::string(text));
            keys.push_back(key);
        }
        return keys;
    }

    static Clip::Event ReadEvent(const pugi::xml_node& element) {
        std::string action = element.attribute("action").value(), argument;
        if (auto bracket = action.find('('); bracket != action.npos) {
            // "Play(Step)" gives the action "Play" and the argument "Step"; without a closing
            // bracket the argument runs to the end. It has to be copied before resize cuts it off.
            argument = action.substr(bracket + 1, action.rfind(')') - bracket - 1);
            action.resize(bracket);
        }
        return {element.attribute("time").as_float(), action, argument};
    }

    std::string file, place;
    ClipSet& set;
};

// Each set has its own allocation, so pointers from FindClipSet and FindClip outlast the growth of
// the list.
std::vector<std::unique_ptr<ClipSet>>& Sets() {
    static std::vector<std::unique_ptr<ClipSet>> sets;
    return sets;
}

void ReadAllFilesOnce() {
    static bool read = false;
    if (std::exchange(read, true)) return;
    std::filesystem::path folder = ProjectPath("assets/clips");
    // With an error code, a missing folder gives no entries instead of an exception. The order of
    // the entries is unspecified, and with it which set FindClip meets first.
    std::error_code none;
    for (auto& entry : std::filesystem::directory_iterator(folder, none)) {
        std::stringstream text;
        text << std::ifstream(entry.path()).rdbuf();
        ReadClips(entry.path().filename().string(), text.str());
    }
}

}  // namespace

int ClipSet::FindState(std::string_view name) const {
    for (size_t i = 0; i < States.size(); ++i)
        if (States[i].Name == name) return int(i);
    return -1;
}

Ptr<const ClipSet> FindClipSet(std::string_view name) {
    ReadAllFilesOnce();
    for (auto& set : Sets())
        if (set->Name == name) return set.get();
    return nullptr;
}

Ptr<const Clip> FindClip(std::string_view name) {
    ReadAllFilesOnce();
    // A state has at least one variant, since ReadState adds one whenever it makes a state.
    for (auto& set : Sets())
        if (int state = set->FindState(name); state >= 0)
            return &set->States[size_t(state)].Variants[0].Movement;
    return nullptr;
}

bool ReadText(std::string_view name, const ClipSet*& set) { return (set = FindClipSet(name)); }

void ReadClips(const std::string& file, std::string_view text) {
    auto set = std::make_unique<ClipSet>();
    ClipReader reader(file, *set);
    pugi::xml_document document;
    auto parsed = document.load_buffer(text.data(), text.size());
    if (!parsed) return reader.Fail(parsed.description());
    reader.Read(document.document_element());
    // A set without clips stays out of the list, because ClipPlayer::Step takes States[0] and its
    // first variant without asking.
    if (set->States.empty()) return reader.Fail("there is no clip");
    Sets().push_back(std::move(set));
}
