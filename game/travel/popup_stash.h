#pragma once

#include "game/travel/popup_stash_list.h"
#include "game/ui/popups/base_popup.h"

// The greenhouse of lasting improvements: each is a potted plant that grows as gems are spent on it.
class PopupStash : public BasePopup<PopupStash> {
public:
    static void Layout(Describe<PopupStash> d);

    Ref<PopupStashList> StashListController;
    // While the tutorial leads, the stash stays open and only the first improvement answers.
    bool TutorialIgnoreTouchEvents = false;
    bool isScrolled = false;

    // An arrow asks the player to look further down, and the way out waits for that.
    void ScrollTutorial(bool start);
    void Scrolled();
    // What a tap on the arrow does.
    void ScrollDown();

    void OnShow() override;
    void Hide() override;
    void Wake();

private:
    Ref<Object> closeButton, scrollArrow;
    Ref<ScrollView> scroll;
    Ref<StrainUpgradeUI> details;
};
