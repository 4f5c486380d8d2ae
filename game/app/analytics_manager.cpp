/*
 * Records analytics events for three services, each of which is ready at a different time. Send is
 * the central path: it completes an event with the default parameters, then gives it to product
 * analytics, engine analytics and, once Firebase is ready, mobile analytics. Product events wait
 * in heldEvents until StartServices has a game state. User properties go to product analytics
 * alone; they are set at startup and renewed by the game events that Start subscribes to.
 */
#include "game/app/analytics_manager.h"

#include <cctype>

#include "engine/data/record.h"
#include "game/account/firebase_manager.h"
#include "game/app/test_group_manager.h"
#include "game/core/authentication_keys.h"
#include "game/core/date_time_extensions.h"
#include "game/core/number_format.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/iap_purchase_info.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/equipment_rating_set.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/vip_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/store/purchase_query.h"
#include "services/services.h"

namespace {

// The names under which the stand-in keeps what each service gets.
constexpr const char *product = "product-analytics", *engine = "engine-analytics",
                     *mobile = "mobile-analytics";

// What the player wears, as "equipped_hat_id": "cap_Rare".
void AddGear(AnalyticProperties& properties) {
    for (auto& [slot, instance] : EquipmentInventoryManager::GetEquippedItemsBySlot()) {
        auto item = EquipmentInventoryManager::EquipmentStateForItem(instance);
        // A slot whose item has no state is left out rather than reported empty.
        if (!item) continue;
        std::string name = EnumName(slot);
        // Only the first letter is lowered, so a slot named LeftHand would give
        // "equipped_leftHand_id".
        name[0] = char(std::tolower(name[0]));
        properties["equipped_" + name + "_id"] = item->Key + "_" + EnumName(item->Rarity);
    }
}

const char* RevenueType(const IAPPurchaseInfo& purchase) {
    // The subscription test comes first, so a subscription bought during a gem sale still counts
    // as "subscription".
    if (purchase.product.Type == ProductType::Subscription) return "subscription";
    return PurchaseQuery::ActiveGemSale() ? "sale" : "iap";
}

std::string OrderId(const IAPPurchaseInfo& purchase) {
    DynamicValue order;
    // A purchase without readable Android order data gets an empty ID.
    if (!FromJson(purchase.androidOrderJson(), order)) return "";
    return std::as_const(order)["orderId"].Text();
}

}  // namespace

void AnalyticsManager::Send(std::string eventName, AnalyticProperties properties,
                            bool includeDefaultParameters) {
    // Names reach all services without spaces: "boost buy" is recorded as "boost_buy".
    std::ranges::replace(eventName, ' ', '_');
    // Values given by the caller win over defaults of the same name. The defaults are read now, so
    // a held event keeps the state of the moment when it was sent; before there is a game state it
    // gets none.
    if (includeDefaultParameters)
        for (auto& [name, value] : DefaultParameters())
            if (!properties.contains(name)) properties[name] = value;
    if (hasInitialized) {
        services().recorder.Add(product, eventName, properties);
    } else {
        heldEvents.emplace_back(eventName).Add(properties);
    }
    // Only product analytics has a queue. The engine's record is made at once, and mobile
    // analytics misses whatever is sent before Firebase is ready.
    services().recorder.Add(engine, eventName, properties);
    if (FirebaseManager::Ready) SendToMobileAnalytics(eventName, properties);
}

void AnalyticsManager::Send(std::string eventName, const std::string& property, double value) {
    Send(std::move(eventName), {{property, value}});
}

void AnalyticsManager::Send(std::string eventName, const std::string& property, int64_t value) {
    Send(std::move(eventName), {{property, value}});
}

// It takes whole numbers, reals and texts, and only so many.
void AnalyticsManager::SendToMobileAnalytics(const std::string& eventName,
                                             const AnalyticProperties& properties) {
    AnalyticProperties taken;
    for (auto& [name, value] : properties) {
        // Nulls don't use up a place. When the limit is reached the rest is dropped in order, and
        // since Send appends the defaults last, the event's own properties are the ones kept
        // first.
        if (value.IsNull() || taken.size() >= FirebaseManager::MaxEventProperties) continue;
        // Flags aren't among the accepted kinds, so they go as the texts "True" and "False";
        // whatever isn't a number is turned into text as well.
        if (value.IsFlag())
            taken[name] = value.Flag() ? "True" : "False";
        else
            taken[name] = value.IsNumber() ? value : DynamicValue(value.Text());
    }
    services().recorder.Add(mobile, eventName, taken);
}

AnalyticEventData AnalyticsManager::NewStatCall(std::string eventName, const AnalyticProperties& properties) {
    // The starting properties occupy their names, so a later single Add of one of them is refused
    // and logged.
    return AnalyticEventData(std::move(eventName)).Add(properties);
}

AnalyticProperties AnalyticsManager::RevenueOf(const IAPPurchaseInfo& purchase) const {
    // The defaults are the base here, and the purchase's own values are written over them. They
    // end up nested under "properties", apart from the product and price fields at the top level.
    AnalyticProperties properties = DefaultParameters();
    properties["purchase_count"] = gameState()->TotalPurchaseCount;
    properties["local_currency"] = purchase.localCurrencyCode();
    properties["local_price"] = purchase.localCurrencyPrice();
    // This is the order ID from the Android order data, not the purchase's transactionId, which
    // AdjustController reports.
    properties["transaction_id"] = OrderId(purchase);
    AnalyticProperties revenue = {{"product_id", purchase.productID()},
                                  {"quantity", 1},
                                  {"price", purchase.priceUSD()},
                                  {"receipt", purchase.androidOrderJson()},
                                  {"receipt_signature", purchase.androidSignature()},
                                  {"revenue_type", RevenueType(purchase)}};
    revenue["properties"] = properties;
    return revenue;
}

