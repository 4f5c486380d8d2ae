/*
 * Holds the data of a player's profile, with the trophy counts and the backend's texts nested in
 * it as records of their own. Each type pairs its members with short keys in Fields, and a value
 * written under a key is found again only while that key stays the same.
 */
#pragma once

#include "game/data/state/saved_record.h"

// How many trophies a player has won.
struct TrophyStateSummary {
    // FromGameState fills these four by position, so their order must not change.
    int BronzeCount = 0;
    int SilverCount = 0;
    int GoldCount = 0;
    int DiamondCount = 0;

    static void Fields(auto& f) {
        using S = TrophyStateSummary;
        f("bc", &S::BronzeCount)("sc", &S::SilverCount)("gc", &S::GoldCount)("dc", &S::DiamondCount);
    }

    int TotalTrophiesCount() const { return BronzeCount + SilverCount + GoldCount + DiamondCount; }
};

// Four texts that the backend fills.
struct ProfitStateSummary {
    OrNull<std::string> USApps;
    OrNull<std::string> CApps;
    OrNull<std::string> EUpps;
    OrNull<std::string> MOpps;

    static void Fields(auto& f) {
        using S = ProfitStateSummary;
        f("us", &S::USApps)("ca", &S::CApps)("eu", &S::EUpps)("mo", &S::MOpps);
    }
};

// What other players see of a player.
class ProfileState : public BaseNonComponent {
public:
    OrNull<std::string> PlayerId;
    OrNull<std::string> Name;
    // FromGameState leaves this empty, as it does ProfileImageName, FriendCode, UnlockedTableCount
    // and ProfitSummary.
    OrNull<std::string> PictureUrl;
    OrNull<std::string> ProfileImageName;
    OrNull<std::string> HighestLocation;
    OrNull<std::string> FriendCode;
    OrNull<std::string> AvatarSelection;
    // Kept as text, unlike the other counts.
    OrNull<std::string> UnlockedTableCount;
    int TotalSkillPoints = 0;
    TrophyStateSummary TrophySummary;
    ProfitStateSummary ProfitSummary;

    static void Fields(auto& f) {
        using S = ProfileState;
        // Keys differ by a single letter in places, such as "p", "pi" and "ps", and must stay
        // distinct.
        f("i", &S::PlayerId)("n", &S::Name)("p", &S::PictureUrl)("pi", &S::ProfileImageName);
        f("hl", &S::HighestLocation)("fc", &S::FriendCode)("avs", &S::AvatarSelection);
        f("tc", &S::UnlockedTableCount)("ts", &S::TotalSkillPoints)("t", &S::TrophySummary);
        f("ps", &S::ProfitSummary);
    }

    // The player's own.
    static ProfileState FromGameState();
    // A player who has chosen no avatar gets one for good.
    static const std::string& GetAvatarSelectionFromGameState();
};
