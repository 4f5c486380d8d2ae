#pragma once

#include "tests/support/finger.h"

class StationController;
class WeedPlot;

// Plays the shipped game by what there is to see, with nothing but taps: he follows the tutorial, opens
// deliveries, picks up tips, and spends the cash on stations and upgrades.
class Player {
public:
    void PlayFor(double seconds);
    // The one thing that seems best to him now, if there is any.
    void Act();
    // Taps what the tutorial points at. False while the screen is bright.
    bool FollowTutorial();
    // Takes the way on from a popup that has opened: he collects, agrees, turns cards and sets out. Where
    // there is none, he looks down its list. False while none is open.
    bool AnswerPopup();
    // Taps a place of the shop, which is drawn to the middle first where it, or its tooltip, would lie
    // beyond the edge or behind the HUD.
    void Reach(Vec2 place);

    void Open(StationController& station);
    void Upgrade(StationController& station);
    // Opens a plot, or buys its next level.
    void Tend(WeedPlot& plot);
    // Buys the first location upgrade on the list.
    void Improve();
    // Which closes a tooltip.
    void TapTheGround();

    // How far he goes by himself; what is dear can wait until all stations are open.
    int ImprovementsLeft = 6, HighestLevel = 15;

private:
    Finger finger;
};
