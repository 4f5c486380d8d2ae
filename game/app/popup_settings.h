#pragma once

#include "engine/routine/routine.h"
#include "game/ui/popups/base_popup.h"

class TransformToggle;
class UILabel;

// The player's settings: music, sounds, his id, the privacy policy, and which game this is.
class PopupSettings : public BasePopup<PopupSettings> {
public:
    static void Layout(Describe<PopupSettings> d);

    Ref<TransformToggle> MusicToggle, SfxToggle;  // "On" and "Off"
    Ref<TransformToggle> CloudSaveToggle;         // "Connect" and "Disconnect"
    Ref<Object> CloudSave, Support, Privacy;      // there while the game has what they lead to
    Ref<Object> RestorePurchasesButton;  // never shown: the store of this platform restores by itself
    Ref<UILabel> PlayerIdLabel, ConfigIdLabel, BuildIdLabel;

    void OnShow() override;
    // Does nothing out of sight.
    void Refresh();

    void ToggleMusic();
    void ToggleSfx();
    void PlayerIDTapped();
    void CloudSaveConnectClicked();
    void CloudSaveLogoutClicked();
    void LoadCloudSave();
    void RestorePurchasesClicked();
    void SupportClicked();
    void ViewPrivacyPolicy();

    void Start();

private:
    Routine TellCopied();
    void ShowPlayerId();
    std::string ConfigurationInUse() const;

    RoutineHandle copiedNote;
};
