#include "engine/ui/looks.h"

#include <deque>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/holed_image.h"
#include "engine/object/world.h"
#include "engine/touch/input.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"

namespace {

constexpr double longestFrame = 0.1;
constexpr float trembling = 12;  // how far a button may stir or grow, in units of the interface

// A hand that taps on steadily: how long it takes to heed what has come under it, and how far its taps lie
// from each other at most, in seconds and in units of the interface.
constexpr double slowToStop = 0.6, longestPause = 0.4;
constexpr double slowDoubleClick = 0.5;  // seconds from its first click to its second
constexpr float reach = 50;

// What took touches in one frame, topmost first, to which button they went, and on which screen. The shop may
// scroll below it, so places count from the corner of the view.
struct Look {
    struct Area {
        Ref<Object> Pressed, Screen;
        Box Place;
        std::optional<Box> Hole;  // of a tutorial's sheet, which hands touches on to what lies in it
    };
    double When;
    std::vector<Area> Areas;

    bool Shows(const Object& button, Vec2 point) const {
        for (const Area& area : Areas) {
            if (area.Pressed == &button && area.Place.Grown(trembling).Contains(point)) return true;
            if (area.Place.Contains(point) && !(area.Hole && area.Hole->Contains(point))) return false;
        }
        return false;
    }
    Ref<Object> ScreenAt(Vec2 point) const {
        auto top = std::ranges::find_if(
            Areas, [&](const Area& area) { return !area.Hole && area.Place.Contains(point); });
        return top == Areas.end() ? nullptr : top->Screen;
    }
};

std::deque<Look> looks;  // as far back as a hand that taps on must have seen

double now = 0, drawn = 0, lastFrame = 0, lastTouch = -1;  // what shows now was drawn a frame ago

// Taps in quick succession on one spot.
struct Hand {
    Vec2 Place;
    double Since = -1, Last = -1;
} hand, handBefore;  // with the last tap, and without it

double Age(const Look& look) { return now - look.When; }

void Tick() {
    double frame = world().Frame().RealNow;
    if (frame < lastFrame) {  // time begins anew with the world
        looks.clear();
        hand = handBefore = {};
    }
    drawn = now;
    now += std::clamp(frame - lastFrame, 0.0, longestFrame);
    lastFrame = frame;
}

Vec2 PointAt(Vec2 pixel) { return MainView().ToWorld(pixel) - MainView().World.Min; }

// Counted from the corner of the view, as all places are.
Box InView(const Box& box) { return {box.Min - MainView().World.Min, box.Max - MainView().World.Min}; }

std::optional<Box> HoleIn(const Object& element) {
    auto sheet = element.Get<HoledImage>();
    if (!sheet || !sheet->Hole) return {};
    return InView(sheet->Hole->rect().WorldBox());
}

// The outermost canvas around it.
Ref<Object> ScreenOf(const Object& element) {
    Ref<Object> screen;
    for (auto canvas = element.GetAbove<Canvas>(); canvas;) {
        screen = &canvas->object();
        canvas = screen->Parent() ? screen->Parent()->GetAbove<Canvas>() : nullptr;
    }
    return screen;
}

bool IsInShop(const Ref<Object>& screen) {
    return !screen || screen->Get<Canvas>()->Mode == CanvasMode::World;
}

void Take(double when) {
    while (looks.size() > 1 && Age(looks[1]) >= slowToStop) looks.pop_front();
    Look look{when, {}};
    for (const HitArea& area : HitAreas(MainView().World)) {
        Ref<Button> button = area.Element->GetAbove<Button>();
        look.Areas.push_back({button ? &button->object() : nullptr, ScreenOf(*area.Element),
                              InView(area.Place), HoleIn(*area.Element)});
    }
    looks.push_back(std::move(look));
}

// Since when it has been so.
double SoSince(const auto& condition) {
    double since = now;
    for (auto look = looks.rbegin(); look != looks.rend() && condition(*look); ++look) since = look->When;
    return since;
}

// As a finger finds it. What lies under a tutorial's sheet is seen through its hole.
Ref<Object> ScreenAt(Vec2 pixel) {
    for (const Ref<Object>& element : HitAll(pixel))
        if (!HoleIn(*element)) return ScreenOf(*element);
    return nullptr;
}

// Whether this can be the second of a slow double click, whose first has found another screen there.
bool HasFirstClickFoundAnother(const Ref<Object>& screen, Vec2 point) {
    const Hand& first = hand.Last < now ? hand : handBefore;
    if (now - first.Last >= slowDoubleClick || Distance(point, first.Place) >= reach) return false;
    return std::ranges::any_of(
        looks, [&](const Look& look) { return look.When >= first.Last && look.ScreenAt(point) != screen; });
}

}  // namespace

double Looks::Now() { return now; }

// The bare shop that a first finger meets has lain there all the time.
void Looks::LookAround(bool isAnythingCostly) {
    Tick();
    if (!input().Touches().empty()) lastTouch = now;
    if (isAnythingCostly || now - lastTouch < slowToStop)
        Take(looks.empty() && !isAnythingCostly ? -slowToStop : drawn);
    else if (!looks.empty() && Age(looks.back()) >= Moment)
        looks.clear();
}

void Looks::Landed(Vec2 pixel) {
    Vec2 point = PointAt(pixel);
    handBefore = hand;
    bool isSame = now - hand.Last < longestPause && Distance(point, hand.Place) < reach;
    hand = {point, isSame ? hand.Since : now, now};
}

bool Looks::IsHandOlderThan(double when) { return now - hand.Last < longestPause && hand.Since <= when; }

bool Looks::MayClose(double opened) {
    return hand.Last - opened >= slowDoubleClick && !IsHandOlderThan(opened);
}

bool Looks::HaveShown(double since) { return now - since >= (IsHandOlderThan(since) ? slowToStop : Moment); }

bool Looks::AreSteadyAt(Vec2 pixel) {
    if (looks.empty()) return true;
    Vec2 point = PointAt(pixel);
    Ref<Object> screen = ScreenAt(pixel);
    if (HasFirstClickFoundAnother(screen, point)) return false;
    double came = SoSince([&](const Look& look) { return look.ScreenAt(point) == screen; });
    if (HaveShown(came)) return true;
    return IsInShop(screen) && !IsHandOlderThan(came) &&
           HaveShown(SoSince([&](const Look& look) { return IsInShop(look.ScreenAt(point)); }));
}

bool Looks::Show(const Object& button, Vec2 pixel) {
    Vec2 point = PointAt(pixel);
    return HaveShown(SoSince([&](const Look& look) { return look.Shows(button, point); }));
}
