#pragma once

#include <string>

// Wordings that the screens and managers of leaderboards share.
class LeaderboardTexts {
public:
    // A tournament's name is a season followed by one of five kinds; any other stays as it is.
    static std::string LocalizeTitle(const std::string& title);
    static std::string LocalizeSeason(const std::string& season);
    // How an event's leaderboard is climbed.
    static std::string EventDescription();
    static std::string UpdateFailed();
    // A score as the leaderboards show it: "9.0 M".
    static std::string Score(double score);
    // Every digit of it, and no decimals.
    static std::string InFull(double score);

    static constexpr const char* EventCashTag = R"(<sprite="Event-Cash-Icon" index=0>)";
};
