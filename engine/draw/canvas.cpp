#include "engine/draw/canvas.h"

#include "engine/draw/camera.h"

namespace {

std::vector<Canvas*>& All() {
    static std::vector<Canvas*> canvases;
    return canvases;
}

}  // namespace

Canvas::Canvas() {
    Layer = "UI";
    All().push_back(this);
}

Canvas::~Canvas() { std::erase(All(), this); }

Box Canvas::PixelBox() const {
    View view = MainView();
    Box box = object().rect().WorldBox();
    return {view.ToPixel(box.Min), view.ToPixel(box.Max)};
}

void Canvas::PlaceAll() {
    Box seen = MainView().World;
    for (Canvas* canvas : All())
        if (canvas->Mode == CanvasMode::Camera) canvas->Place(seen);
}

void Canvas::Place(const Box& seen) {
    float scale = seen.Size().x / Camera::Width;
    Rect& rect = object().AddRect();
    rect.SetPivot({0.5f, 0.5f});
    rect.SetSize(seen.Size() / scale);
    object().SetLocalScale(scale);
    object().SetPosition(seen.Centre());
}
