/*
 * Keeps the list of popups, answers which are visible and gives their canvases an order. The list
 * is gathered on first use and cached until RefreshPopupOrder drops it, which PopupBase calls on
 * every show and hide. Entries can become null in between, so most walks check them. Closing and
 * replacing popups go through the same list and refresh.
 */
#include "game/ui/popups/popup_controller.h"

#include "engine/routine/routine.h"
#include "game/core/game_events.h"
#include "game/ui/popups/popup_companions.h"
#include "game/ui/popups/popup_sorting.h"

namespace {

constexpr int hiddenOrder = -100;
constexpr int orderStep = 50;

// Runs after the canvas has got its new order, since the sorters take that canvas as their
// reference.
void SortInside(IPopup& popup, Canvas& canvas) {
    for (PopupSorter* sorter : popup.PopupObject().AllBelow<PopupSorter>(true)) {
        sorter->ReferenceCanvas = &canvas;
        sorter->UpdateOrder();
    }
}

}  // namespace

const std::vector<Ref<IPopup>>& PopupController::AllPopups() {
    // The returned reference points into the cache and doesn't outlive the next RefreshPopupOrder.
    if (mPopups) return *mPopups;
    auto& popups = mPopups.emplace();
    for (IPopup* popup : AllBelow<IPopup>()) popups.push_back(popup);
    if (_NewUIPopupRoot)
        for (IPopup* popup : _NewUIPopupRoot->AllBelow<IPopup>()) popups.push_back(popup);
    return popups;
}

bool PopupController::IsPopupVisible() {
    return std::ranges::any_of(AllPopups(), [](auto& popup) { return popup && popup->IsVisible(); });
}

// The visible one whose order comes before those of all others.
Ref<IPopup> PopupController::First(const std::function<bool(int, int)>& comesBefore) {
    // A single visible popup is returned without a look at its canvas; with two or more, each
    // needs one. On equal orders the earlier in the list stays.
    Ref<IPopup> first;
    for (Ref<IPopup> popup : AllPopups())
        if (popup && popup->IsVisible() &&
            (!first || comesBefore(popup->RootCanvas()->Order, first->RootCanvas()->Order)))
            first = popup;
    return first;
}

// The lowest order wins here and the highest in FrontPopup: of 50 and 100, this gives 50 and the
// other 100.
Ref<IPopup> PopupController::TopMostPopup() { return First(std::less()); }
Ref<IPopup> PopupController::FrontPopup() { return First(std::greater()); }

double PopupController::TimeSincePopupHidden() const { return world().Frame().RealNow - TimePopupHidden; }

void PopupController::RefreshPopupOrder() {
    // Gathers the list anew, so that added popups, destroyed ones and a changed sibling order are
    // taken into account.
    mPopups.reset();
    int order = orderStep;
    for (Ref<IPopup> popup : std::vector(AllPopups())) {
        Ref<Canvas> canvas = popup->RootCanvas();
        if (!canvas || popup->GetDisableAutoSort()) continue;
        // Only visible popups use up a step. If the second of three is hidden, they get 50, -100
        // and 100.
        canvas->Order = popup->IsVisible() ? order : hiddenOrder;
        if (!popup->IsVisible()) continue;
        SortInside(*popup, *canvas);
        order += orderStep;
    }
}

void PopupController::HideAll() {
    bool hidAny = false;
    // Walks a copy, because Hide leads back to RefreshPopupOrder, which throws away the cached
    // list in the middle of the loop.
    for (Ref<IPopup> popup : std::vector(AllPopups())) {
        if (!popup || !popup->IsVisible() || popup->PopupObject().Get<PopupBarrier>()) continue;
        popup->Hide();
        hidAny = true;
    }
    // PopupBase::Hide has raised this for each popup, perhaps with others still open; this one
    // comes when the round is over.
    if (hidAny) GameEvents::Trigger_PopupStateChanged();
}

void PopupController::SwapInNewPopup(Object& oldPopupObject) {
    Ref<IPopup> popup = oldPopupObject.Get<IPopup>();
    // A popup that the player is looking at stays until it is closed; a hidden one goes at once.
    if (popup && popup->IsVisible())
        StartRoutine(DestroyOnceHidden(&oldPopupObject));
    else
        oldPopupObject.Destroy();
}

Routine PopupController::DestroyOnceHidden(Ref<Object> popup) {
    // The popup may be destroyed by others during the wait, which ends it as well.
    co_await Until([&popup] { return !popup || !popup->Get<IPopup>()->IsVisible(); });
    if (popup) popup->Destroy();
    RefreshPopupOrder();
}

Ref<Object> PopupController::FindLocalPopupMatchingType(const Object& popupToMatch) {
    const IPopup* wanted = popupToMatch.Get<IPopup>();
    if (!wanted) return nullptr;
    // Compares the exact classes of the objects, so a popup of a derived class is no match.
    for (const IPopup* popup : AllPopups())
        if (popup && typeid(*popup) == typeid(*wanted)) return &popup->PopupObject();
    return nullptr;
}
