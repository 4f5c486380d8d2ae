/*
 * Draws one upgrade and sells it. Init sets the upgrade that the other methods read, and changes
 * of cash only switch the button. A purchase pays, applies the upgrade, marks it as unlocked and
 * then has the whole popup refreshed, which drops it from the list.
 */
#include "game/location/popup_upgrades_list_item.h"

#include "engine/ui/button.h"
#include "game/app/analytics_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/game_events.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/popup_upgrades.h"
#include "game/location/upgrade_decoration.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

void PopupUpgradesListItem::Layout(Describe<PopupUpgradesListItem> d) {
    using P = PopupUpgradesListItem;
    d.Field("UpgradeIcon", &P::_upgradeIcon)
        .Field("SecondaryUpgradeIcon", &P::_secondaryUpgradeIcon)
        .Field("UpgradeName", &P::_upgradeName)
        .Field("UpgradeDetails", &P::_upgradeDetails)
        .Field("UpgradeCost", &P::_upgradeCost)
        .Field("PurchaseBtn", &P::_purchaseBtn)
        .Action("OnPurchasePressed", &P::OnPurchasePressed);
}

void PopupUpgradesListItem::Start() {
    GameEvents::OnCashChanged.Add(this, &PopupUpgradesListItem::GameEvents_OnCashChanged);
}

// The row listens even while it is hidden, and then skips the work; Init checks the price again.
void PopupUpgradesListItem::GameEvents_OnCashChanged() {
    if (object().ActiveInTree()) CheckIfAfford();
}

void PopupUpgradesListItem::Init(Ptr<UpgradeState> upgrade) {
    _upgradeState = upgrade;
    Refresh();
    CheckIfAfford();
}

void PopupUpgradesListItem::Refresh() {
    auto setting = _upgradeState->UpgradeSetting();
    _upgradeIcon->SetSprite(_upgradeState->UpgradeIcon());
    Ptr<const Sprite> secondary = _upgradeState->SpriteSecondaryUpgradeIcon();
    _secondaryUpgradeIcon->SetSprite(secondary);
    // Without a second sprite the image is switched off, so that no empty picture shows.
    _secondaryUpgradeIcon->SetEnabled(secondary);
    // An upgrade that brings a decoration goes by the decoration's name.
    _upgradeName->SetText(_upgradeState->HasValidDecorationAssociation() ? setting->DecorationName()
                                                                         : setting->Name());
    _upgradeDetails->SetText(setting->Details());
    _upgradeCost->SetText(CoreExtensions::Readable(setting->Cost()));
}

void PopupUpgradesListItem::CheckIfAfford() {
    // The cash can change before Init has given the row an upgrade.
    if (_upgradeState) _purchaseBtn->SetInteractable(_upgradeState->CanAfford());
}

void PopupUpgradesListItem::OnPurchasePressed() {
    // The refresh below may give this row another upgrade, so the purchase works on its own copy
    // of the pointer.
    Ptr<UpgradeState> bought = _upgradeState;
    auto setting = bought->UpgradeSetting();
    // The payment stands last, so nothing is deducted for an upgrade that has no setting or is
    // bought already.
    if (!setting || bought->Unlocked || !LocationState()->DeductCash(setting->Cost())) return;
    soundManager()->Play("Upgrade-Max");
    bought->ApplyUpgrade();
    // Has to be set before the popup refreshes, because the list leaves out upgrades by this flag.
    bought->Unlocked = true;
    if (bought->HasValidDecorationAssociation()) UpdateDecoration(setting->DecorationKey);
    // When the cash went, the upgrade still counted for the badge.
    if (auto bar = BottomHUD::Instance()) bar->CheckUpgradeAvailable();
    PopupUpgrades::Instance()->Refresh();
    analyticsManager()->Send("upgrade", {{"upgrade_id", setting->Key}});
}

void PopupUpgradesListItem::UpdateDecoration(const std::string& key) {
    auto decoration = LocationScene::Instance()->FindUpgradeDecoration(key);
    if (!decoration) return;
    // The limit is one higher for a decoration that was there from the start. At level 2 such a
    // one is still activated, while another shows its upgrade instead.
    if (decoration->CurrentLevel() < (decoration->StartUnlocked ? 3 : 2))
        decoration->Activate();
    else
        decoration->ShowUpgrade();
}
