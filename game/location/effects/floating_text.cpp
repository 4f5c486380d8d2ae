/*
 * Lets short texts rise from a place in the shop and fade. Show takes a copy from the pool and
 * sets it up; Update then moves it, keeps it on screen, pushes the text above it out of the way
 * and finally gives the copy back. Time runs in elapsed, which starts below zero for a delayed
 * text. Since copies are used again, a showing must leave no trace: Show sets most things anew,
 * and DressDown takes off the lucky look.
 */
#include "game/location/effects/floating_text.h"

#include "engine/draw/camera.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/pool_manager.h"
#include "game/data/config/currency_skin.h"
#include "game/location/effects/boost_text_colors.h"
#include "game/location/game_scene.h"
#include "game/ui/hud/hud_controller.h"

namespace {

constexpr const char* LuckyFont = "Modifier-Regular SDF";
constexpr const char* LuckyMaterial = "Modifier-Regular SDF Material";
constexpr float Tight = -5;       // how close the letters of a regular text stand
constexpr float PushSpeed = 900;  // units a second
constexpr float Apart = 6;        // units between two in a column

bool IsInView(Vec2 point) { return Box{{0, 0}, {1, 1}}.Contains(MainCamera()->WorldToViewport(point)); }

}  // namespace

void FloatingText::Layout(Describe<FloatingText> d) {
    d.Field("Direction", &FloatingText::direction)
        .Field("Duration", &FloatingText::duration)
        .Field("TextColor", &FloatingText::textColor)
        .Field("MoveCurve", &FloatingText::moveCurve)
        .Field("ColorCurve", &FloatingText::colorCurve)
        .Field("TextMesh", &FloatingText::textMesh)
        .Field("Icon", &FloatingText::icon);
}

Ref<FloatingText> FloatingText::Show(const std::string& message, Vec3 position, Color color, float size,
                                     float delay, const Sprite* icon, std::string_view sortGroup,
                                     boostType type) {
    // The pool may have none to give; then nothing is shown and the caller gets null.
    Ref<Object> copy = GameAccess::gameScene()->ObjectPooling.FloatingText->Pull();
    if (!copy) return nullptr;
    FloatingText& text = *copy->Get<FloatingText>();
    copy->SetLocalScale(1);
    copy->SetPosition(position);
    copy->Get<SortingGroup>()->Layer = sortGroup;
    text.textMesh->SetFontSize(size);
    text.textMesh->SetText(message);
    // A regular text keeps the colour from its Layout, whatever the caller passes.
    text.color = type == boostType::regular ? text.textColor : color;
    if (type != boostType::regular) text.DressUp(type);
    // A delay of 0.5 starts the clock at -0.5, and Update keeps the text hidden until it reaches
    // 0.
    text.elapsed = -std::max(delay, 0.f);
    text.ShowIcon(icon);
    text.Fade(0);
    // Comes after the text, its size and the icon, since the box depends on them. KeepInSight
    // needs the answer, and NextAbove needs the place that KeepInSight leaves the text in.
    text.beganInView = IsInView(position.XY()) || IsInView(text.WorldBox().Centre());
    text.KeepInSight();
    text.above = text.NextAbove();
    return &text;
}

// Before the text, and as high.
void FloatingText::ShowIcon(const Sprite* sprite) {
    icon->object().SetActive(sprite);
    if (!sprite) return;
    icon->SetSprite(sprite);
    Vec2 size = textMesh->RenderedSize();
    icon->object().SetLocalScale(size.y / sprite->Size.y);
    // Takes the icon as square. For a text 100 wide and 40 high its middle is at -70, so it ends
    // at -50, where the text begins. WorldBox adds the same width.
    icon->object().SetLocalPosition({-(size.x + size.y) / 2, 0});
}

void FloatingText::ShowLuck(const std::string& message, Vec3 position, boostType type) {
    Show(message, position, {}, 450, 0, nullptr, "Gameplay [Below UI]", type);
}

void FloatingText::ShowCash(double amount, Vec3 position, float size) {
    auto icon = CurrencySkin::CashSprite();
    Show(CoreExtensions::Readable(amount), position, {}, size, 0, icon, "Gameplay [Below UI]",
         boostType::regular);
}