void AnalyticsManager::OnPurchase(const AnalyticProperties& revenue) {
    // Revenue bypasses Send: it isn't held back, gets no further defaults and reaches neither
    // engine nor mobile analytics. Its map should come from RevenueOf, which has them already.
    services().recorder.Add(product, "revenue", revenue);
}

AnalyticProperties AnalyticsManager::DefaultParameters() const {
    auto game = gameState();
    // Events can be sent before the saved game is loaded; they then go without defaults.
    if (!game) return {};
    AnalyticProperties properties;
    // Computed once, so that the number and its suffix describe the same profit.
    double profit = game->CurrentLocationState()->ProfitPerSecond();
    properties["gem_balance"] = game->Gems();
    properties["days_since_install"] = TimeManager::TimeSince(game->InstallTimestamp) / SecondsPerDay;
    properties["location_id"] = game->CurrentLocationId;
    properties["location_pps"] = profit;
    properties["location_pps_suffix"] = NumberFormat::SuffixOnly(profit, -1);
    properties["station_count"] = GameStateQuery::StationUnlockedCount();
    properties["station_milestone_count"] = GameStateQuery::StationMilestonesReached();
    properties["station_level_count"] = GameStateQuery::StationLevelCount();
    properties["location_progress"] = GameStateQuery::NextLevelProgress();
    properties["power_rating"] = EquipmentRatingSet::CurrentlyEquipped().PowerRating();
    AddGear(properties);
    return properties;
}

void AnalyticsManager::SetUserProperty(std::string_view key, DynamicValue value) {
    AnalyticProperties properties;
    properties[key] = std::move(value);
    SetUserProperties(std::move(properties));
}

void AnalyticsManager::SetUserProperties(AnalyticProperties properties) {
    services().recorder.Add(product, "user properties", std::move(properties));
}

void AnalyticsManager::UnsetUserProperty(std::string_view key) {
    // The entry is the bare key, whereas setting a property records a map of names and values.
    services().recorder.Add(product, "unset user property", key);
}

void AnalyticsManager::OnBootupStarted() { StartRoutine(StartServices()); }

Routine AnalyticsManager::StartServices() {
    // The player's ID and the start properties come from the game state, so nothing can start
    // before it exists.
    co_await Until([] { return gameState().Get() != nullptr; });
    // From here on Send records product events directly. There is no wait before the "start" entry
    // below, so the routine itself lets no event get ahead of it.
    hasInitialized = true;
    AnalyticProperties options;
    for (const char* option : {"disableCity", "disableIDFA", "disableIPAddress", "disableCarrier"})
        options[option] = true;
    options["user_id"] = gameState()->PlayerID();
    options["has_api_key"] = !AuthenticationKeys::AnalyticsApiKey().empty();  // it is written nowhere itself
    services().recorder.Add(product, "start", options);
    // User properties are recorded before the held events, so that they are in place when those
    // arrive.
    SetStartProperties();
    SetVip();
    SetBalanceVersion();
    co_await NextFrame();
    // The exchange empties the queue before the loop starts. These events already have their
    // defaults and cleaned names, and the other services had their turn in Send, so only product
    // analytics gets them now.
    for (auto& event : std::exchange(heldEvents, {}))
        services().recorder.Add(product, event.EventName, event.ParameterDictionary);
}

void AnalyticsManager::SetStartProperties() {
    AnalyticProperties properties;
    properties["player_id"] = gameState()->PlayerID();
    properties["engine_user_id"] = services().device.Id();
    properties["is_music_muted"] = gameState()->Options.MuteMusic;
    properties["is_sfx_muted"] = gameState()->Options.MuteSfx;
    properties["config_version"] = gameSettingsManager()->Settings().SettingID;
    properties["device_memory"] = services().device.SystemMemory();
    properties["device_gfx_memory"] = services().device.GraphicsMemory();
    properties["developer"] = "false";
    properties[TestGroupManager::UserPropertyKey] = TestGroupManager::GroupAssignmentsUserProperty();
    // Without a valid install time both properties are left out, instead of counting from zero.
    if (int64_t installed = gameState()->InstallTimestamp; installed > 0) {
        properties["install_date_iso"] = DateTimeExtensions::ToIsoDate(installed);
        // The casts keep the fraction: 129600 seconds since the install give 1.5 days.
        properties["global_days_since_install"] =
            float(TimeManager::TimeSince(installed)) / float(SecondsPerDay);
    }
    SetUserProperties(std::move(properties));
}

void AnalyticsManager::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, &AnalyticsManager::SetConfigVersion);
    GameEvents::OnVIPSubscriptionChanged.Add(this, &AnalyticsManager::SetVip);
    GameEvents::OnLocationChanged.Add(this, &AnalyticsManager::SetBalanceVersion);
}

void AnalyticsManager::SetVip() {
    auto game = gameState();
    // The value is a text, and a missing game state counts as "false".
    SetUserProperty("is_vip", game && game->vipState().IsVIP() ? "true" : "false");
}

void AnalyticsManager::SetConfigVersion() {
    SetUserProperty("config_version", gameSettingsManager()->Settings().SettingID);
    // A reloaded configuration can bring other balance settings for the same location, so that
    // version is renewed too.
    SetBalanceVersion();
}

void AnalyticsManager::SetBalanceVersion() {
    // Where the location has no balance setting nothing is recorded, and an earlier version isn't
    // unset.
    if (auto balance = gameSettingsManager()->CurrentLocationBalanceSetting())
        SetUserProperty("balance_version", balance->VersionId);
}
