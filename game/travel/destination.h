#pragma once

#include <set>

#include "engine/routine/routine.h"
#include "game/core/game_access.h"

class LocationSkin;
struct EventSetting;
struct LevelSettings;
struct Sprite;

// A location as it is known before the player stands in it, be it a shop, an event, or an id that the
// configuration has lost. Boot and travel both ask it whether he can go there. It never touches the saved
// game.
class Destination : GameAccess {
public:
    explicit Destination(std::string locationId) : id(std::move(locationId)) {}

    const std::string& Id() const { return id; }
    bool IsEvent() const;
    std::string Name() const;
    std::string CityIcon() const;
    // What the player gets for leaving it for good; empty when there is nothing.
    std::string EndCrateId() const;
    // What a signpost shows: the shop's city, or the event itself. The icon may be missing.
    std::string SignName() const;
    Ptr<const Sprite> SignIcon() const;

    // This version has such a place, though its balance may still have to come.
    bool IsKnown() const;
    // Waits until a balance that the device lacks has come, or failed to.
    Routine FetchBalance() const;
    // Its settings, its balance and its skin are there.
    bool IsReady() const;

    // Its pictures lie in the art folders that its scene and its machines draw from.
    void PreparePictures() const;
    // Gives back the memory of all others, but for those that every screen shows and these.
    void ReleaseOtherPictures(const std::vector<std::string>& stillShown) const;

private:
    Ptr<const LevelSettings> Settings() const;
    Ptr<const EventSetting> Event() const;
    Ref<LocationSkin> Skin() const;
    std::set<std::string> ArtFolders() const;

    std::string id;
};
