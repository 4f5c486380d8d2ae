/*
 * Flattens the object tree into a list of drawables from back to front. Collect walks the tree
 * through Visit, where Enter settles clip, fade and canvas for what lies below, and Add files each
 * drawable into a block. Close sorts blocks by layer, order and depth and links their items into
 * one row, first within each sorting group and at last for the whole tree. Blocks and items refer
 * to each other by index, since their vectors grow during the walk.
 */
#include "engine/draw/draw_list.h"

#include <bit>

#include "engine/draw/alpha_group.h"
#include "engine/draw/canvas.h"
#include "engine/draw/nudged.h"
#include "engine/draw/painter.h"
#include "engine/draw/rect_mask.h"
#include "engine/draw/sorting_group.h"
#include "engine/object/world.h"

namespace {

constexpr uint32_t none = UINT32_MAX;

// Flipping the sign bit makes negative numbers sort first as unsigned ones: -1 becomes 0x7FFFFFFF
// and 0 becomes 0x80000000.
uint64_t Ascending(int number) { return uint32_t(number) ^ 0x80000000u; }

// Lower numbers, which are nearer, come last.
uint64_t Descending(float number) {
    // Adding zero turns -0 into 0, which would otherwise get another key. Depth 1 gives
    // 0x407FFFFF, 0 gives 0x7FFFFFFF and -1 gives 0xBF800000.
    auto bits = std::bit_cast<uint32_t>(number + 0.f);
    return bits & 0x80000000u ? bits : ~bits ^ 0x80000000u;
}

// What a component means for drawing; the answer depends on its class alone.
enum Kind : uint8_t {
    Unknown = 0,
    Nothing = 1,
    Shown = 2,
    IsCanvas = 4,
    IsGroup = 8,
    IsFade = 16,
    IsMask = 32,
    IsNudged = 64
};
constexpr int encloses = IsCanvas | IsGroup | IsFade | IsMask | IsNudged;

// Nested groups multiply: 0.5 within 0.5 leaves 0.25. A flag that one group has switched off stays
// off below it.
void Join(DrawList::Surroundings& around, const AlphaGroup& group) {
    around.Alpha *= group.Alpha;
    around.Interactable &= group.Interactable;
    around.Blocks &= group.Blocks;
}

// The answer is kept for each class. Nothing is part of every answer, so a class without any role
// isn't taken for Unknown and asked again.
int KindOf(Component* component) {
    static std::vector<uint8_t> kinds;
    size_t index = size_t(component->type().Index);
    if (index >= kinds.size()) kinds.resize(index + 1);
    if (kinds[index] == Unknown) {
        kinds[index] =
            uint8_t(Nothing | (As<Drawable>(component) ? Shown : 0) | (As<Canvas>(component) ? IsCanvas : 0) |
                    (As<SortingGroup>(component) ? IsGroup : 0) | (As<AlphaGroup>(component) ? IsFade : 0) |
                    (As<RectMask>(component) ? IsMask : 0) | (As<Nudged>(component) ? IsNudged : 0));
    }
    return kinds[index];
}

}  // namespace

void DrawList::Collect(const View& view) {
    surroundings.assign(1, {.Clip = view.World});
    items.clear();
    sorted.clear();
    blocks.clear();
    alone.clear();
    for (Object* root : {&world().Scene(), &world().Lasting()}) Visit(*root, {0, none});
    // Groups that stand alone come back only now, to be sorted among the outermost blocks.
    blocks.insert(blocks.end(), alone.begin(), alone.end());
    for (uint32_t next = Close(0).First; next != none; next = items[next].Next) sorted.push_back(items[next]);
}

