#include "tests/engine/world_test.h"

WorldTest::WorldTest() {
    world().Clear();
    old = SetLogListener([this](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) errors.push_back(text);
    });
}

WorldTest::~WorldTest() {
    world().Clear();
    SetLogListener(old);
    EXPECT_EQ(errors, std::vector<std::string>());
}
