/*
 * Passes what the game wants of the player's platform account to one manager, chosen anew at each
 * call: the Google Play Games one while it exists, otherwise a dummy with empty answers. Linking
 * is the one call with logic of its own, since it can supply messages for the player.
 */
#include "game/account/platform_service_account.h"

#include "game/account/google_play_games_manager.h"
#include "game/app/popup_settings.h"
#include "game/data/config/texts/language.h"
#include "game/ui/overlay_message.h"

namespace {

// Either target may be missing when the answer comes, so each is checked by itself.
void TellOfLink(const std::string& outcome) {
    if (auto messages = GameAccess::overlayMessage()) messages->Show(outcome);
    if (auto settings = PopupSettings::Instance()) settings->Refresh();
}

}  // namespace

// The empty toggle name is what makes IsAvailable false. LinkCloudSave drops both callbacks, so a
// caller gets no answer from here.
class PlatformServiceAccount::DummyServiceManager : public IPlatformServiceManager {
    std::string ServiceToggleName() const override { return ""; }
    std::string ServiceApiIDFieldName() const override { return ""; }
    std::string ServiceApiFriendsFieldName() const override { return ""; }
    bool IsLoggedIn() const override { return false; }
    bool IsCloudSaveLinked() const override { return false; }
    bool IsFriendListLinked() const override { return false; }
    std::string UserId() const override { return ""; }
    std::string UserName() const override { return ""; }
    std::vector<std::string> FriendIds() const override { return {}; }
    void LinkCloudSave(Callback, Callback) override {}
    void Unlink() override {}
    void LoadFriends() override {}
};

IPlatformServiceManager& PlatformServiceAccount::Manager() {
    // Being static, it outlives the call, and the reference returned stays valid.
    static DummyServiceManager nobody;
    if (auto manager = GooglePlayGamesManager::Instance()) return *manager;
    return nobody;
}

void PlatformServiceAccount::LinkCloudSave(Callback successCallback, Callback failCallback,
                                           bool requiresFeedback) {
    // One callback is enough to silence the messages, even if requiresFeedback is true.
    if (successCallback || failCallback || !requiresFeedback)
        return Manager().LinkCloudSave(successCallback, failCallback);
    Manager().LinkCloudSave([] { TellOfLink(Language::Lookup("gp-linked", "Google Play Games Linked!")); },
                            [] {
                                TellOfLink(Language::Lookup(
                                    "gp-failed", "Failed to connect to Google Play Games, please try again"));
                            });
}
