#pragma once

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/log.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"

// A test with a world of its own. It hears what is logged as an error and fails when nobody expected it.
class WorldTest : public testing::Test {
protected:
    WorldTest();
    ~WorldTest() override;

    Object& Make(std::string name) { return world().Scene().AddChild(std::move(name)); }
    void Frames(int count, double seconds = 0.02) {
        while (count-- > 0) Frame(seconds);
    }
    // What was logged as an error since the last call.
    std::vector<std::string> TakeErrors() { return std::exchange(errors, {}); }

private:
    std::vector<std::string> errors;
    LogListener old;
};
