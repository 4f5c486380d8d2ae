/*
 * Shows one drop on a card and counts the player's stock up to what he owns with it. CopyFor()
 * makes a card from the template and notes the stock at that moment, so the drop has to be awarded
 * beforehand. Refresh() then fills in icon, texts and rarity for the kind of drop and sets the
 * number of ticks. Once the entrance animation is over, Update() runs those ticks at intervals,
 * and they bring the shown amount up step by step. Revealed() reads the finished labels back, so
 * it belongs after Refresh().
 */
#include "game/rewards/crate_card.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/object/copying.h"
#include "engine/object/world.h"
#include "game/boosts/consumable_boost_info_component.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/loot_drop_data.h"
#include "game/gear/equipment_info_component.h"
#include "game/gear/equipment_modifier_info_ui.h"
#include "game/rewards/crate_card_animation.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int usualTicks = 3, mostTicks = 10;
constexpr const char* tickTween = "CrateCard-Tick";

void SetActive(const std::vector<Ref<Object>>& objects, bool on) {
    for (Ref<Object> object : objects) object->SetActive(on);
}

// Rounds up: a balance of 43.3 in the middle of a count reads 44.
std::string Whole(double amount) { return std::to_string(int64_t(std::ceil(amount))); }

}  // namespace

void CrateCard::Layout(Describe<CrateCard> d) {
    using C = CrateCard;
    d.Field("TitleLabel", &C::TitleLabel)
        .Field("SubtitleLabel", &C::SubtitleLabel)
        .Field("ValueLabel", &C::ValueLabel)
        .Field("CardIcon", &C::CardIcon)
        .Field("Frame", &C::Frame)
        .Field("ResourceInfo", &C::ResourceInfo)
        .Field("ProgressTitleLabel", &C::ProgressTitleLabel)
        .Field("ResourceProgressValueLabel", &C::ResourceProgressValueLabel)
        .Field("ResourceMeterIcon", &C::ResourceMeterIcon)
        .Field("ResourceProgressHighlight", &C::ResourceProgressHighlight)
        .Field("EquipmentInfoRoot", &C::EquipmentInfoRoot)
        .Field("EquipmentInfoCard", &C::EquipmentInfoCard)
        .Field("EquipmentStat1", &C::EquipmentStat1)
        .Field("EquipmentStat2", &C::EquipmentStat2)
        .Field("EquipmentStat3", &C::EquipmentStat3)
        .Field("EquipmentCardFrames", &C::EquipmentCardFrames)
        .Field("ConsumableBoostRoots", &C::ConsumableBoostRoots)
        .Field("ShowIfRare", &C::ShowIfRare)
        .Field("ShowIfEpic", &C::ShowIfEpic)
        .Field("ShowIfLegendary", &C::ShowIfLegendary)
        .Field("LeaderboardIcon", &C::LeaderboardIcon)
        .Field("TimeBetweenTicks", &C::timeBetweenTicks)
        .Action("JumpToAnimationEnd", &C::JumpToAnimationEnd);
}

CrateCard& CrateCard::CopyFor(Shared<LootDropData> drop, int number) const {
    CrateCard& card =
        *CopyAs("Card #" + std::to_string(number), object(), *object().Parent()).Get<CrateCard>();
    card.DropSetting = std::move(drop);
    // Owned() goes by the kind of DropSetting, so the drop has to be set first. The stock is noted
    // just once, and later changes to it don't disturb the count.
    card.ownedWithIt = card.Owned();
    return card;
}

// The layout shows nothing that belongs to one kind of drop only.
void CrateCard::Refresh() {
    // Parts are switched on here for the drop's kind, and those of another kind aren't switched
    // off, so a card should keep to one drop. Gear and boosts replace this tick count with their
    // own.
    totalTicks = usualTicks;
    switch (DropSetting->LootDropType()) {
        case LootDropTypes::Gems: {
            // Rounded up once for both title and number, so that the two agree on singular or
            // plural.
            int gems = DropSetting->DroppedValueCeil();
            ShowResource("Icon-Gem", Language::LookupPlural("gem-title", "gems-title", gems, "Gem", "Gems"),
                         Whole(gems));
            return ProgressTitleLabel->SetText(Language::Lookup("your-gems", "Your Gems"));
        }
        case LootDropTypes::Cash: {
            std::string cash = Language::Lookup("cash", "Cash");
            ShowResource("Icon-Cash", cash, CoreExtensions::Readable(DropSetting->DroppedValue));
            return ProgressTitleLabel->SetText(
                Replaced(Language::Lookup("your-item", "Your {0}"), "{0}", cash));
        }
        case LootDropTypes::ConsumableBoost:
            return ShowBoost();
        case LootDropTypes::EquipmentCard:
            return ShowGear();
        default:
            return;
    }
}