void DrawList::Visit(const Object& object, Spot spot) {
    int kinds = 0;
    for (Component* component : object.Components()) kinds |= KindOf(component);
    if (kinds & encloses && !Enter(object, spot)) return;
    Ref<SortingGroup> group = kinds & IsGroup ? object.Get<SortingGroup>() : nullptr;
    if (group && !group->Running()) group = nullptr;
    size_t firstBlock = blocks.size();
    // Elements below a group must not join a canvas block from outside it, as Close gathers only
    // the blocks from firstBlock on.
    if (group) spot.Canvas = none;

    if (kinds & Shown)
        for (Component* component : object.Components())
            if (KindOf(component) & Shown && component->Running()) Add(*As<Drawable>(component), spot);
    for (Object* child : object.Children())
        if (child->Active()) Visit(*child, spot);

    if (!group) return;
    // The group's blocks collapse into one row, which then takes a single place among the blocks
    // around it.
    Row content = Close(firstBlock);
    if (content.First == none) return;
    blocks[Open(object, group)].Content = content;
    if (!group->StandsAlone) return;
    // Taken out of blocks at once, or the Close of an enclosing group would swallow it.
    alone.push_back(blocks.back());
    blocks.pop_back();
}

// Surroundings are copied and stored anew only if something changes them; otherwise the object
// shares its parent's entry.
bool DrawList::Enter(const Object& object, Spot& spot) {
    Surroundings around = surroundings[spot.Around];
    bool changed = false;
    for (Component* component : object.Components()) {
        int kind = KindOf(component);
        if (kind & IsCanvas) {
            if (!component->Running()) return false;
            auto canvas = As<Canvas>(component);
            if (spot.Canvas == none && canvas->Mode == CanvasMode::World && !canvas->Touches)
                changed = true, around.Blocks = false;
            spot.Canvas = Open(object, canvas);
        } else if (kind & (IsFade | IsMask | IsNudged) && component->Running()) {
            changed = true;
            if (kind & IsMask) around.Clip = around.Clip.Common(object.rect().WorldBox());
            if (kind & IsNudged)
                around.Nudge += object.World().ApplyDirection(As<Nudged>(component)->Nudge());
            if (kind & IsFade) Join(around, *As<AlphaGroup>(component));
        }
    }
    if (changed) {
        spot.Around = uint32_t(surroundings.size());
        surroundings.push_back(around);
    }
    return around.Clip.Min.x < around.Clip.Max.x && around.Clip.Min.y < around.Clip.Max.y;
}

void DrawList::Add(Drawable& drawable, Spot spot) {
    // What is invisible but takes hits stays in the list, because touches are looked up in it too.
    if (!drawable.Shows() && !drawable.TakesHits()) return;
    if (!drawable.WorldBox().Overlaps(surroundings[spot.Around].Clip)) return;
    const Sorted* place = drawable.OwnPlace();
    uint32_t block = place || spot.Canvas == none ? Open(drawable.object(), place) : spot.Canvas;
    uint32_t item = uint32_t(items.size());
    items.push_back({&drawable, spot.Around, none});
    Append(blocks[block].Content, {item, item});
}

uint32_t DrawList::Open(const Object& object, const Sorted* place) {
    uint64_t layer = place ? uint64_t(place->Layer.Place()) : 0, order = Ascending(place ? place->Order : 0);
    uint64_t depth = Descending(object.World().z);
    // The number of blocks breaks ties in the order of the walk, which std::sort alone wouldn't
    // keep.
    blocks.push_back({{layer << 32 | order, depth << 32 | blocks.size()}, {none, none}});
    return uint32_t(blocks.size() - 1);
}

void DrawList::Append(Row& row, Row more) {
    if (row.First == none)
        row = more;
    else
        items[row.Last].Next = more.First, row.Last = more.Last;
}

DrawList::Row DrawList::Close(size_t firstBlock) {
    auto begin = blocks.begin() + ptrdiff_t(firstBlock);
    std::sort(begin, blocks.end(), [](const Block& a, const Block& b) { return a.Place < b.Place; });
    Row row{none, none};
    // Empty blocks are left out: appending one would set Last to none, and the next Append would
    // use that as an index.
    for (auto block = begin; block != blocks.end(); ++block)
        if (block->Content.First != none) Append(row, block->Content);
    blocks.erase(begin, blocks.end());
    return row;
}

void DrawList::Draw(Painter& painter) const {
    for (const Item& item : sorted) {
        const Surroundings& around = Around(item);
        if (!item.What->Shows() || around.Alpha <= 0 || item.What->Alpha() <= 0) continue;
        painter.Limit(around.Alpha, around.Clip, around.Nudge);
        Guarded(item.What, [&] { item.What->Draw(painter); });
    }
}
