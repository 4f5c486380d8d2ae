#pragma once

#include "engine/routine/routine.h"
#include "game/ui/popups/base_popup.h"

class FigureStand;
class Image;
class UILabel;

// Welcomes the player to a location, once: its name, its picture, and two of its staff who wave. Nobody comes
// into the shop while it shows, and confetti falls when it closes.
class PopupOpenLocation : public BasePopup<PopupOpenLocation> {
public:
    static void Layout(Describe<PopupOpenLocation> d);

    Ref<UILabel> TitleLabel;
    Ref<Image> Icon;
    Ref<Object> Confetti;
    Ref<FigureStand> Maker, Server;

    void Show() override;
    void OnShow() override;
    void OnHide() override;

    void Wake() { Confetti->SetActive(false); }
    void Start();

private:
    void GameEvents_OnLocationChanged();
    Routine ShowOnArrival();
    void ShowStaff();
    Routine ThrowConfetti();

    RoutineHandle arriving, celebrating;
};

// Comes before the welcome when the new shop lies in another city.
class PopupOpenNewCity : public BasePopup<PopupOpenNewCity> {
public:
    static void Layout(Describe<PopupOpenNewCity> d);

    Ref<UILabel> TitleLabel;
    Ref<Image> Icon;

    void OnShow() override;
    void OnHide() override { PopupOpenLocation::Instance()->Show(); }

    void Start();

private:
    void GameEvents_OnLocationChanged();
    Routine ShowOnArrival();
};
