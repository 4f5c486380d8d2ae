/*
 * Lays three children out 50 apart and checks that the hidden middle one takes a place only when
 * inactive children are included: the last lands at x 50, then 100.
 */
#include "game/ui/placing.h"

#include "tests/support/game_test.h"

using PlacingTest = GameTest;

TEST_F(PlacingTest, AHiddenChildLeavesNoGapInARow) {
    Object& row = Make("Row");
    for (const char* name : {"First", "Hidden", "Last"}) row.AddChild(name).SetLocalPosition({7, 7, 0});
    row.Child("Hidden")->SetActive(false);
    auto& spacing = row.Add<TransformFixedSpacing>();
    spacing.Spacing = {50, 0};
    spacing.Refresh();
    EXPECT_EQ(row.Child("Last")->LocalPosition().XY(), (Vec2{50, 7}));

    spacing.IncludeInactive = true;
    spacing.Refresh();
    EXPECT_EQ(row.Child("Last")->LocalPosition().XY(), (Vec2{100, 7}));
}
