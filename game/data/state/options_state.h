#pragma once

// How many levels one press of an upgrade button buys: one, or all up to the next milestone.
enum class LevelUpgradeOptions { x1, Max };

// What the player has set in the settings.
struct OptionsState {
    bool MuteSfx = false;
    bool MuteMusic = false;
    bool SilenceNotifications = false;
    LevelUpgradeOptions DispensaryUpgradeOption = LevelUpgradeOptions::x1;
    LevelUpgradeOptions ProcessingUpgradeOption = LevelUpgradeOptions::x1;
    LevelUpgradeOptions GrowRoomUpgradeOption = LevelUpgradeOptions::x1;  // the one for stations and plots
    bool UseGameCenter = false;
    bool UseGooglePlayGames = false;  // the save is linked to the platform's game account
    bool AllowVibrations = false;

    static void Fields(auto& f) {
        using S = OptionsState;
        f("muteSfx", &S::MuteSfx)("muteMusic", &S::MuteMusic)("noNotifs", &S::SilenceNotifications);
        f("disUp", &S::DispensaryUpgradeOption)("botUp", &S::ProcessingUpgradeOption);
        f("growUp", &S::GrowRoomUpgradeOption)("useGameCenter", &S::UseGameCenter);
        f("useGoogleGames", &S::UseGooglePlayGames)("allowVibrations", &S::AllowVibrations);
    }
};
