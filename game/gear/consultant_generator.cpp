/*
 * Makes consultants in three steps: item keys are chosen, rarities are dealt out to the slots, and
 * IfDressed turns the settings into a state. GenerateFrom takes keys and name from a row.
 * GenerateRandom draws them, the name only after the rarities, since the best piece supplies the
 * adjective. Both return null when no gear comes of it. ShownName later takes such a saved name
 * apart at its first blank.
 */
#include "game/gear/consultant_generator.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/consultant_state.h"
#include "game/gear/generated_consultant_settings.h"

namespace {

using enum EquipmentType;

GameSettingsManager& Configuration() { return *GameAccess::gameSettingsManager(); }

// A row without rarities where even the lowest is too high.
ConsultantRaritySetting RaritiesFor(int rating) {
    ConsultantRaritySetting nearest;
    // With rows for 1, 5 and 10, a rating of 7 gives the row for 5; their order in the
    // configuration doesn't matter.
    for (auto& row : Configuration().Settings().ConsultantRarities)
        if (row.PowerRating <= rating && row.PowerRating > nearest.PowerRating) nearest = row;
    return nearest;
}

// Shuffles its own copy of the slots, so that chance decides which piece gets which rarity. There
// are three rarities, hence at most three slots; with two, the third rarity goes unused.
void DealRarities(GeneratedConsultantSettings& consultant, std::vector<EquipmentType> slots, int rating) {
    ConsultantRaritySetting row = RaritiesFor(rating);
    const RarityLevels rarities[] = {row.Slot1Rarity(), row.Slot2Rarity(), row.Slot3Rarity()};
    OrvantisListExtensions::Shuffle(slots);
    for (size_t i = 0; i < slots.size(); ++i) consultant.AssignRarity(slots[i], rarities[i]);
}

std::string AnyGearFor(EquipmentType slot) {
    auto gear = Configuration().FindRandomEquipment(slot);
    return gear ? gear->Key : "";
}

Shared<ConsultantState> IfDressed(const GeneratedConsultantSettings& settings) {
    auto consultant = ConsultantState::FromSetting(settings);
    bool hasGear = consultant->HatItemState || consultant->ClothingItemState || consultant->ToolItemState;
    return hasGear ? consultant : nullptr;
}

// One that none of the others has, as long as there is such a name.
std::string AnyName(const std::vector<Shared<ConsultantState>>& others) {
    auto& names = Configuration().Settings().ConsultantNames;
    // The blank makes whole words count: somebody called SamAnn doesn't take the name Ann. Entries
    // may be null, as offers that came to nothing are still in the list.
    auto isFree = [&](const ConsultantNameSetting& name) {
        return std::ranges::none_of(
            others, [&](auto& other) { return other && other->DisplayName.ends_with(" " + name.Name); });
    };
    auto name = OrvantisListExtensions::Random(names | std::views::filter(isFree));
    if (!name) name = OrvantisListExtensions::Random(names);
    // The blank joins the name to the adjective, so it is left out when there are no names.
    return name ? " " + name->Name : "";
}

}  // namespace

Shared<ConsultantState> ConsultantGenerator::GenerateFrom(const ConsultantSetting& setting,
                                                          int targetPowerRating) {
    GeneratedConsultantSettings consultant{.DisplayName = setting.Name,
                                           .HatItemKey = setting.HatKey,
                                           .ClothingItemKey = setting.ClothingKey,
                                           .ToolItemKey = setting.ToolKey};
    std::vector<EquipmentType> slots;
    // A slot without a key takes part in no deal, so it can't use up a rarity.
    if (!setting.HatKey.empty()) slots.push_back(Hat);
    if (!setting.ClothingKey.empty()) slots.push_back(Clothing);
    if (!setting.ToolKey.empty()) slots.push_back(Tool);
    DealRarities(consultant, slots, targetPowerRating);
    return IfDressed(consultant);
}

Shared<ConsultantState> ConsultantGenerator::GenerateRandom(
    int targetPowerRating, const std::vector<Shared<ConsultantState>>& others) {
    GeneratedConsultantSettings consultant{.HatItemKey = AnyGearFor(Hat),
                                           .ClothingItemKey = AnyGearFor(Clothing),
                                           .ToolItemKey = AnyGearFor(Tool)};
    DealRarities(consultant, {Clothing, Hat, Tool}, targetPowerRating);
    auto best = Configuration().FindEquipment(consultant.HighestRarityItem());
    if (!best) return nullptr;
    consultant.DisplayName = best->Adjective + AnyName(others);
    return IfDressed(consultant);
}

std::string ConsultantGenerator::ShownName(const std::string& name) {
    size_t blank = name.find(' ');
    // A name without a blank, one with a text of its own, or any name in English is looked up
    // whole; otherwise "Lucky Sam" becomes "Sam".
    if (blank == name.npos || Language::HasKey(name) || Language::SelectedLanguage() == "English")
        return Translated(name);
    return name.substr(blank + 1);
}
