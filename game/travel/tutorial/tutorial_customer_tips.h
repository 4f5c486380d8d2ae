#pragma once

#include "game/core/stored_template.h"
#include "game/travel/tutorial/tutorial_guide.h"

class FigureStand;
class PopupStashListItem;
class UILabel;

// One of the staff tells the player where tips come from.
class TutorialCustomerTipPopup : public Component {
public:
    static void Layout(Describe<TutorialCustomerTipPopup> d);

    void Show();
    void Hide() { object().SetActive(false); }

private:
    Ref<UILabel> ValueLabel;
    Ref<FigureStand> CharacterRoot;
    StoredTemplate<Object> character;
    Ref<Object> bubble;
};

// In the second shop a customer leaves a tip. The player picks it up, and is led to the stash, where his
// first plant brings him more. A restart before its end begins it anew.
class TutorialCustomerTips : public TutorialGuide {
public:
    static void Layout(Describe<TutorialCustomerTips> d) {
        d.Field("TipPopup", &TutorialCustomerTips::TipPopup)
            .Action("OnSeeGrowRoomClick", &TutorialCustomerTips::OnSeeGrowRoomClick);
    }

    Ref<TutorialCustomerTipPopup> TipPopup;

    void OnSeeGrowRoomClick() { TipPopup->Hide(); }

    void Wake() { TipPopup->Hide(); }
    void Start();
    void OnDestroy();

private:
    Routine WaitForItsTime();
    Routine LeadToTip();
    Routine LeadToStash();
    Routine LeadToPlant(Ref<PopupStashListItem> row);
    void Finish();
    void Skip() override { Finish(); }

    bool IsShopReady() const;
    bool IsPlayerAtRest() const;
};
