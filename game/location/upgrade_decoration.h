#pragma once

#include "game/core/base_component.h"

class SpriteRenderer;
class TransformToggle;
class UpgradeDeliveryCrate;
struct Sprite;

// Something beautiful that comes with location upgrades: first in a crate, then ever finer.
class UpgradeDecoration : public BaseComponent {
public:
    static void Layout(Describe<UpgradeDecoration> d);

    std::string Key;                                         // by which the upgrades name it
    Ref<SpriteRenderer> CurrentImage;                        // where it shows
    std::vector<Ref<SpriteRenderer>> MultipleCurrentImages;  // or several places at once
    std::vector<const Sprite*> DecorationImages;             // by level
    Ref<Object> DecorationRoot, ImageRoot, BoxRoot;
    Ref<TransformToggle> UpgradeToggle;  // "Normal", or "Upgrade" while a finer one waits for a tap
    bool StartUnlocked = false;
    Ref<UpgradeDeliveryCrate> DeliveryCrate;

    int CurrentLevel() const;
    const Sprite* GetDecorationForLevel(int level) const;
    // Shows it as it is at its level.
    void Refresh();
    // It arrives in a crate.
    void Activate();
    // A finer one is there.
    void ShowUpgrade();
    void UpgradeClicked();
    void ShowAnim();

    void Wake();

private:
    std::vector<Ref<SpriteRenderer>> Images() const;

    bool isCrateAnimating = false;
};
