/*
 * Runs a character with four moods through the state engine and compares the order of its steps as
 * one line of text. Each step of Clerk appends a word to Story, and the Changed event appends the
 * state that is current at that moment. Plain functions finish inside ChangeState, while routines
 * spread over frames, and the tests then ask for further changes in the middle of them. Update and
 * FixedUpdate of Busy are only counted.
 */
#include "game/core/state_behaviour.h"
#include "tests/engine/world_test.h"

namespace {

enum class Mood { Calm, Busy, Angry, Gone };

// Calm is entered and left at once; Busy takes a while both ways.
class Clerk : public StateBehaviour {
public:
    void Wake() {
        // Built once and shared by all clerks, which works because the table names member
        // functions and holds no particular clerk.
        static const auto states = States<Clerk, Mood>()
                                       .Enter(Mood::Calm, &Clerk::Calm_Enter)
                                       .Exit(Mood::Calm, &Clerk::Calm_Exit)
                                       .Finally(Mood::Calm, &Clerk::Calm_Finally)
                                       .Update(Mood::Calm, &Clerk::Calm_Update)
                                       .Enter(Mood::Busy, &Clerk::Busy_Enter)
                                       .Exit(Mood::Busy, &Clerk::Busy_Exit)
                                       .Finally(Mood::Busy, &Clerk::Busy_Finally)
                                       .Update(Mood::Busy, &Clerk::Busy_Update)
                                       .FixedUpdate(Mood::Busy, &Clerk::Busy_FixedUpdate)
                                       .Enter(Mood::Angry, &Clerk::Angry_Enter);
        Initialize(states);
        stateMachine().Changed.Add(this, &Clerk::TellChange);
    }
    void Tell(const std::string& what) { Story += what + " "; }
    void TellChange(int) { Tell("=" + CurrentState()); }

    void Calm_Enter() {
        Tell("calm");
        // Asks for another state while this one is still being entered.
        if (Hurry) ChangeState(*Hurry);
    }
    void Calm_Exit() { Tell("calm-exit"); }
    void Calm_Finally() { Tell("calm-over"); }
    void Calm_Update() { Tell("."); }
    Routine Busy_Enter() {
        Tell("busy");
        co_await Seconds(0.1);
        Tell("busy!");
    }
    Routine Busy_Exit() {
        Tell("busy-exit");
        co_await Seconds(0.1);
        Tell("busy-exit!");
    }
    void Busy_Finally() { Tell("busy-over"); }
    void Busy_Update() { ++Updates; }
    void Busy_FixedUpdate() { ++Steps; }
    void Angry_Enter() { Tell("angry"); }

    std::optional<Mood> Hurry;
    std::string Story;
    int Updates = 0, Steps = 0;
};

class StateEngineTest : public WorldTest {
protected:
    StateEngineTest() {
        RegisterComponents<StateEngine, Clerk>();
        Object& object = Make("clerk");
        object.Add<StateEngine>();
        clerk = &object.Add<Clerk>();
    }
    // Empties the story as it is read, so each check sees only what happened since the last one.
    std::string Story() { return std::exchange(clerk->Story, ""); }

    Ref<Clerk> clerk;
};

}  // namespace

TEST_F(StateEngineTest, PlainStepsRunInsideTheCall) {
    clerk->ChangeState(Mood::Calm);
    EXPECT_EQ(Story(), "calm =Calm ");
    // Asking for the state that is already current does nothing, not even an exit and a new entry.
    clerk->ChangeState(Mood::Calm);
    EXPECT_EQ(Story(), "");
    Frames(2);
    clerk->ChangeState(Mood::Angry);
    // The two dots are the updates of two frames. After them come exit, finally, the new entry and
    // last the announcement.
    EXPECT_EQ(Story(), ". . calm-exit calm-over angry =Angry ");
    Frames(5, 0.1);
    EXPECT_NEAR(clerk->TimeInCurrentState(), 0.5, 1e-6);
    clerk->Hurry = Mood::Angry;
    clerk->ChangeState(Mood::Calm);
    // The inner change runs to its end within Calm_Enter and announces Angry. The outer change
    // then makes its own announcement, by which time Angry is current, so the name appears twice
    // and Calm is never announced.
    EXPECT_EQ(Story(), "calm calm-exit calm-over angry =Angry =Angry ");
}

TEST_F(StateEngineTest, TheLatestWishDuringAnExitIsWhereItLeads) {
    clerk->ChangeState(Mood::Busy);
    // Long enough for Busy_Enter to finish, so that the next change starts with the exit.
    Frames(10);
    Story();
    clerk->ChangeState(Mood::Calm);
    clerk->ChangeState(Mood::Busy);  // still the current one
    // Replaces the wish for Calm, which is never entered although its request started the exit.
    clerk->ChangeState(Mood::Angry);
    clerk->Updates = clerk->Steps = 0;
    Frames(3);
    // Updates pause while the state is being left, but fixed steps go on, here one for each frame.
    EXPECT_EQ(clerk->Updates, 0);
    EXPECT_EQ(clerk->Steps, 3);
    Frames(10);
    EXPECT_EQ(Story(), "busy-exit busy-exit! busy-over angry =Angry ");
}

TEST_F(StateEngineTest, AWishDuringAnEnterFollowsAfterwards) {
    clerk->ChangeState(Mood::Busy);
    clerk->ChangeState(Mood::Calm);
    clerk->ChangeState(Mood::Angry);
    // The entry is still waiting, so both wishes are put off, and only the later one is carried
    // out.
    EXPECT_EQ(clerk->CurrentState(), "Busy");
    Frames(20);
    EXPECT_EQ(Story(), "busy busy! =Busy busy-exit busy-exit! busy-over angry =Angry ");
}

TEST_F(StateEngineTest, OverwriteCutsTheRunningStepsShort) {
    clerk->ChangeState(Mood::Busy);
    Frames(10);
    clerk->ChangeState(Mood::Calm);
    Story();
    clerk->ChangeState(Mood::Angry, StateTransition::Overwrite);
    Frames(10);
    // The second half of Busy_Exit is dropped together with the wish for Calm, yet Finally still
    // runs. Cleanup that must happen therefore belongs in Finally and not after a wait in Exit.
    EXPECT_EQ(Story(), "busy-over angry =Angry ");
}

TEST_F(StateEngineTest, AStepCutShortByHidingLeavesNobodyStuck) {
    clerk->ChangeState(Mood::Busy);
    // Hiding the object ends the waiting entry before it completes. If the engine still counted
    // itself as in transition, the wish for Calm would wait forever.
    clerk->object().SetActive(false);
    clerk->object().SetActive(true);
    clerk->ChangeState(Mood::Calm);
    Frames(10);
    EXPECT_EQ(clerk->CurrentState(), "Calm");
    EXPECT_FALSE(clerk->stateMachine().IsInTransition());
}

TEST_F(StateEngineTest, WhatTheCharacterDoesNotHaveIsAnError) {
    // A value of another enum is no state of this character and is refused.
    EXPECT_THROW(clerk->ChangeState(StateTransition::Safe), std::logic_error);
    Object& other = Make("other");
    other.Add<StateEngine>();
    // This engine was never given any states.
    EXPECT_THROW(other.Get<StateEngine>()->ChangeState(Mood::Calm, StateTransition::Safe), std::logic_error);
    EXPECT_EQ(clerk->CurrentState(), "");
}
