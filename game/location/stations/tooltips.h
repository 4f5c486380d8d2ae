#pragma once

class Component;

// Closes the tooltips of stations and plots, of which one shows at a time.
void HideTooltips(const Component* except = nullptr);
