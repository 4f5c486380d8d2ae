/*
 * Lets a tester start a drop by hand, through the same DropElement that other callers use.
 */
#include "game/ui/flying/smooth_movement_test_window.h"

#include "engine/ui/text_input.h"
#include "game/ui/flying/smooth_move_controller.h"

void SmoothMovementTestWindow::Layout(Describe<SmoothMovementTestWindow> d) {
    using S = SmoothMovementTestWindow;
    d.Field("SettingName", &S::settingName)
        .Field("FromPosition", &S::fromPosition)
        .Field("Target", &S::target)
        .Action("DropElement", &S::DropElement);
}

void SmoothMovementTestWindow::DropElement() {
    // The amount 5 comes to 5 / 5 = 1, so the setting keeps its own icon count, and without a
    // picture its own sprite is looked up.
    if (auto icons = SmoothMoveController::Instance())
        icons->DropElement(settingName->text(), "", fromPosition->Position().XY(), target, nullptr, 5);
}
