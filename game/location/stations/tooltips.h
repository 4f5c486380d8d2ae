#pragma once

class Component;

// Closes the tooltips of stations and plots, of which one shows at a time.
void HideTooltips(const Component* except = nullptr);
// The same, but for one that is still opening: as a tap beside them does.
void CloseTooltips();
// Whether the hand that taps now has opened one, and only taps on: then it means that one still.
bool IsTooltipOfThisHand();
