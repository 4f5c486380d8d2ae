/*
 * Shows the saved options and the ids of this game, and lets the player change the options. Most
 * handlers that change something write the game state or call a manager and then run Refresh,
 * which reads everything anew instead of being told what changed. The player id stands apart:
 * ShowPlayerId and TellCopied share its label, and the handle copiedNote sees to it that one note
 * runs at a time.
 */
#include "game/app/popup_settings.h"

#include "game/account/platform_service_account.h"
#include "game/account/popup_cloud_save.h"
#include "game/app/zendesk_manager.h"
#include "game/core/build_info_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/store/iap_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"
#include "services/services.h"

void PopupSettings::Layout(Describe<PopupSettings> d) {
    using P = PopupSettings;
    d.Field("MusicToggle", &P::MusicToggle)
        .Field("SfxToggle", &P::SfxToggle)
        .Field("CloudSaveToggle", &P::CloudSaveToggle)
        .Field("CloudSave", &P::CloudSave)
        .Field("Support", &P::Support)
        .Field("Privacy", &P::Privacy)
        .Field("RestorePurchasesButton", &P::RestorePurchasesButton)
        .Field("PlayerIdLabel", &P::PlayerIdLabel)
        .Field("ConfigIdLabel", &P::ConfigIdLabel)
        .Field("BuildIdLabel", &P::BuildIdLabel)
        .Action("ToggleMusic", &P::ToggleMusic)
        .Action("ToggleSfx", &P::ToggleSfx)
        .Action("PlayerIDTapped", &P::PlayerIDTapped)
        .Action("CloudSaveConnectClicked", &P::CloudSaveConnectClicked)
        .Action("CloudSaveLogoutClicked", &P::CloudSaveLogoutClicked)
        .Action("LoadCloudSave", &P::LoadCloudSave)
        .Action("RestorePurchasesClicked", &P::RestorePurchasesClicked)
        .Action("SupportClicked", &P::SupportClicked)
        .Action("ViewPrivacyPolicy", &P::ViewPrivacyPolicy);
}

void PopupSettings::Start() {
    if (auto support = ZendeskManager::Instance()) support->AssignPIDUsername();
}

void PopupSettings::OnShow() {
    // The id is set here and not in Refresh, which the toggles call too: there it would wipe the
    // note about the copied id before its second is over.
    ShowPlayerId();
    Refresh();
}

void PopupSettings::Refresh() {
    if (!IsVisible()) return;
    const OptionsState& options = gameState()->Options;
    MusicToggle->Show(options.MuteMusic ? "Off" : "On");
    SfxToggle->Show(options.MuteSfx ? "Off" : "On");
    // This reference is tested before use, so a layout without the button works too.
    if (RestorePurchasesButton) RestorePurchasesButton->SetActive(false);
    CloudSave->SetActive(PlatformServiceAccount::IsAvailable());
    CloudSaveToggle->Show(PlatformServiceAccount::IsCloudSaveLinked() ? "Disconnect" : "Connect");
    Support->SetActive(bool(ZendeskManager::Instance()));
    Privacy->SetActive(!defaultSettings()->PrivacyPolicyUrl.empty());
    // With both buttons hidden their parent goes as well, so no empty frame is left. This reads
    // the two states set just above and has to come after them.
    Privacy->Parent()->SetActive(Privacy->Active() || Support->Active());
    ConfigIdLabel->SetText("Config: " + ConfigurationInUse());
    BuildIdLabel->SetText("Build: " + BuildInfoManager::VersionString());
}

std::string PopupSettings::ConfigurationInUse() const {
    // During a location event the ids come from the event's own balance, not from the general
    // settings. The state, its setting and the balance can each be missing, and a gap at any of
    // the three ends in the unknown text.
    if (EventManager::IsCurrentLocationEvent()) {
        auto event = gameState()->FindEventState(gameState()->CurrentLocationId);
        auto setting = event ? event->eventSetting() : nullptr;
        auto balance = setting ? setting->BalanceSettings() : nullptr;
        return balance ? balance->BalanceSetId + " / " + balance->VersionId
                       : "Unknown Config / Unknown Balance";
    }
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    // Without a balance the part after the slash stays empty: a setting "main" gives "main / ".
    return gameSettingsManager()->Settings().SettingID + " / " + (balance ? balance->VersionId : "");
}

// The labels are named after what the button then offers.
void PopupSettings::ToggleMusic() {
    // This is a reference, so the flip changes the saved option itself, and Refresh finds the new
    // value there when it sets the toggle.
    bool& muted = gameState()->Options.MuteMusic;
    muted = !muted;
    if (muted) {
        soundManager()->MuteMusic();
        overlayMessage()->Show(Language::Lookup("music-on", "Music muted"));
    } else {
        soundManager()->PlayMusic();
        overlayMessage()->Show(Language::Lookup("music-off", "Playing music"));
    }
    Refresh();
}

void PopupSettings::ToggleSfx() {
    bool& muted = gameState()->Options.MuteSfx;
    muted = !muted;
    // Here the text keys follow the new state: "sound-off" goes with muted, where ToggleMusic
    // takes "music-on".
    overlayMessage()->Show(muted ? Language::Lookup("sound-off", "Sound Fx muted")
                                 : Language::Lookup("sound-on", "Playing sound Fx"));
    soundManager()->MuteSfx(muted);
    Refresh();
}

void PopupSettings::PlayerIDTapped() {
    // A note still running from an earlier tap would put the id back too soon. With taps at 0 and
    // 0.8 seconds it would end the second note at 1.0 instead of 1.8.
    copiedNote.Stop();
    copiedNote = StartRoutine(TellCopied());
    services().device.CopyText(gameState()->PlayerID());
}

Routine PopupSettings::TellCopied() {
    PlayerIdLabel->SetText(Language::Lookup("copied-to-clipboard", "Copied To Clipboard!"));
    PlayerIdLabel->SetColor({0, 1, 0});
    co_await Seconds(1);
    ShowPlayerId();
}

void PopupSettings::ShowPlayerId() {
    PlayerIdLabel->SetText("ID: " + gameState()->PlayerID());
    PlayerIdLabel->SetColor({1, 1, 1});
}

void PopupSettings::CloudSaveConnectClicked() {
    PlatformServiceAccount::LinkCloudSave(nullptr, nullptr, true);
}

void PopupSettings::CloudSaveLogoutClicked() {
    PlatformServiceAccount::Unlink();
    // Asks again whether a link exists, so the toggle shows what the unlinking left behind.
    Refresh();
}

void PopupSettings::LoadCloudSave() { PopupCloudSave::Instance()->Show(); }

void PopupSettings::RestorePurchasesClicked() { IAPManager::Instance()->RestorePurchases(); }
void PopupSettings::SupportClicked() { ZendeskManager::AskForHelp(); }

void PopupSettings::ViewPrivacyPolicy() { services().device.OpenUrl(defaultSettings()->PrivacyPolicyUrl); }