void CrateCard::ShowResource(const char* icon, const std::string& title, const std::string& value) {
    ResourceInfo->SetActive(true);
    CardIcon->SetSprite(assetManager()->FindLargeSprite(icon));
    ResourceMeterIcon->SetSprite(assetManager()->FindSprite(icon));
    TitleLabel->SetText(title);
    SubtitleLabel->SetText(Language::Lookup("resource-card", "Resource Card"));
    ValueLabel->SetText(value);
}

void CrateCard::ShowBoost() {
    auto boost = DropSetting->LootEntry()->BoostSetting();
    auto tile = Get<ConsumableBoostInfoComponent>();
    SetActive(ConsumableBoostRoots, true);
    tile->Boost = boost;
    tile->Refresh();
    ShowRarity(boost->Rarity);
    // The icon is hidden on a boost card, but its sprite is set all the same because Revealed()
    // hands it on.
    CardIcon->SetEnabled(false);
    CardIcon->SetSprite(boost->IconSprite());

    ResourceInfo->SetActive(true);
    ProgressTitleLabel->SetText(Language::Lookup("your-inventory", "Inventory:"));
    if (boost->BoostType == ConsumableBoostType::ProfitMultiplier) {
        ResourceMeterIcon->SetSprite(assetManager()->FindSprite("Lightning"));
        TitleLabel->SetText(Language::Lookup("profit-boost", "Profit Boost"));
    } else if (boost->BoostType == ConsumableBoostType::InstantIncome) {
        ResourceMeterIcon->SetSprite(assetManager()->FindSprite("Icon-Cash"));
        TitleLabel->SetText(Language::Lookup("cash-boost", "Cash Boost"));
    }
    SubtitleLabel->SetText(boost->Description());
    ValueLabel->SetText(Times());
    // One tick a piece up to ten: 4 boosts take 4 ticks, 25 take 10.
    totalTicks = std::min(DropSetting->DroppedValueCeil(), mostTicks);
}

void CrateCard::ShowGear() {
    // Count() has no number to show for gear, so the single tick just flashes.
    totalTicks = 1;
    ValueLabel->SetText(Times());
    EquipmentInfoCard->EquipmentState = DropSetting->AwardedEquipmentState;
    if (!EquipmentInfoCard->EquipmentSetting()) return;
    EquipmentInfoRoot->SetActive(true);
    SetActive(EquipmentCardFrames, true);
    EquipmentInfoCard->Refresh();
    ShowRarity(EquipmentInfoCard->DisplayRarityLevel());
    std::string rarity = EquipmentInfoCard->DisplayRarityName();
    SubtitleLabel->SetText(Replaced(Language::Lookup("rarity-item", "{0} Item"), "{0}", rarity));

    auto effects = DropSetting->AwardedEquipmentState->Effects();
    const Ref<EquipmentModifierInfoUI> stats[] = {EquipmentStat1, EquipmentStat2, EquipmentStat3};
    for (size_t i = 0; i < effects.size(); ++i) stats[i]->Refresh(effects[i].Modifier, effects[i].Value);
}

// What is rarer than legendary shines no less.
void CrateCard::ShowRarity(RarityLevels rarity) {
    Frame->SetColor(RarityColors::Lookup(rarity));
    SetActive(ShowIfRare, rarity == RarityLevels::Rare);
    SetActive(ShowIfEpic, rarity == RarityLevels::Epic);
    // None is shut out by name, so that a card without rarity doesn't shine, wherever None stands
    // in the enum's order.
    SetActive(ShowIfLegendary, rarity >= RarityLevels::Legendary && rarity != RarityLevels::None);
}

std::string CrateCard::Times() const { return "x" + Whole(DropSetting->DroppedValueCeil()); }

