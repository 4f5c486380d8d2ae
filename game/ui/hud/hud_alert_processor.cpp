/*
 * Decides for each kind of alert when it applies, how it looks and what a tap on it opens. The
 * base class takes priority, scale, cooldown and picture from the settings row found by AlertId,
 * and the kinds override what they need to work out for themselves. The alert controller gets its
 * processors from MakeHUDAlertProcessor, polls ShouldAlert, and gives the processor to the icon,
 * which asks for the picture and passes on the tap.
 */
#include "game/ui/hud/hud_alert_processor.h"

#include "game/account/popup_email.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/core/asset_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/hud_alert_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/events/popup_event_end.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_goals.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/store/free_crates.h"
#include "game/store/popup_store.h"

// GetAlertSetting has to be called before mAlertSetting is read, because it is what fills it. The
// three getters below follow the same pattern, each with its own fallback for a missing row.
int BaseHUDAlertProcessor::Priority() const { return GetAlertSetting() ? mAlertSetting->Priority : 0; }

float BaseHUDAlertProcessor::IconScale() const { return GetAlertSetting() ? mAlertSetting->IconScale : 1; }

float BaseHUDAlertProcessor::AlertCooldown() const {
    return GetAlertSetting() ? mAlertSetting->Cooldown : 60;
}

Ptr<const Sprite> BaseHUDAlertProcessor::IconSprite() const {
    return assetManager()->FindSprite(GetAlertSetting() ? mAlertSetting->IconSprite : "Icon-Weed-Leaf");
}

Ptr<const HUDAlertSetting> BaseHUDAlertProcessor::GetAlertSetting() const {
    // The row is looked up once and then kept. If the search finds none, mIsActive turns false and
    // later calls return null without searching again, so this processor won't notice a row that
    // appears afterwards.
    if (mAlertSetting || !mIsActive) return mAlertSetting;
    mAlertSetting = gameSettingsManager()->FindHUDAlert(AlertId());
    mIsActive = bool(mAlertSetting);
    return mAlertSetting;
}

namespace {

bool IsInMainGame() { return !EventManager::IsCurrentLocationEvent(); }

// Kinds built on this have their cooldown kept in the game state, so leaving for another location
// doesn't reset it.
struct GlobalAlertProcessor : BaseHUDAlertProcessor {
    bool IsGlobalAlert() const override { return true; }
};

// ---- Something to collect ----

struct DailyRewardAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "dailyReward"; }
    bool ShouldAlert() const override { return IsInMainGame() && PopupDailyRewards::IsRewardActive(); }
    void HandleClick() override { PopupDailyRewards::Instance()->ShowDailyRewards(); }
};

struct FreeCrateReadyToCollectAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "freeCrate"; }
    bool ShouldAlert() const override {
        return IsInMainGame() && FreeCrateUIController::GetCrateCountReadyToCollect() > 0;
    }
    // The picture follows the next free crate, so it can change while the alert stays up; the
    // controller refreshes its icons after each poll for that reason.
    Ptr<const Sprite> IconSprite() const override {
        return CrateSkinsPrefab::Icon(CrateSettingsQuery::NextFreeCrateType());
    }
    void HandleClick() override {
        // A store that is already open is left at the section where the player is.
        if (auto store = PopupStore::Instance(); !store->IsVisible())
            store->ShowSection(PopupStoreSections::Crates);
    }
};

struct EventCollectReadyAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "eventCollect"; }
    bool ShouldAlert() const override {
        return IsInMainGame() && EventManager::EventWithUncollectedRewards();
    }
    Ptr<const Sprite> IconSprite() const override {
        // With nothing to collect there is no picture, and the icon keeps asking until there is.
        if (!EventManager::EventWithUncollectedRewards()) return nullptr;
        return assetManager()->FindSprite("Event-Trophy-Icon");
    }
    void HandleClick() override {
        // Asked again at the tap, because the rewards may have been collected since the last poll.
        if (auto event = EventManager::EventWithUncollectedRewards())
            PopupEventEnd::Instance()->ShowForEvent(Shared(event));
    }
};

struct TournamentCollectReadyAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "tournCollect"; }
    // Unlike the alerts above, this one doesn't ask for the main game, so it can show during an
    // event too.
    bool ShouldAlert() const override { return TournamentEventManager::TournamentWithUncollectedRewards(); }
    Ptr<const Sprite> IconSprite() const override {
        auto skin = TournamentSkinManager::CurrentSkin();
        return skin ? skin->HUDIcon : nullptr;
    }
    void HandleClick() override { PopupGoalTournament::Instance()->Show(); }
};

