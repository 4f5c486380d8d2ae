#pragma once

#include "engine/data/dynamic_value.h"
#include "tools/content/shop_source.h"

// The tables of a balance document that a shop's curves come to: values, stations, upgrades and milestones.
void AddShopTables(DynamicValue& document, const ShopSource& shop);

// The balance set of a location.
DynamicValue BalanceSetDocument(const std::string& set, const ShopSource& shop);

// What an event's document says about its shop; the other members come from its source.
DynamicValue EventDocument(const std::string& id, const ShopSource& shop, const DynamicValue& others);

// What the stations make, as players see it. An event's products name no location.
DynamicValue::List ProductRows(const ShopSource& shop, const std::string& location);