RevealedCard CrateCard::Revealed() const {
    return {DropSetting, TitleLabel->text(), ValueLabel->text(), CardIcon->sprite()};
}

// A card without an entrance counts as in place, so its ticks don't wait for one.
bool CrateCard::IsInPlace() const {
    Ref<CardAnimation> entrance = Get<CardAnimation>();
    return !entrance || entrance->IsCardInPlace;
}

void CrateCard::JumpToAnimationEnd() {
    if (Ref<CardAnimation> entrance = Get<CardAnimation>()) entrance->TriggerAnimationEnd();
}

void CrateCard::Update() {
    if (!IsInPlace()) return;
    // Time adds up only while ticks are left. A frame gives one tick at most, since the rest of
    // tickT is dropped: after a frame as long as three intervals the count still moves on by one
    // step.
    if (tickCount < totalTicks && (tickT += world().Frame().Delta) >= timeBetweenTicks) {
        tickT = 0;
        Tick();
    }
    // The test of Active() lets the icon pop in once; a layout without the icon is allowed.
    if (LeaderboardIcon && DropSetting->IsLeaderboardReward && !LeaderboardIcon->Active()) {
        LeaderboardIcon->SetActive(true);
        PopIn(*LeaderboardIcon);
    }
}

void CrateCard::Tick() {
    // The part of the drop still to come. With 9 boosts owned, 4 of them new, four ticks leave
    // 0.75, 0.5, 0.25 and 0, so Count() gets 6, 7, 8 and 9. The last tick lands on ownedWithIt
    // itself.
    double remaining = 1 - std::min(double(++tickCount) / totalTicks, 1.0);
    Count(ownedWithIt - remaining * DropSetting->DroppedValue);
    // From the first tick on the card's Animator is off, which leaves Flash() free to scale
    // ResourceInfo.
    if (Ref<Animator> animator = Get<Animator>()) animator->SetEnabled(false);
    Flash();
}

// A kind added here needs its case in Count() too: this one tells the final amount, the other how
// it is written. Tokins are read at the location that the drop names, which needn't be the current
// one.
double CrateCard::Owned() const {
    switch (DropSetting->LootDropType()) {
        case LootDropTypes::Gems:
            return gameState()->Gems();
        case LootDropTypes::Cash:
            return LocationState()->Cash();
        case LootDropTypes::Buds:
        case LootDropTypes::EventToMainTokins:
            return gameState()->GetTokinsAtLocation(DropSetting->LocationIdContext);
        case LootDropTypes::ConsumableBoost:
            return InventoryManager::CountItem(DropSetting->LootEntry()->ItemValue);
        case LootDropTypes::SkillPoints:
            return gameState()->SkillPoints;
        default:
            return 0;
    }
}

void CrateCard::Count(double owned) {
    auto say = [this](const char* sound, const std::string& text) {
        soundManager()->Play(sound);
        ResourceProgressValueLabel->SetText(text);
    };
    switch (DropSetting->LootDropType()) {
        case LootDropTypes::Gems:
        case LootDropTypes::SkillPoints:
            return say("Collect-Gems", Whole(owned));
        case LootDropTypes::Cash:
            return say("Cash-Collect", CoreExtensions::Readable(owned));
        case LootDropTypes::Buds:
        case LootDropTypes::EventToMainTokins:
            return say("Glass-Ping", Whole(owned));
        case LootDropTypes::ConsumableBoost:
            // Steps can be fractions, as with 25 boosts in ten ticks of 2.5 each, so the number is
            // rounded to a whole.
            return say("Glass-Ping", Replaced(Language::Lookup("inventory-left", "{0} left"), "{0}",
                                              Trimmed(CoreExtensions::Readable(std::round(owned)))));
        default:
            return;
    }
}

void CrateCard::Flash() {
    // Brings a punch that is still running to its end, so the new one doesn't start from a
    // half-scaled size.
    FinishTweens(tickTween);
    StartTween(PunchScale(*ResourceInfo, {0.02f, 0.1f}), 0.15f).Id(tickTween);
    ResourceProgressHighlight->SetEnabled(true);
    StartTween(object()).Wait(0.02f).Call([this] { ResourceProgressHighlight->SetEnabled(false); });
}
