/*
 * Sends the player's profile and purchases to a web service and turns its reply into three digits.
 * The callback runs before QueryForSegmentationValue returns if no address is set, otherwise when
 * the reply is handled, so callers must cope with both.
 */
#include "game/app/segmentation_manager.h"

#include "engine/data/record.h"
#include "game/app/form_post.h"
#include "game/app/test_group_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

void LiveOpsClientController::QueryForSegmentationValue(SegmentationCallback callback) {
    std::string service = services().settings.Get("LIVE_OPS_URL");
    // An empty value carries the defaults, 1 for each digit.
    if (service.empty()) return callback({});
    FormPost post{"LiveOpsClientController", service + "/rfm_score", ToJson(GetLiveOpsClientData()), Verbose};
    StartRoutine(FormPost::Send(post, [callback](auto& reply) { callback(CreateSegmentationValue(reply)); }));
}

LiveOpsClientInputData LiveOpsClientController::GetLiveOpsClientData() {
    GameState& game = *gameState();
    LiveOpsClientInputData data{.BundleId = BuildInfoManager::BundleId(),
                                .AppVersion = BuildInfoManager::VersionString(),
                                .DeviceModel = services().device.Model(),
                                .PlayerId = game.PlayerID(),
                                .Platform = BuildInfoManager::Platform(),
                                .GameplayTimeSinceInstall = int64_t(game.TimeSpentInGame),
                                .InstallTimestamp = game.InstallTimestamp,
                                .AssignedTestGroups = TestGroupManager::GetAllAssignedTestGroups(),
                                .ClientTimestamp = TimeManager::Time()};
    // Purchases keep their saved order; a player without any sends an empty list.
    for (const PurchaseState& purchase : game.Purchases)
        data.PurchaseTiming.push_back({purchase.Timestamp, purchase.ProductId, purchase.PriceUSD});
    return data;
}

SegmentationValue LiveOpsClientController::CreateSegmentationValue(std::string reply) {
    // Digits count wherever they stand: "score: 5-4-3" gives 5, 4 and 3, but a digit in a name
    // before them would shift the result. A reply of "12" is too short and gives the defaults.
    std::erase_if(reply, [](char letter) { return letter < '0' || letter > '9'; });
    if (reply.size() < 3) return {};
    return {reply[0] - '0', reply[1] - '0', reply[2] - '0'};
}
