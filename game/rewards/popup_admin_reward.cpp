/*
 * Shows a gift that arrives as JSON and grants it when the popup closes. The text is parsed into
 * rewards, which become tiles and are also kept in the payment. The note holds the original JSON
 * and the message, so that showing it again takes the same path as the first time.
 */
#include "game/rewards/popup_admin_reward.h"

#include "engine/data/record.h"
#include "game/app/analytics_manager.h"
#include "game/rewards/admin_reward.h"
#include "game/ui/ui_label.h"

namespace {

struct GiftNote {
    std::string Reward, Message;
    static void Fields(auto& f) { f("reward", &GiftNote::Reward)("message", &GiftNote::Message); }
};

}  // namespace

void PopupAdminReward::Layout(Describe<PopupAdminReward> d) {
    using P = PopupAdminReward;
    d.Field("MessageLabel", &P::MessageLabel)
        .Field("RewardList", &P::RewardList)
        .Action("RewardCollected", &P::RewardCollected);
}

void PopupAdminReward::ShowForReward(const std::string& rewardJson, const std::string& message) {
    if (rewardJson.empty())
        return analyticsManager()->Send("admin_reward_fail", {{"reason", "empty result json"}});
    auto rewards = AdminReward::ReadList(rewardJson);
    if (rewards.empty())
        return analyticsManager()->Send("admin_reward_fail",
                                        {{"reason", "json failed to parse"}, {"json", rewardJson}});

    // Closing pays a gift that is still open; otherwise the new payment and note would replace it.
    if (IsVisible()) Hide();
    Show();
    MessageLabel->SetText(message);
    std::vector<GiftLook> looks;
    for (const AdminReward& reward : rewards) looks.push_back({reward.Icon, reward.Ground, reward.Quantity});
    RewardList->Show(std::move(looks));
    // The payment holds its own copy of the rewards, as it runs long after this call.
    Owe(ToJson(GiftNote{rewardJson, message}), [rewards] { Grant(rewards); });
}

void PopupAdminReward::ShowAgain(const std::string& note) {
    if (GiftNote gift; FromJson(note, gift)) ShowForReward(gift.Reward, gift.Message);
}

void PopupAdminReward::Grant(const std::vector<AdminReward>& rewards) {
    // Gathered over the whole gift, so that its gems are reported in one event.
    AdminReward::Totals totals;
    for (const AdminReward& reward : rewards) reward.Grant(totals);
    auto event = AnalyticsManager::NewStatCall("admin_reward_collect");
    if (totals.Gems > 0) event.AddGemEarn(totals.Gems);
    event.Send();
}
