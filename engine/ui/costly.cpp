#include "engine/ui/costly.h"

#include "engine/draw/camera.h"
#include "engine/object/world.h"
#include "engine/ui/event_system.h"

namespace {

constexpr double moment = 0.3;

std::vector<Costly*>& Shown() {
    static std::vector<Costly*> shown;
    return shown;
}

}  // namespace

void Costly::OnEnable() {
    Shown().push_back(this);
    Unsettle();
}

void Costly::OnDisable() { std::erase(Shown(), this); }

bool Costly::IsSettled() const { return world().Frame().RealNow - since >= moment; }

void Costly::StandFor(const void* thing) {
    if (std::exchange(bought, thing) != thing) Unsettle();
}

void Costly::LookAtAll() {
    if (Shown().empty()) return;
    std::vector<HitArea> areas = HitAreas(MainView().World);
    for (Costly* one : Shown()) one->Look(areas);
}

void Costly::Unsettle() {
    since = world().Frame().RealNow;
    place = MainView().ToPixel(object().rect().WorldBox().Centre());
}

// A button that trembles or grows a little is still where the finger saw it.
void Costly::Look(const std::vector<HitArea>& areas) {
    Box box = object().rect().WorldBox();
    Vec2 way = box.Centre() - MainView().ToWorld(place);
    Vec2 half = box.Size() / 2;
    if (std::abs(way.x) > half.x || std::abs(way.y) > half.y || !IsFree(areas)) Unsettle();
}

// Also when only a part of it shows, at the edge of a list.
bool Costly::IsFree(const std::vector<HitArea>& areas) const {
    Box box = object().rect().WorldBox().Common(MainView().World);
    for (Vec2 part : {Vec2{0.5f, 0.5f}, {0.1f, 0.1f}, {0.9f, 0.9f}, {0.1f, 0.9f}, {0.9f, 0.1f}}) {
        Vec2 point = box.Min + box.Size() * part;
        auto top = std::ranges::find_if(areas, [&](auto& area) { return area.Place.Contains(point); });
        if (top != areas.end() && top->Element->IsBelow(object())) return true;
    }
    return false;
}
