/*
 * Maps the trophy names used in documents to a display name, a rank and a crate look.
 */
#include "game/data/config/event_trophy_type.h"

#include <algorithm>

#include "engine/data/numbers.h"
#include "game/data/config/texts/language.h"

std::string EventTrophyType::GetName(std::string_view trophyType) {
    return Language::Lookup("trophy-" + std::string(trophyType), "");
}

// The known names give 0 to 4. An unknown one gives 100 and so sorts after them.
int EventTrophyType::GetOrder(std::string_view trophyType) {
    static constexpr const char* order[] = {None, Trophy1, Trophy2, Trophy3, Trophy4};
    auto found = std::ranges::find(order, trophyType);
    return found == std::end(order) ? 100 : static_cast<int>(found - order);
}

// The order doubles as the index into the looks: None gives Crate1, while an unknown name, at 100,
// is out of range and gives Trophy1.
CrateSkinType EventTrophyType::GetCrateType(std::string_view trophyType) {
    static constexpr CrateSkinType looks[] = {CrateSkinType::Crate1, CrateSkinType::Trophy1,
                                              CrateSkinType::Trophy2, CrateSkinType::Trophy3,
                                              CrateSkinType::Trophy4};
    int order = GetOrder(trophyType);
    return order < std::ssize(looks) ? looks[order] : CrateSkinType::Trophy1;
}

// Needs the four trophies to stay side by side in CrateSkinType.
bool EventTrophyType::IsTrophyCrate(CrateSkinType crateSkin) {
    return CrateSkinType::Trophy1 <= crateSkin && crateSkin <= CrateSkinType::Trophy4;
}
