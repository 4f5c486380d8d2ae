/*
 * Opens the stash at its top with no details showing, and hides the details whenever the list
 * scrolls. For the tutorial it can swap the close button for an arrow and refuse to hide.
 */
#include "game/travel/popup_stash.h"

#include "engine/motion/tween.h"
#include "engine/ui/scroll_view.h"

void PopupStash::Layout(Describe<PopupStash> d) {
    using P = PopupStash;
    d.Field("StashListController", &P::StashListController)
        .Field("CloseButton", &P::closeButton)
        .Field("ScrollArrow", &P::scrollArrow)
        .Field("Scroll", &P::scroll)
        .Field("Details", &P::details)
        .Action("ScrollDown", &P::ScrollDown);
}

void PopupStash::Wake() { scroll->OnScroll.Add(this, &PopupStash::Scrolled); }

void PopupStash::OnShow() {
    details->Hide();
    StashListController->Refresh();
    scroll->SetNormalizedY(1);
}

void PopupStash::Hide() {
    if (!TutorialIgnoreTouchEvents) PopupBase::Hide();
}

void PopupStash::ScrollTutorial(bool start) {
    closeButton->SetActive(!start);
    scrollArrow->SetActive(start);
}

void PopupStash::ScrollDown() {
    Scrolled();  // also where the last shelf shows already
    StartTween(ScrollYTo(*scroll, 0), 0.12f, EaseType::OutCubic);
}

// The details would be left pointing at another plant.
void PopupStash::Scrolled() {
    // Nothing in this class sets it back to false, so whoever waits for a scroll has to clear it
    // beforehand.
    isScrolled = true;
    details->Hide();
}
