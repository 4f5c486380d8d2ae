#pragma once

#include "engine/data/dynamic_value.h"
#include "engine/data/shared.h"

class LootDropController;
class LootDropData;

// The properties of an analytics event, in the order in which they were given.
using AnalyticProperties = DynamicValue::Object;

// An analytics event that is put together step by step:
//
//     AnalyticsManager::NewStatCall("boost_buy").Add("boost_id", id).AddGemSpend(price).Send();
class AnalyticEventData {
public:
    explicit AnalyticEventData(std::string eventName) : EventName(std::move(eventName)) {}

    std::string EventName;
    AnalyticProperties ParameterDictionary;

    // A name can be given once; all entries of a map replace what is there.
    AnalyticEventData& Add(std::string_view name, DynamicValue value);
    AnalyticEventData& Add(const AnalyticProperties& properties);

    // Gems that the player gets add up; an event has one spending of gems.
    AnalyticEventData& AddGemEarn(int gems);
    AnalyticEventData& AddGemSpend(int gems);
    // Other things that the player gets; those of one id add up.
    AnalyticEventData& AddResource(const std::string& id, int quantity);
    AnalyticEventData& AddLootDrop(LootDropData& drop);
    AnalyticEventData& AddLootDrops(const std::vector<Shared<LootDropData>>& drops);
    AnalyticEventData& AddLootDrops(const LootDropController& controller);

    void Send() const;

private:
    void AddUp(const std::string& name, int amount);

    std::vector<std::string> trackedResources;
};
