/*
 * Answers what can be learned of a location from its id: its names and icons, whether its balance
 * and skin are there, and which art it draws. FetchBalance reports no failure, so a caller has to
 * ask IsReady after waiting for it. ArtFolders serves both to prepare pictures and to spare them
 * when others are unloaded. Only the id is stored, and each call looks the rest up afresh.
 */
#include "game/travel/destination.h"

#include "engine/draw/atlases.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/memory.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/translated.h"
#include "game/events/event_manager.h"
#include "game/game.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"

namespace {

// Parts without a sprite are passed over, and the set keeps one entry for a folder that many
// sprites share.
void AddFoldersOf(Ref<Object> drawing, std::set<std::string>& folders) {
    if (!drawing) return;
    for (SpriteRenderer* part : drawing->AllBelow<SpriteRenderer>(true))
        if (part->sprite()) folders.emplace(atlases().FolderOf(*part->sprite()));
}

}  // namespace

bool Destination::IsEvent() const { return EventManager::IsEventId(id); }

Ptr<const LevelSettings> Destination::Settings() const {
    return gameSettingsManager()->FindLevelSettings(id);
}

Ptr<const EventSetting> Destination::Event() const {
    return IsEvent() ? gameSettingsManager()->FindEvent(id) : nullptr;
}

Ref<LocationSkin> Destination::Skin() const {
    Ref<LocationSkin> skin;
    locationSkinManager()->GetByLocationIdAsync(id, [&skin](Ref<LocationSkin> found) { skin = found; });
    return skin;
}

// An event's own name comes first, then the shop's. An id without settings is returned as it is.
std::string Destination::Name() const {
    if (auto event = Event()) return Translated(event->Name);
    return Settings() ? Translated(Settings()->Name) : id;
}

std::string Destination::CityIcon() const { return Settings() ? Settings()->CityIcon : ""; }

std::string Destination::EndCrateId() const { return Settings() ? Settings()->RewardLootBoxId : ""; }

std::string Destination::SignName() const {
    return !IsEvent() && Settings() ? Translated(Settings()->CityName) : Name();
}

Ptr<const Sprite> Destination::SignIcon() const {
    auto event = Event();
    return assetManager()->FindLargeSprite(event ? event->EventIcon()->Name : CityIcon());
}

Routine Destination::FetchBalance() const {
    if (auto event = Event()) {
        if (!event->BalanceSettings())
            co_await EventBalanceManager::Instance()->GetEventBalanceAsync(event->BalanceKey());
    } else if (auto shop = Settings(); shop && !shop->BalanceSettings()) {
        // This local lives in the routine's frame, so the name of the set lasts through the wait.
        std::string set(shop->BalanceKey().SetId());
        co_await LevelBalanceManager::Instance()->GetBalanceSetAsync(set);
    }
}

// Without a skin manager the settings alone decide; once there is one, the skin must be found too.
bool Destination::IsKnown() const { return Settings() && (!locationSkinManager() || Skin()); }

bool Destination::IsReady() const {
    // The balance is read through Settings() for events as well, so an event is ready only when
    // level settings exist under its id.
    auto balance = Settings() ? Settings()->BalanceSettings() : nullptr;
    return balance && balance->LevelBalance && Skin();
}

std::set<std::string> Destination::ArtFolders() const {
    std::set<std::string> folders;
    // The lines below reach into the skin and the balance without asking again, so this check has
    // to stay in front of them.
    if (!IsReady()) return folders;
    AddFoldersOf(Skin()->SceneArt.Find(), folders);
    for (const ProductStationSetting* station : Settings()->BalanceSettings()->ProductStations)
        if (auto product = gameSettingsManager()->FindLevelProductSettings(id, station->StationId))
            AddFoldersOf(assetManager()->FindPrefab(product->PrefabName), folders);
    return folders;
}

void Destination::PreparePictures() const {
    for (const std::string& folder : ArtFolders()) atlases().Prepare(folder);
}

void Destination::ReleaseOtherPictures(const std::vector<std::string>& stillShown) const {
    // A location that isn't ready adds no folders here; then only the common ones and the caller's
    // are kept.
    std::set<std::string> needed = ArtFolders();
    needed.insert(std::begin(CommonArtFolders), std::end(CommonArtFolders));
    needed.insert(stillShown.begin(), stillShown.end());
    for (const std::string& folder : atlases().Folders())
        if (!needed.contains(folder)) atlases().Unload(folder);
    GiveFreeMemoryBack();
}
