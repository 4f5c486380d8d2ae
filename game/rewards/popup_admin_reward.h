#pragma once

#include "game/rewards/gift_popup.h"

struct AdminReward;

// A gift from those who run the game to this one player, with a few words from them.
class PopupAdminReward : public Singleton<PopupAdminReward, GiftPopup> {
public:
    static void Layout(Describe<PopupAdminReward> d);

    // A gift of which nothing can be granted is reported instead.
    void ShowForReward(const std::string& rewardJson, const std::string& message);
    void ShowForTest() { ShowForReward(R"([{"gem": "25"}])", ""); }
    void RewardCollected() { Hide(); }

private:
    std::string_view NoteKey() const override { return GiftNoteKey; }
    void ShowAgain(const std::string& note) override;
    static void Grant(const std::vector<AdminReward>& rewards);

    Ref<UILabel> MessageLabel;
    Ref<GiftList> RewardList;
};
