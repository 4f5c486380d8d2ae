#pragma once

#include "engine/data/shared.h"
#include "game/core/stored_template.h"
#include "game/ui/popups/popup_sorting.h"

class CharacterSkin;
class ConsultantState;

// A place in a popup where one dressed figure is shown: the player in his gear, a consultant, a guest. The
// figure is a copy that faces the front, as large as in the shop times the stand's own scale. It is drawn as
// one block just in front of its popup, and so behind the next popup.
class FigureStand : public SortingGroupSortFromCanvasOffset {
public:
    static void Layout(Describe<FigureStand> d) {
        d.Field("Model", &FigureStand::firstModel).Field("Plain", &FigureStand::plain);
    }

    // The model of those who work at the current location.
    static const CharacterSkin& WorkerOfTheShop();

    // Each puts a new figure in place of the last. A model is the skin of a template, such as the shop's
    // worker. Somebody with one of the model's looks.
    CharacterSkin& Show(const CharacterSkin& model);
    // In what he wears now, and again each time that the stand comes into view.
    CharacterSkin& ShowPlayer(const CharacterSkin& model);
    CharacterSkin& ShowConsultant(const CharacterSkin& model, const Shared<ConsultantState>& consultant);
    // With the face and clothes of somebody in the shop, whatever he is doing there.
    CharacterSkin& ShowDoubleOf(const CharacterSkin& person);
    // The figure that stands there now is left in a grey half-light.
    void TurnGrey();
    void Clear() { object().DestroyChildren(); }

    Ref<CharacterSkin> Figure() const;

    void OnEnable();

private:
    CharacterSkin& Place(const CharacterSkin& model);
    void FollowCanvas();

    StoredTemplate<Object> firstModel;  // who stands there while nobody else is asked for
    StoredTemplate<Object> plain;       // a figure without looks of its own, for doubles
};
