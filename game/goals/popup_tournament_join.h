#pragma once

#include "engine/routine/routine.h"
#include "game/ui/popups/base_popup.h"

class Image;
class UILabel;
struct TournamentEventSetting;

// Tells the player of a kind of tournament that he has been entered into for the first time, and leads on to
// its leaderboard. It waits until he has nothing else to look at.
class PopupTournamentJoin : public BasePopup<PopupTournamentJoin> {
public:
    static void Layout(Describe<PopupTournamentJoin> d);

    Ref<UILabel> JoinTitle, TournamentDescription, TimeLabel;
    Ref<Image> BannerSprite;
    Ptr<const TournamentEventSetting> CurrentTournament;

    void CheckToShow();
    // Nothing for a player who is in no tournament.
    void ShowTournamentJoin();
    void TournamentStart();

    void Update();

private:
    Routine Wait_CheckToShowInterstitial();

    RoutineHandle waiting;
};
