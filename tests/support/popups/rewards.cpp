#include "game/data/state/game_state.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/popup_daily_rewards.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

// Opens a crate and taps so many times.
void OpenCrate(std::string_view boxId, int taps) {
    PopupCrateOpen::Instance()->OpenLootBox(boxId);
    FastGame::Play(1.5);
    while (taps-- > 0) PopupCrateOpen::Instance()->OnPlayerTap();
    FastGame::Play(1);
}

void ReviewCrate(std::string_view boxId) {
    auto popup = PopupCrateOpen::Instance();
    popup->OpenLootBox(boxId);
    while (!popup->CrateDropRoot->Active()) popup->OnPlayerTap();
    FastGame::Play(1);
}

void ShowCard(std::string_view tableId) {
    auto drop = std::make_shared<LootDropData>("sample");
    drop->AssignFromLootTable(tableId);
    drop->Award();
    PopupCrateCardDrop::Instance()->ShowForLootDrop(drop);
    FastGame::Play(1.5);
}

void ShowCalendar(int day) {
    GameAccess::gameState()->DailyRewardCollectIndex = day;
    PopupDailyRewards::Instance()->ShowDailyRewards();
    FastGame::Play(0.2);
}

const PopupSamples samples = {
    {"PopupDailyRewards", [] { ShowCalendar(14); }},
    {"PopupCrateOpen", [] { OpenCrate("LootBox5", 1); }},
    {"PopupCrateOpen.gems", [] { OpenCrate("LootBox1", 0); }},
    {"PopupCrateOpen.review", [] { ReviewCrate("LootBox3"); }},
    {"PopupCrateCardDrop", [] { ShowCard("set-royal-crown"); }},
};

}  // namespace
