/*
 * Opens, moves and closes one bubble that all rows share. ShowFor() hides it for the old row,
 * remembers the new one, places the bubble and shows it. While interactable is false, ShowFor(),
 * Show() and Hide() all return at once, so the bubble stays open or closed as it was.
 */
#include "game/travel/strain_upgrade_ui.h"

#include "engine/ui/looks.h"
#include "game/location/stations/tooltip_anchor.h"
#include "game/travel/popup_stash_list_item.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr float cornerRoom = 48;  // that the tip leaves above and below it

}  // namespace

void StrainUpgradeUI::Layout(Describe<StrainUpgradeUI> d) {
    using S = StrainUpgradeUI;
    d.Field("TipPositionToggle", &S::TipPositionToogle)
        .Field("Reference", &S::Reference)
        .Field("XOffset", &S::XOffset)
        .Field("YOffset", &S::YOffset);
}

void StrainUpgradeUI::ShowFor(PopupStashListItem& listItem) {
    if (!interactable) return;
    // Worked out before Hide(), which clears isShowing. Hide() also needs the old _listItem, to
    // take the mark off that row.
    bool closes = isShowing && _listItem == &listItem;
    if (closes && !Looks::MayClose(shown)) return;
    Hide();
    if (closes) return;
    _listItem = &listItem;
    PlaceBeside(listItem);
    Show();
}

// In the units of the popup's frame, which is drawn smaller on low screens.
void StrainUpgradeUI::PlaceBeside(PopupStashListItem& listItem) {
    Object& frame = *object().Parent();
    TooltipAnchor& anchor = *listItem.TooltipAnchor;
    Vec2 pot = frame.ToLocal(anchor.object().Position().XY()),
         middle = frame.ToLocal(Reference->Position().XY());
    bool isRight = pot.x >= middle.x;
    anchor.TipPosition = isRight ? TooltipTipPosition::BottomRight : TooltipTipPosition::BottomLeft;
    anchor.RefreshToggle(*TipPositionToogle);

    float half = Root()->rect().Size().y / 2, play = std::max(Reference->rect().Size().y / 2 - half, 0.f);
    // With a Reference 1000 high around 0 and a bubble of 600, play is 200: a pot at 100 asks for
    // 350 and gets 200. The tip then moves to -100 to point at the pot still. A bubble higher than
    // Reference has no play and stays in the middle.
    float y = std::clamp(pot.y + YOffset, middle.y - play, middle.y + play);
    object().SetLocalPosition({pot.x + (isRight ? -XOffset : XOffset), y, 0});
    TipPositionToogle->object().SetLocalPosition(
        {0, std::clamp(pot.y - y, cornerRoom - half, half - cornerRoom), 0});
}

void StrainUpgradeUI::Show() {
    if (!interactable) return;
    isShowing = true;
    shown = Looks::Now();
    Root()->SetActive(true);
    if (_listItem) _listItem->ChosenRoot->SetActive(true);
    GameAccess::soundManager()->Play("Tooltip-Open");
}

void StrainUpgradeUI::Hide() {
    if (!interactable) return;
    isShowing = false;
    Root()->SetActive(false);
    if (_listItem) _listItem->ChosenRoot->SetActive(false);
}
