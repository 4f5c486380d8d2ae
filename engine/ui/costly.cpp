#include "engine/ui/costly.h"

#include <deque>

#include "engine/draw/camera.h"
#include "engine/object/world.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"

namespace {

constexpr double moment = 0.3;
constexpr float trembling = 12;  // how far a button may stir or grow, in units of the interface

// What took touches in one frame, topmost first, and to which button they went. The shop may scroll below it,
// so places count from the corner of the view.
struct Look {
    struct Area {
        const Object* Pressed;
        Box Place;
    };
    double When;
    std::vector<Area> Areas;

    bool Shows(const Object& button, Vec2 point) const {
        for (const Area& area : Areas) {
            if (area.Pressed == &button && area.Place.Grown(trembling).Contains(point)) return true;
            if (area.Place.Contains(point)) return false;
        }
        return false;
    }
};

int shown = 0;
std::deque<Look> looks;  // from a moment ago until now

double Now() { return world().Frame().RealNow; }

}  // namespace

void Costly::OnEnable() { ++shown; }

void Costly::OnDisable() {
    if (--shown == 0) looks.clear();
}

bool Costly::IsSettled(Vec2 pixel) const {
    if (Now() - since < moment || looks.empty() || Now() - looks.front().When < moment) return false;
    Vec2 point = MainView().ToWorld(pixel) - MainView().World.Min;
    return std::ranges::all_of(looks, [&](const Look& look) { return look.Shows(object(), point); });
}

void Costly::Land(Vec2 pixel) {
    hasty = !IsSettled(pixel);
    since = Now();
}

void Costly::StandFor(const void* thing) {
    if (std::exchange(bought, thing) != thing) since = Now();
}

void Costly::LookAround() {
    if (!shown) return;
    while (looks.size() > 1 && Now() - looks[1].When >= moment) looks.pop_front();
    Look look{Now(), {}};
    Vec2 corner = MainView().World.Min;
    for (const HitArea& area : HitAreas(MainView().World)) {
        Ref<Button> button = area.Element->GetAbove<Button>();
        look.Areas.push_back(
            {button ? &button->object() : nullptr, {area.Place.Min - corner, area.Place.Max - corner}});
    }
    looks.push_back(std::move(look));
}
