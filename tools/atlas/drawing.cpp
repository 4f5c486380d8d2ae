/*
 * Checks one SVG file, takes its measures and keeps its text in a form that can be rasterised at
 * whatever size is asked for. The constructor drops the root's own size, and Rasterise puts a new
 * one into a copy of the kept text on each call, without changing the drawing. Errors from loading
 * carry the file's path.
 */
#include "tools/atlas/drawing.h"

#include <SDL_image.h>

#include <cmath>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

// Numbers are parted by blanks: "0,0,10,10" fails at the comma. A missing attribute reads as empty
// text and throws as well; anything after the last number needed is ignored.
template <std::size_t N>
std::array<double, N> Numbers(const pugi::xml_attribute& attribute) {
    std::array<double, N> numbers{};
    std::istringstream in(attribute.value());
    for (double& number : numbers) {
        if (!(in >> number))
            throw std::runtime_error(std::string(attribute.name()) + " needs " + std::to_string(N) +
                                     " numbers");
    }
    return numbers;
}

void RefuseWhatWouldBeLost(const pugi::xml_node& node) {
    static const std::set<std::string> drawn = {
        "svg",  "g",        "path",    "rect",           "circle",         "ellipse", "line",
        "defs", "polyline", "polygon", "linearGradient", "radialGradient", "stop"};
    for (pugi::xml_node child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        if (!drawn.contains(child.name()))
            throw std::runtime_error(std::string("can't draw <") + child.name() + ">");
        if (child.attribute("class")) throw std::runtime_error("can't draw by class");
        // A gradient without the attribute is refused too, since SVG then measures it by the
        // shape's box.
        if (std::string(child.name()).ends_with("Gradient") &&
            child.attribute("gradientUnits").value() != std::string("userSpaceOnUse")) {
            throw std::runtime_error("a gradient needs gradientUnits=\"userSpaceOnUse\"");
        }
        RefuseWhatWouldBeLost(child);
    }
}

}  // namespace

Drawing::Drawing(const std::filesystem::path& file, double folderUnits) : name(file.stem().string()) {
    try {
        pugi::xml_document document;
        if (auto result = document.load_file(file.c_str()); !result)
            throw std::runtime_error(result.description());
        pugi::xml_node root = document.child("svg");
        RefuseWhatWouldBeLost(document);
        auto [left, top, w, h] = Numbers<4>(root.attribute("viewBox"));
        width = w, height = h;
        units = root.attribute("data-units").as_double(folderUnits);
        pivot = {width / 2, height / 2};
        if (auto attribute = root.attribute("data-pivot")) {
            auto [x, y] = Numbers<2>(attribute);
            // Coordinates become distances from the viewBox's corner: with a viewBox of "10 20 100
            // 50", a pivot of "60 45" becomes 50, 25.
            pivot = {x - left, y - top};
        }
        if (auto attribute = root.attribute("data-border")) border = Numbers<4>(attribute);
        // Also refuses a viewBox without width or height, as 0 >= 0 holds even without borders.
        if (border[0] + border[2] >= width || border[1] + border[3] >= height) {
            throw std::runtime_error("the borders leave no middle to stretch");
        }
        // The size is set per rasterising: whole pixels, filled to the edge.
        root.remove_attribute("width"), root.remove_attribute("height"),
            root.remove_attribute("preserveAspectRatio");
        root.append_attribute("preserveAspectRatio") = "none";
        std::ostringstream out;
        // Raw output begins with "<svg" at once, and Rasterise relies on that when it cuts off
        // four characters.
        root.print(out, "", pugi::format_raw);
        text = out.str();
    } catch (const std::exception& error) {
        throw std::runtime_error(file.string() + ": " + error.what());
    }
}

Picture Drawing::Rasterise(double pixelsPerUnit) const {
    // Even a thin drawing keeps a pixel: 0.3 units at 1.5 would round to 0.
    int w = std::max(1, int(std::lround(width * pixelsPerUnit)));
    int h = std::max(1, int(std::lround(height * pixelsPerUnit)));
    // Twice as large, then halved: the rasteriser alone leaves flat curves jagged.
    std::string sized = "<svg width=\"" + std::to_string(2 * w) + "\" height=\"" + std::to_string(2 * h) +
                        "\"" + text.substr(4);
    // The stream reads the string in place, so it must live until the loading is done.
    SDL_RWops* stream = SDL_RWFromConstMem(sized.data(), int(sized.size()));
    SDL_Surface* surface = IMG_LoadSVG_RW(stream);
    SDL_RWclose(stream);
    if (!surface || surface->w != 2 * w || surface->h != 2 * h)
        throw std::runtime_error(name + ": " + SDL_GetError());
    Picture twice(*surface);
    SDL_FreeSurface(surface);
    return twice.Halved();
}
