#pragma once

#include "game/core/base_component.h"
#include "game/data/config/rows/event_reward_setting.h"

class Image;
class TournamentEventState;
class TransformToggle;
class UILabel;
struct TournamentEventRewardSetting;

// A band of ranks and what it wins, as much as it has room for. Without a band it reads "Unranked".
class TournamentRewardsGroup : public BaseComponent {
public:
    static void Layout(Describe<TournamentRewardsGroup> d);

    Ptr<const TournamentEventRewardSetting> RewardSetting;
    Ref<UILabel> RankLabel;
    std::vector<Ref<Image>> RewardGrounds;  // the tiles that the icons lie on
    const Sprite* PlainGround = nullptr;    // of what is no card
    std::vector<Ref<Image>> RewardIcons;
    std::vector<Ref<UILabel>> RewardLabels;

    void Refresh();

    static Ptr<const Sprite> GetRewardIcon(const EventRewardDrop& drop) { return drop.IconSprite(); }
    static Color GetRewardIconColor(const EventRewardDrop& drop) { return drop.IconSpriteColor(); }
    static std::string GetRewardLabel(const EventRewardDrop& drop) { return drop.Label(); }

private:
    std::string Ranks() const;
};

// Below a leaderboard: what the player's rank wins, and what he could win next.
class TournamentPlacement : public BaseComponent {
public:
    static void Layout(Describe<TournamentPlacement> d);

    Ref<TournamentRewardsGroup> Current, Next;
    Ref<Object> GoalWarning;
    Ref<UILabel> GoalLabel;
    Ref<TransformToggle> NextRewardToggle;

    // `point` names what he must earn one of to win anything.
    void Show(const TournamentEventState& board, const std::string& point);
};
