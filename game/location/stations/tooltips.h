#pragma once

class Component;

// Closes the tooltips of stations and plots, of which one shows at a time.
void HideTooltips(const Component* except = nullptr);
// Whether the hand that taps now has opened one, and only taps on: then it means that one still.
bool IsTooltipOfThisHand();
