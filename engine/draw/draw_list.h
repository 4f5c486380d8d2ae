#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/view.h"

class Painter;
class Sorted;

// What a part of the world shows, from back to front. It is collected anew for each frame, and for each touch
// that asks what lies under it; the same list can be used again and then needs no new memory.
class DrawList {
public:
    // What the groups and masks above a drawable make of it.
    struct Surroundings {
        float Alpha = 1;
        Box Clip;
        Vec2 Nudge;
        bool Interactable = true;
        bool Blocks = true;
    };
    struct Item {
        Drawable* What;
        uint32_t Around;
        uint32_t Next;
    };

    // Everything active of the scene and of what outlives it, as far as it shows inside the view.
    void Collect(const View& view);

    const std::vector<Item>& Items() const { return sorted; }
    const Surroundings& Around(const Item& item) const { return surroundings[item.Around]; }

    void Draw(Painter& painter) const;

private:
    // Items that are drawn in a row; each names the next.
    struct Row {
        uint32_t First, Last;
    };
    struct Key {
        uint64_t Layer, Depth;
        auto operator<=>(const Key&) const = default;
    };
    struct Block {
        Key Place;
        Row Content;
    };
    // What the tree above has settled: the surroundings, and the block that interface elements belong to.
    struct Spot {
        uint32_t Around, Canvas;
    };

    void Visit(const Object& object, Spot spot);
    // False when nothing on or below the object can be seen.
    bool Enter(const Object& object, Spot& spot);
    void Add(Drawable& drawable, Spot spot);
    uint32_t Open(const Object& object, const Sorted* place);
    void Append(Row& row, Row more);
    // Puts the blocks from this one on into one row.
    Row Close(size_t firstBlock);

    std::vector<Surroundings> surroundings;
    std::vector<Item> items, sorted;
    std::vector<Block> blocks, alone;
};
