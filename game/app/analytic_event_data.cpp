/*
 * Collects an event's properties through chained calls and gives the result to the
 * AnalyticsManager. Single values are refused when their name is taken, whereas gems earned and
 * resources add up under theirs.
 */
#include "game/app/analytic_event_data.h"

#include "engine/log.h"
#include "game/app/analytics_manager.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/state/loot_drop_controller.h"

AnalyticEventData& AnalyticEventData::Add(std::string_view name, DynamicValue value) {
    // The first value stays; a second one under the same name is only logged.
    if (ParameterDictionary.contains(name))
        LogError("AnalyticEventData.Add: " + EventName + " has " + std::string(name) + " already");
    else
        ParameterDictionary[name] = std::move(value);
    return *this;
}

AnalyticEventData& AnalyticEventData::Add(const AnalyticProperties& properties) {
    for (auto& [name, value] : properties) ParameterDictionary[name] = value;
    return *this;
}

AnalyticEventData& AnalyticEventData::AddGemEarn(int gems) {
    if (gems > 0) AddUp("in_gem", gems);
    return *this;
}

AnalyticEventData& AnalyticEventData::AddGemSpend(int gems) {
    // This goes through Add, so a second spending is logged and ignored instead of summed.
    return gems > 0 ? Add("out_gem", gems) : *this;
}

AnalyticEventData& AnalyticEventData::AddResource(const std::string& id, int quantity) {
    auto found = std::ranges::find(trackedResources, id);
    // An ID keeps the number of its first appearance. For a new one the search ends at end(),
    // which gives the next free number: the first ID writes in0_resource_id and in0_quantity, the
    // second in1_resource_id and in1_quantity. The prefix must be built before push_back, which
    // can invalidate the iterator.
    std::string prefix = "in" + std::to_string(found - trackedResources.begin());
    if (found == trackedResources.end()) {
        trackedResources.push_back(id);
        ParameterDictionary[prefix + "_resource_id"] = id;
    }
    AddUp(prefix + "_quantity", quantity);
    return *this;
}

void AnalyticEventData::AddUp(const std::string& name, int amount) {
    DynamicValue& value = ParameterDictionary[name];
    // Amounts of 5 and 3 under one name leave 8. A name not yet there is created by the lookup
    // above.
    value = value.Whole() + amount;
}

AnalyticEventData& AnalyticEventData::AddLootDrop(LootDropData& drop) {
    // A drop without an entry, or one that is neither gems nor equipment, adds nothing.
    auto entry = drop.LootEntry();
    if (entry && entry->IsGemsCard()) AddGemEarn(drop.DroppedValueCeil());
    if (entry && entry->IsEquipmentCard()) AddResource(entry->ItemValue, drop.DroppedValueCeil());
    return *this;
}

AnalyticEventData& AnalyticEventData::AddLootDrops(const std::vector<Shared<LootDropData>>& drops) {
    for (auto& drop : drops) AddLootDrop(*drop);
    return *this;
}

AnalyticEventData& AnalyticEventData::AddLootDrops(const LootDropController& controller) {
    return AddLootDrops(controller.DropsAvailable);
}

void AnalyticEventData::Send() const {
    // Without a manager the event is silently dropped.
    if (auto analytics = AnalyticsManager::Instance()) analytics->Send(*this);
}
