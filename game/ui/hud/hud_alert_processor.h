#pragma once

#include <memory>

#include "game/core/base_non_component.h"

struct HUDAlertSetting;
struct Sprite;

// Names for kinds of alerts. The processors don't go by them, but by the ids of their rows.
struct HUDAlertTypes {
    static constexpr const char* DailyRewardReady = "DailyReward";
    static constexpr const char* FreeCrateReady = "FreeCrate";
    static constexpr const char* EventJoinEligible = "EventJoinEligible";
    static constexpr const char* TournamentCollectReady = "TournamentCollectReady";
    static constexpr const char* FreeAdOfferReady = "FreeAdOfferReady";
    static constexpr const char* AdViewTimedMultiplier = "AdViewTimedMultiplier";
    static constexpr const char* EventFreeCrateReady = "EventFreeCrateReady";
};

// One kind of alert on the HUD: it knows whether something waits for the player, and leads him there. How
// urgent it is and how it looks stands in its row of the configuration; without a row it never shows.
class BaseHUDAlertProcessor : public BaseNonComponent {
public:
    virtual std::string AlertId() const { return ""; }
    // The lowest comes first.
    virtual int Priority() const;
    virtual float IconScale() const;
    // Seconds from its going until it may come again.
    virtual float AlertCooldown() const;
    virtual Ptr<const Sprite> IconSprite() const;
    virtual bool ShouldAlert() const { return false; }
    // Else each location has its own cooldown.
    virtual bool IsGlobalAlert() const { return false; }
    virtual void HandleClick() {}

    Ptr<const HUDAlertSetting> GetAlertSetting() const;

private:
    mutable Ptr<const HUDAlertSetting> mAlertSetting;
    mutable bool mIsActive = true;
};

// By the id of its row; nothing for an unknown one.
std::shared_ptr<BaseHUDAlertProcessor> MakeHUDAlertProcessor(std::string_view alertId);
