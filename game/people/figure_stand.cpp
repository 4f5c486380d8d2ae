/*
 * Keeps one dressed copy of a character on a stand in a popup. The Show methods share Place, which
 * clears the stand and copies the model, and then differ in how they dress the copy: random looks,
 * the player's gear, a consultant's, or another person's appearance. OnEnable puts up the first
 * model on an empty stand and dresses the player again.
 */
#include "game/people/figure_stand.h"

#include "engine/draw/sprite_renderer.h"
#include "game/location/location_scene.h"
#include "game/people/character_skin.h"
#include "game/people/equipped_consultant_worker.h"
#include "game/people/equipped_main_worker.h"
#include "game/people/worker_base.h"
#include "game/ui/popups/i_popup.h"

namespace {

const CharacterSkin& SkinOf(const StoredTemplate<Object>& stored) {
    return *stored.Find()->GetBelow<CharacterSkin>(true);
}

}  // namespace

const CharacterSkin& FigureStand::WorkerOfTheShop() {
    return *LocationScene::Instance()->WorkerPrefab()->GetBelow<CharacterSkin>(true);
}

void FigureStand::TurnGrey() {
    // Each part keeps its own alpha, so what was see-through stays so.
    for (SpriteRenderer* part : AllBelow<SpriteRenderer>(true))
        part->SetColor(Color::Hex(0x6f6888).WithAlpha(part->Alpha()));
}

void FigureStand::OnEnable() {
    FollowCanvas();
    if (!Figure() && firstModel) Show(SkinOf(firstModel));
    if (auto player = GetBelow<EquippedMainWorker>()) player->Refresh();
}

Ref<CharacterSkin> FigureStand::Figure() const { return GetBelow<CharacterSkin>(true); }

CharacterSkin& FigureStand::Show(const CharacterSkin& model) {
    CharacterSkin& figure = Place(model);
    figure.Randomize();
    return figure;
}

CharacterSkin& FigureStand::ShowPlayer(const CharacterSkin& model) {
    CharacterSkin& figure = Place(model);
    // EquippedMainWorker::Refresh does nothing while the figure isn't active in the tree; on a
    // hidden stand OnEnable makes up for it.
    figure.object().GetOrAdd<EquippedMainWorker>().Refresh();
    return figure;
}

CharacterSkin& FigureStand::ShowConsultant(const CharacterSkin& model,
                                           const Shared<ConsultantState>& consultant) {
    CharacterSkin& figure = Place(model);
    EquippedConsultantWorker::AddToCharacter(consultant, figure);
    return figure;
}

CharacterSkin& FigureStand::ShowDoubleOf(const CharacterSkin& person) {
    // The contents of the appearance are copied, not the pointer to it.
    CharacterSkin& figure = Place(SkinOf(plain));
    *figure.Appearance = *person.Appearance;
    figure.Refresh();
    return figure;
}

CharacterSkin& FigureStand::Place(const CharacterSkin& model) {
    // The old figure goes first, so the model must not be the one standing here.
    Clear();
    CharacterSkin& figure = Copy(model, object());
    figure.RandomizeOnStart = false;
    figure.object().SetLocalPosition(Vec2{});
    figure.object().SetActive(true);
    return figure;
}

// A popup sorts what it holds when it opens; the row of a list may be made later.
void FigureStand::FollowCanvas() {
    Ref<IPopup> popup = GetAbove<IPopup>();
    ReferenceCanvas = popup ? popup->RootCanvas() : GetAbove<Canvas>();
    UpdateOrder();
}
