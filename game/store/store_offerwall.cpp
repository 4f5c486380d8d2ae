/*
 * Three pieces of UI lead a tap to a page of offers. Most ask AdManager for its offerwall and name
 * the place of the tap; one opens a web address built from the settings.
 */
#include "game/store/store_offerwall.h"

#include "game/boosts/ad_manager.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

namespace {

constexpr const char* playerMark = "[UNIQUEUSERID]";

}  // namespace

void StoreGemOfferwallListItem::Layout(Describe<StoreGemOfferwallListItem> d) {
    d.Action("ClickedOfferwall", &StoreGemOfferwallListItem::ClickedOfferwall)
        .Action("ClickedRevUOfferwall", &StoreGemOfferwallListItem::ClickedRevUOfferwall);
}

std::string StoreGemOfferwallListItem::revuBaseUrl() {
    std::string address = services().settings.Get("OFFER_WALL_URL");
    if (address.empty()) return address;
    // The mark goes in unfilled, so this needs no game state; only the click puts the player's id
    // in its place.
    return address + "/mobile/" + services().settings.Get("OFFER_WALL_ACCOUNT") + "/offers?uid=" + playerMark;
}

void StoreGemOfferwallListItem::ClickedOfferwall() { AdManager::Instance()->ShowOfferwall("store_gem_card"); }

void StoreGemOfferwallListItem::ClickedRevUOfferwall() {
    services().device.OpenUrl(Replaced(revuBaseUrl(), playerMark, gameState()->PlayerID()));
}

void StoreOfferwallIcon::Clicked() { AdManager::Instance()->ShowOfferwall("store_side_icon"); }

void OfferwallHUD::Clicked() { AdManager::Instance()->ShowOfferwall("hud_icon"); }

// The step repeats, so children that other code switches on go off again at the next one.
void OfferwallHUD::FixedUpdate() { OrvantisTransformExtensions::SetChildrenActive(object(), false); }
