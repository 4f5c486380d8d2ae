#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"

class Image;
class UILabel;
struct EventRewardDrop;

// One reward of an event on its tile: what it is and how much. Cards lie on the colour of their rarity.
class EventRewardTile : public BaseComponent {
public:
    static void Layout(Describe<EventRewardTile> d);

    Ref<Image> Ground, Icon;
    Ref<UILabel> Qty;
    Ref<Object> Tick;
    const Sprite* PlainGround = nullptr;  // for all but cards
    bool HidesSingleQuantity = false;

    // The ground of a reward wherever it shows.
    static Ptr<const Sprite> GroundOf(const EventRewardDrop& reward, Ptr<const Sprite> plain);
    void Init(const EventRewardDrop& reward);
    // The same for a reward that a goal may lack: the tile is there only if the reward is.
    void ShowIfPresent(const std::optional<EventRewardDrop>& reward);
    // What is won has a tick; what isn't yet, a paler ground.
    void ShowAsWon(bool isWon);
};
