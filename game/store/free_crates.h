#pragma once

#include "engine/draw/image.h"
#include "game/core/base_component.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

// A crate that comes free on a schedule: it counts down, stacks up to a limit, and is claimed with a tap. How
// many are ready follows from the time of the last claim alone. The main game and the events each have one,
// and its button shows only there.
class FreeCrateButton : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        using B = FreeCrateButton;
        d.Field("Face", &B::Face)
            .Field("TimerLabel", &B::TimerLabel)
            .Field("CratesLeftLabel", &B::CratesLeftLabel)
            .Field("BadgeRoot", &B::BadgeRoot)
            .Field("BadgeLabel", &B::BadgeLabel)
            .Field("CrateIcon", &B::CrateIcon)
            .Field("CollectButtonToggle", &B::CollectButtonToggle)
            .Action("Clicked", &B::Clicked);
    }

    Ref<Object> Face, BadgeRoot;
    Ref<UILabel> TimerLabel, BadgeLabel;
    Ref<UILabel> CratesLeftLabel;  // where there is room for it
    Ref<Image> CrateIcon;
    Ref<TransformToggle> CollectButtonToggle;

    void Refresh();
    virtual void Clicked();

    void Start();
    void OnEnable() { shownSecond = 0; }
    void Update();

protected:
    // The saved side of it.
    struct Stack;

    virtual bool BelongsHere() const = 0;
    virtual Stack CurrentStack() const = 0;
    // Moves on to the schedule's next crate.
    virtual void Advance() = 0;

private:
    int64_t shownSecond = 0;
};

class FreeCrateUIController : public FreeCrateButton {
public:
    static int GetCrateCountReadyToCollect();

private:
    static Stack MainStack();
    bool BelongsHere() const override;
    Stack CurrentStack() const override;
    void Advance() override;
};

// It is claimed only in the store; elsewhere a tap leads there.
class FreeEventCrateUIController : public FreeCrateButton {
public:
    static int GetEventCrateCountReadyToCollect();
    void Clicked() override;

private:
    static Stack EventStack();
    bool BelongsHere() const override;
    Stack CurrentStack() const override;
    void Advance() override;
};