// ---- Invitations ----

struct EventJoinEligibleAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "eventJoin"; }
    bool ShouldAlert() const override {
        // The player must be in no event yet, be eligible, and have an open one to join. Picture
        // and tap both ask for the first open event as well, so they agree with this check as long
        // as that event stays first.
        return IsInMainGame() && !EventManager::ActivePlayerEvent() && EventManager::IsPlayerEligible() &&
               EventManager::FirstOpenEvent();
    }
    Ptr<const Sprite> IconSprite() const override {
        auto event = EventManager::FirstOpenEvent();
        return event ? event->EventIcon() : nullptr;
    }
    void HandleClick() override {
        if (auto event = EventManager::FirstOpenEvent()) PopupEventBegin::Instance()->ShowForEvent(*event);
    }
};

struct AddFriendAlertProcessor : GlobalAlertProcessor {
    static constexpr size_t MostCratesCollected = 4;

    std::string AlertId() const override { return "addFriend"; }
    bool ShouldAlert() const override {
        // The limit is included: with 0 to 4 crates collected the alert can still show, and the
        // fifth ends it.
        return gameState()->ReferralCrateIdsCollected.size() <= MostCratesCollected &&
               gameState()->TotalTablesPurchased >= defaultSettings()->AddFriendAlertPlotNumber;
    }
    void HandleClick() override { PopupRewardedCrates::Instance()->ShowRewards(); }
};

struct EmailNotificationAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "email"; }
    bool ShouldAlert() const override {
        const DefaultSettings& rules = *defaultSettings();
        const GameState& game = *gameState();
        // All conditions must hold. The version and the table count may just equal their limits,
        // but the time since the email was last seen must exceed its own: exactly
        // EmailTimeBetweenShow is still too soon.
        return rules.IsEmailSignupActive && game.PlayerEmail.empty() &&
               game.InstallVersionInt() >= rules.EmailMinVersion &&
               game.TotalTablesPurchased >= rules.EmailPlotCount &&
               TimeManager::TimeSince(game.EmailLastSeenTime) > rules.EmailTimeBetweenShow;
    }
    void HandleClick() override {
        analyticsManager()->Send("open_email_popup");
        PopupEmail::Instance()->ShowEmail();
    }
};

// ---- Never due: the host and the goals' badge speak for themselves ----

struct FreeAdOfferAlertProcessor : BaseHUDAlertProcessor {
    std::string AlertId() const override { return "adOfferReady"; }
    void HandleClick() override {
        // A tap does nothing once the offer has gone.
        if (auto offer = AdOfferManager::ActiveOffer()) PopupAdOffer::Instance()->ShowForOffer(*offer);
    }
};

struct GoalReadyToCollectAlertProcessor : GlobalAlertProcessor {
    std::string AlertId() const override { return "goalReady"; }
    void HandleClick() override { PopupGoals::Instance()->Show(); }
};

}  // namespace

std::shared_ptr<BaseHUDAlertProcessor> MakeHUDAlertProcessor(std::string_view alertId) {
    // Every call builds one of each kind and keeps only the match; the rest are freed on return.
    // Two calls with the same id thus give separate processors, each with its own cached row. A
    // new kind needs an entry here and its id in the controller's Start.
    const std::shared_ptr<BaseHUDAlertProcessor> all[] = {
        std::make_shared<DailyRewardAlertProcessor>(),
        std::make_shared<FreeCrateReadyToCollectAlertProcessor>(),
        std::make_shared<EventCollectReadyAlertProcessor>(),
        std::make_shared<TournamentCollectReadyAlertProcessor>(),
        std::make_shared<EventJoinEligibleAlertProcessor>(),
        std::make_shared<AddFriendAlertProcessor>(),
        std::make_shared<EmailNotificationAlertProcessor>(),
        std::make_shared<FreeAdOfferAlertProcessor>(),
        std::make_shared<GoalReadyToCollectAlertProcessor>(),
    };
    for (auto& processor : all)
        if (processor->AlertId() == alertId) return processor;
    // An unknown id gives null, which the caller has to expect.
    return nullptr;
}
