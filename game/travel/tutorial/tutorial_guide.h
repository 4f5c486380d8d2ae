#pragma once

#include "engine/routine/routine.h"
#include "game/core/touchable_object.h"

class StationController;
class TutorialHighlightController;

// What all parts of the tutorials do alike: they watch the game, point at one thing at a time, and hold it in
// place meanwhile. Only one of them points at any time, and one that is destroyed lets go of what it holds.
class TutorialGuide : public TouchableObject {
public:
    // Gives everything back to the player.
    void LetGo();
    // As if the player had done what he is being led to.
    static void SkipLeader();

protected:
    // Tests at once, and then twice a second.
    template <class Test>
    static Routine Poll(Test holds) {
        while (!holds()) co_await Seconds(0.5);
    }

    // No popup is open, and nobody else leads the player.
    bool MayLead() const;
    template <class Popup>
    static bool IsOpen() {
        return Popup::Instance()->IsVisible();
    }
    // Nothing until the shop stands.
    static Ref<StationController> FirstStation();
    // Of the shop's stations; 0 until it stands.
    static int HighestLevelHere();
    static void Report(const char* stepId);

    // Whoever asks for it leads the player from then on, until he lets go.
    TutorialHighlightController& Highlight();
    // Sets a flag of a widget until then.
    template <class Widget>
    void Hold(Ref<Widget> widget, bool Widget::*flag, bool value = true) {
        (*widget).*flag = value;
        releases.push_back([widget, flag, value] {
            if (widget) (*widget).*flag = !value;
        });
    }
    void ReleaseWidgets();
    virtual void Skip() { LetGo(); }

    void AfterDestroy() override { LetGo(); }

private:
    static inline TutorialGuide* leader = nullptr;
    std::vector<std::function<void()>> releases;
};
