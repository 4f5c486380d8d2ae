/*
 * Shows how near the current shop is to its successor, and moves the player on at a press. Show
 * first decides whether there is anything to tell: it returns at an event, hands over to
 * PopupContentEnd when the next id has no settings, and otherwise fills in both shops and the
 * progress. OnExpandPressed looks the next location up again instead of keeping what Show found,
 * and leaves the journey itself to TravelManager.
 */
#include "game/travel/popup_next_level.h"

#include "engine/data/text.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/number_format.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/rewards/skinned_crate_icon.h"
#include "game/travel/popup_content_end.h"
#include "game/travel/travel_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// A location id, hence a string: the place to which a prestige leads.
constexpr const char* prestigeLocation = "1";

}  // namespace

void PopupNextLevel::Layout(Describe<PopupNextLevel> d) {
    using P = PopupNextLevel;
    d.Field("ExpandButton", &P::_expandButton)
        .Field("PrestigeInfoRoot", &P::_prestigeInfoRoot)
        .Field("UpgradeRequirementBlurb", &P::_upgradeRequirementBlurb)
        .Field("NextLvlProgressSlider", &P::_nextLvlProgressSlider)
        .Field("ProgressLabel", &P::_progressLabel)
        .Field("CurrentLevelName", &P::_currentLevelName)
        .Field("NextLevelName", &P::_nextLevelName)
        .Field("CurrentLevelIcon", &P::_currentLevelIcon)
        .Field("NextLevelIcon", &P::_nextLevelIcon)
        .Field("RewardLootBoxIcon", &P::_rewardLootBoxIcon)
        .Field("Readiness", &P::_readiness)
        .Action("OnExpandPressed", &P::OnExpandPressed);
}

void PopupNextLevel::Show() {
    if (EventManager::IsCurrentLocationEvent()) return;
    auto next = gameSettingsManager()->FindLevelSettings(GameStateQuery::NextLocationId());
    if (!next) return PopupContentEnd::Instance()->Show();
    BasePopup::Show();
    if (_prestigeInfoRoot) _prestigeInfoRoot->SetActive(false);
    const LevelSettings& current = *gameSettingsManager()->CurrentLocationSettings();
    ShowShops(current, *next);
    ShowProgress(current.MaxUpgrades());
}

void PopupNextLevel::ShowShops(const LevelSettings& current, const LevelSettings& next) {
    _currentLevelName->SetText(Translated(current.Name));
    _currentLevelIcon->SetSprite(assetManager()->FindLargeSprite(current.IconName));
    _nextLevelName->SetText(Translated(next.Name));
    _nextLevelIcon->SetSprite(assetManager()->FindLargeSprite(next.IconName));
    // The crate belongs to the shop that is left, not to the one ahead. Its skin type is set
    // before Refresh, so that the icon is refreshed with the new one.
    _rewardLootBoxIcon->SkinType =
        gameSettingsManager()->FindLootBox(current.RewardLootBoxId).CrateSkinType();
    _rewardLootBoxIcon->Refresh();
}

void PopupNextLevel::ShowProgress(int highestLevel) {
    float progress = GameStateQuery::NextLevelProgress();
    // Progress is a share that is complete at 1. The label cuts fractions off, so 0.999 reads as
    // 99 percent with the button still off, and 1.2 is held at 100 percent with the button on.
    bool isReady = progress >= 1;
    _expandButton->SetInteractable(isReady);
    _nextLvlProgressSlider->SetValue(progress);
    _progressLabel->SetText(NumberFormat::Percent(int(std::min(progress, 1.f) * 100)));
    _upgradeRequirementBlurb->SetText(
        Replaced(Language::Lookup("next-shop-requirement", "Upgrade all stations to level {0}"), "{0}",
                 std::to_string(highestLevel)));
    for (auto& toggle : _readiness) toggle->Show(isReady ? "Ready" : "Missing");
}

// The next shop can be gone by now, if a new configuration came meanwhile: then the chain begins again.
void PopupNextLevel::OnExpandPressed() {
    Hide();
    std::string target = GameStateQuery::NextLocationId();
    if (!gameSettingsManager()->FindLevelSettings(target)) {
        // Only a next id without settings leads here. The count goes up once for each such press,
        // and the first location replaces the missing target.
        ++gameState()->PrestigeCount;
        analyticsManager()->Send("prestige");
        target = prestigeLocation;
    }
    // Whatever state the target keeps from an earlier stay is dropped, so that he doesn't return
    // to it. The location he still stands in is spared.
    if (target != gameState()->CurrentLocationId) gameState()->RemoveLocationState(target);
    TravelManager::Instance()->TravelTo(target, true);
    ConsultantManager::RefreshConsultantOffers();
}
