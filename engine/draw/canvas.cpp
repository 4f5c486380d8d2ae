#include "engine/draw/canvas.h"

#include <optional>

#include "engine/draw/camera.h"

namespace {

std::vector<Canvas*>& All() {
    static std::vector<Canvas*> canvases;
    return canvases;
}

// The view that all canvases were last laid over; nothing while there is a new one.
std::optional<Box> placedOver;

// Anchors that span an area hold a canvas to that part of the view. It is as many units wide there as ever.
Box AnchoredPart(const Box& view, const Rect& rect) {
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax();
    bool isPart = min.x < max.x && min.y < max.y && (min != Vec2{0, 0} || max != Vec2{1, 1});
    return isPart ? Box{view.Min + min * view.Size(), view.Min + max * view.Size()} : view;
}

}  // namespace

Canvas::Canvas() {
    Layer = "UI";
    All().push_back(this);
    placedOver.reset();
}

Canvas::~Canvas() { std::erase(All(), this); }

Box Canvas::PixelBox() const {
    View view = MainView();
    Box box = object().rect().WorldBox();
    return {view.ToPixel(box.Min), view.ToPixel(box.Max)};
}

// Most canvases belong to closed screens, which have to follow only when the view changes.
void Canvas::PlaceAll() {
    Box seen = MainView().World;
    bool isSame = placedOver && placedOver->Min == seen.Min && placedOver->Max == seen.Max;
    placedOver = seen;
    for (Canvas* canvas : All())
        if (canvas->Mode == CanvasMode::Camera && (!isSame || canvas->object().ActiveInTree()))
            canvas->Place(seen);
}

void Canvas::Place(const Box& view) {
    Rect& rect = object().AddRect();
    Box seen = AnchoredPart(view, rect);
    float scale = seen.Size().x / Camera::Width;
    if (LeastHeight > 0) scale = std::min(scale, seen.Size().y / LeastHeight);
    rect.SetPivot({0.5f, 0.5f});
    rect.SetSize(seen.Size() / scale);
    object().SetLocalScale(scale);
    object().SetPosition(seen.Centre());
}
