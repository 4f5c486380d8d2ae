#pragma once

#include "engine/touch/input.h"
#include "game/core/base_game_manager.h"

// A finger for scripts that play the game: it clicks the interface at a place and leaves an arrow there for a
// moment.
class FakeTouchInputController : public BaseGameManager<FakeTouchInputController> {
public:
    void FakeTouchAtWorldPosition(Vec2 worldPosition);
    void FakeTouchAtScreenPosition(Vec2 screenPosition);

    bool HasFakeTouch() const { return touch.has_value(); }
    const std::optional<Touch>& FakeTouch() const { return touch; }

private:
    void EndTouch();

    std::optional<Touch> touch;
};
