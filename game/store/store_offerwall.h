#pragma once

#include "game/core/base_component.h"

// Leads to a partner's page, on which gems are earned by doing tasks.
class StoreGemOfferwallListItem : public BaseComponent {
public:
    static void Layout(Describe<StoreGemOfferwallListItem> d);

    // With a mark for the player's id. Empty while the settings name no partner.
    static std::string revuBaseUrl();

    void ClickedOfferwall();
    void ClickedRevUOfferwall();
};

// Asks the network of the videos for its own such page.
class StoreOfferwallIcon : public BaseComponent {
public:
    static void Layout(Describe<StoreOfferwallIcon> d) { d.Action("Clicked", &StoreOfferwallIcon::Clicked); }

    void Clicked();
};

// The same on the HUD, where it stays hidden: that network has no such page yet.
class OfferwallHUD : public BaseComponent {
public:
    static void Layout(Describe<OfferwallHUD> d) { d.Action("Clicked", &OfferwallHUD::Clicked); }
    void Clicked();

    void FixedUpdate();
};