void FloatingText::DressUp(boostType type) {
    textMesh->SetFont(FindFont(LuckyFont));
    textMesh->SetMaterial(FindMaterial(LuckyMaterial));
    textMesh->SetSpacing(0);
    auto colors = GameAccess::gameScene()->ObjectPooling.FloatingTextColors;
    // A kind without a gradient still gets the lucky font.
    if (auto gradient = colors ? colors->GetBoostGradientByType(type) : nullptr)
        textMesh->SetGradient(*gradient);
}

void FloatingText::DressDown() {
    textMesh->SetFont(nullptr);
    textMesh->SetMaterial(nullptr);
    textMesh->SetSpacing(Tight);
    textMesh->SetGradient({});
}

void FloatingText::Update() {
    float seconds = world().Frame().SmoothDelta;
    elapsed += seconds;
    textMesh->SetEnabled(elapsed >= 0);
    if (elapsed < 0) return;
    float progress = std::min(elapsed / duration, 1.f);
    // The curve gives a speed, not a place: at a value of 1, a direction of 100 up and a frame of
    // 0.02 seconds, the text rises 2 units.
    object().SetPosition(object().Position() + direction * (moveCurve.Evaluate(progress) * seconds));
    KeepInSight();
    MakeRoom(seconds);
    Fade(std::clamp(colorCurve.Evaluate(progress), 0.f, 1.f));
    if (progress < 1) return;
    GameAccess::gameScene()->ObjectPooling.FloatingText->Put(object());
    // Show never resets the font or gradient of a regular text, so a lucky one has to shed them
    // here.
    DressDown();
}

Box FloatingText::WorldBox() const {
    Box box = Box::Around(textMesh->object().Position().XY(), textMesh->RenderedSize());
    if (icon->object().Active()) box.Min.x -= box.Size().y;
    return box;
}

Ref<FloatingText> FloatingText::NextAbove() const {
    Box box = WorldBox(), nearest;
    Ref<FloatingText> next;
    for (FloatingText* text : object().Parent()->AllBelow<FloatingText>()) {
        Box other = text->WorldBox();
        // Above means sharing some width and not beginning lower. An equal lower edge counts, so a
        // text shown at the very place of an older one finds it and pushes it up. Of several, the
        // one with the lowest edge is kept.
        bool isAbove = other.Min.x < box.Max.x && box.Min.x < other.Max.x && other.Min.y >= box.Min.y;
        if (text == this || !isAbove || (next && nearest.Min.y <= other.Min.y)) continue;
        next = text;
        nearest = other;
    }
    return next;
}

void FloatingText::MakeRoom(float seconds) {
    // A copy that was given back and pulled again has a younger clock than this text, and is no
    // longer the neighbour that was found.
    bool isStillThere = above && above->object().Active() && above->elapsed >= elapsed;
    float overlap = isStillThere ? WorldBox().Max.y + Apart - above->WorldBox().Min.y : 0;
    if (overlap <= 0) return;
    Object& other = above->object();
    // A top at 50 under a lower edge at 45 lacks 11 units with the gap. A frame of 0.01 seconds
    // allows 9, the next one the rest. The neighbour pushes its own neighbour in turn, so a whole
    // column gives way.
    other.SetPosition(other.Position() + Vec3{0, std::min(overlap, PushSpeed * seconds)});
}

void FloatingText::KeepInSight() {
    auto hud = HUDController::Instance();
    // A text that began out of view stays there; otherwise it would be dragged to the edge of the
    // screen.
    if (!beganInView || !hud) return;
    Box free = hud->BubbleArea(), box = WorldBox();
    // 5 units past the left or lower side give 5, 3 past the right or upper side give -3, and a
    // box inside gives 0.
    auto push = [](float pastMin, float pastMax) { return std::max(pastMin, 0.f) - std::max(pastMax, 0.f); };
    Vec2 pastMin = free.Min - box.Min, pastMax = box.Max - free.Max;
    object().SetPosition(object().Position() + Vec3{push(pastMin.x, pastMax.x), push(pastMin.y, pastMax.y)});
}

void FloatingText::Fade(float faded) {
    // The curve tells how much is gone: 0.25 leaves a colour with an alpha of 0.8 at 0.6.
    float left = 1 - faded;
    textMesh->SetColor(color.WithAlpha(color.a * left));
    icon->SetAlpha(left);
}
