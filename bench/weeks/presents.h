#pragma once

#include "game/core/game_access.h"
#include "tests/support/player.h"

class EquipmentState;

// All that the game gives for nothing or for a video, and what its gems buy for good. It is taken by taps,
// one thing at a time, as soon as it is there.
class Presents : GameAccess {
public:
    explicit Presents(Player& player) : player(player) {}

    // False when nothing waits.
    bool TakeOne();
    // The speed boost that a video brings; the first is free.
    bool SpeedUp();
    // That costs nothing but a tap, and is no present.
    bool TendToTheShop() { return Run(errands.back()); }
    // Taps a button that plays a video, and watches it.
    static void Watch(Object& button);

    // How much of a shop's income a piece of gear brings, roughly, when it is worn.
    static double Worth(const EquipmentState& piece);

private:
    // Each gives false when it has found nothing to do.
    bool MeetHost();
    bool OpenFreeCrate();
    bool CollectDailyReward();
    bool CollectGoals();
    bool CollectTournament();
    bool TakeDeal();
    bool HireConsultant();
    bool MergeGear();
    bool WearBestGear();
    bool ImproveStash();
    bool UseHeldBoost();
    bool ChoosePopularProduct();

    struct Errand {
        const char* Name;
        bool (Presents::*Run)();
        double NotBefore = 0;  // after it has failed
    };
    bool Run(Errand& errand);

    Player& player;
    std::vector<Errand> errands{{"meet the host", &Presents::MeetHost},
                                {"collect the daily reward", &Presents::CollectDailyReward},
                                {"open a free crate", &Presents::OpenFreeCrate},
                                {"collect goals", &Presents::CollectGoals},
                                {"collect from a tournament", &Presents::CollectTournament},
                                {"take a deal", &Presents::TakeDeal},
                                {"merge gear", &Presents::MergeGear},
                                {"wear the best gear", &Presents::WearBestGear},
                                {"improve the stash", &Presents::ImproveStash},
                                {"speed up", &Presents::SpeedUp},
                                {"hire a consultant", &Presents::HireConsultant},
                                {"use a boost", &Presents::UseHeldBoost},
                                {"choose a popular product", &Presents::ChoosePopularProduct}};
};
