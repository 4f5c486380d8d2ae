#pragma once

class Component;
struct Touch;

// Closes the tooltips of stations and plots, of which one shows at a time.
void HideTooltips(const Component* except = nullptr);
// The same, but for one that is still opening: as a tap beside them does.
void CloseTooltips();
// Whether a tap on a station or plot means one still: the hand has opened it and only taps on, or has just
// bought there.
bool IsMeantForTooltip(const Touch& tap);
