#pragma once

#include <string_view>

// One of the sheets that pictures lie on, from "Default" at the back to "Tutorial" in front.
class SortingLayer {
public:
    SortingLayer() = default;  // "Default"
    // By name; a name that is none gives "Default".
    SortingLayer(std::string_view name);
    SortingLayer(const char* name) : SortingLayer(std::string_view(name)) {}

    int Place() const { return place; }  // 0 is at the back
    friend bool operator==(SortingLayer, SortingLayer) = default;

private:
    friend bool ReadText(std::string_view text, SortingLayer& layer);

    int place = 0;
};

bool ReadText(std::string_view text, SortingLayer& layer);

// What has its own place in the order of drawing: by layer, then by order, then the nearer one (of lower z)
// in front, then the later one in the tree.
class Sorted {
public:
    virtual ~Sorted() = default;

    SortingLayer Layer;
    int Order = 0;

    void SortLike(const Sorted& other, int offset = 0) {
        Layer = other.Layer;
        Order = other.Order + offset;
    }

protected:
    static void SortedLayout(auto& d) { d.Field("Layer", &Sorted::Layer).Field("Order", &Sorted::Order); }
};
