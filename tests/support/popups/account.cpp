/*
 * Prepares friends, invitations and saved games in the running game's state, and then opens the
 * popups that show them. The constant at the end enters these functions in the common table when
 * the program starts; they run only when a sample is opened.
 */
#include "game/account/popup_choose_name.h"
#include "game/account/popup_cloud_save.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/account/popup_social.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/people/avatars.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"

namespace {

GameState& NamedPlayer() {
    PopupChooseName::CreatePlayerName("Rosie", false);
    return *GameAccess::gameState();
}

// The friends must be in the state before the popup opens. An empty list gives the picture of a
// player without any.
void ShowFriends(std::vector<const char*> names) {
    GameState& game = NamedPlayer();
    for (const char* name : names)
        game.Friends.push_back(std::make_shared<FriendState>(
            FriendState{.Name = name, .AvatarSelection = Avatars::AnySelection()}));
    PopupSocial::Instance()->ShowSocialPopup();
    FastGame::Play(1);
}

void ShowInvitations() {
    GameState& game = NamedPlayer();
    game.TotalReferralCount = 4;
    game.ReferralCrateIdsCollected = {"friends-1"};
    PopupRewardedCrates::Instance()->ShowRewards();
    FastGame::Play(1);
}

void ChangeName() {
    NamedPlayer();
    PopupChooseName::Instance()->ShowNamePopup();
}

void ShowSavedGames() {
    GameState& game = *GameAccess::gameState();
    FastGame::Play(1.5);
    // Each pass saves under an ID of its own, with play time and cash that grow with the hours:
    // 121 gives 436354 seconds, or 121:12:34, and 18.634 billion in cash.
    for (int hours : {121, 96, 3}) {
        game.SaveID = std::to_string(hours);
        game.TimeSpentInGame = hours * 3600 + 754;
        game.CurrentLocationState()->_SetCash(hours * 154e6);
        GameStateSaveManager::Instance()->SaveRespectively(true, true);
        FastGame::Play(0.5);
    }
    PopupCloudSave::Instance()->Show();
}

void ShowNoSavedGame() {
    // Set before the popup opens, so that its requests already meet the error.
    services().localBackend->Behave({.status = 500});
    PopupCloudSave::Instance()->Show();
}

const PopupSamples samples = {
    {"PopupCloudSave", ShowSavedGames},
    {"PopupCloudSave.none", ShowNoSavedGame},
    {"PopupSocial",
     [] {
         ShowFriends({"Marlon", "Yuki", "Captain_Leaf", "Mia", "Ginger", "Wolfram-von-Wiesenau", "Jürgen",
                      "Nora", "Ada", "Tom"});
     }},
    {"PopupSocial.alone", [] { ShowFriends({}); }},
    {"PopupRewardedCrates", ShowInvitations},
    {"PopupChooseName.change", ChangeName},
};

}  // namespace
