/*
 * Picks the picture of a location decoration from the number of its unlocked upgrades and handles
 * its two arrivals. The first comes through Activate, which puts a crate in place and shows the
 * picture only when that crate is tapped. Later ones come through ShowUpgrade, which puts up the
 * arrow, and UpgradeClicked, which swaps in the finer picture. Both ways end in Refresh and
 * ShowAnim, and no level is stored here: it is counted anew from the saved upgrade states.
 */
#include "game/location/upgrade_decoration.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/location/draggable_camera.h"
#include "game/location/effects/appear.h"
#include "game/location/game_scene.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/ui/transform_toggle.h"

void UpgradeDecoration::Layout(Describe<UpgradeDecoration> d) {
    d.Field("Key", &UpgradeDecoration::Key)
        .Field("CurrentImage", &UpgradeDecoration::CurrentImage)
        .Field("MultipleCurrentImages", &UpgradeDecoration::MultipleCurrentImages)
        .Field("DecorationImages", &UpgradeDecoration::DecorationImages)
        .Field("DecorationRoot", &UpgradeDecoration::DecorationRoot)
        .Field("ImageRoot", &UpgradeDecoration::ImageRoot)
        .Field("BoxRoot", &UpgradeDecoration::BoxRoot)
        .Field("UpgradeToggle", &UpgradeDecoration::UpgradeToggle)
        .Field("StartUnlocked", &UpgradeDecoration::StartUnlocked)
        .Field("DeliveryCrate", &UpgradeDecoration::DeliveryCrate)
        .Action("UpgradeClicked", &UpgradeDecoration::UpgradeClicked);
}

// CurrentImage counts only while MultipleCurrentImages is empty; otherwise the list replaces it
// and doesn't add to it.
std::vector<Ref<SpriteRenderer>> UpgradeDecoration::Images() const {
    return MultipleCurrentImages.empty() ? std::vector{CurrentImage} : MultipleCurrentImages;
}

// Hidden from the start; the images stay so until Refresh turns them on.
void UpgradeDecoration::Wake() {
    for (auto& image : Images()) image->object().SetActive(false);
    UpgradeToggle->Show("Normal");
}

// One for StartUnlocked plus one for each unlocked upgrade that names this Key: unlocked from the
// start with two upgrades bought gives 3.
int UpgradeDecoration::CurrentLevel() const {
    auto& upgrades = gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades;
    return int(StartUnlocked) + int(std::ranges::count_if(upgrades, [this](auto& upgrade) {
               // Without the check for empty, a decoration with no Key would match the upgrades
               // that name no decoration.
               return !upgrade->DecorationKey.empty() && upgrade->DecorationKey == Key &&
                      LocationState()->FindOrCreateUpgradeState(upgrade->Key)->Unlocked;
           }));
}

// Levels count from 1, the list from 0. With three images, level 0 gives the first and level 5 the
// third. The list must hold at least one image.
const Sprite* UpgradeDecoration::GetDecorationForLevel(int level) const {
    return DecorationImages[size_t(std::clamp(level, 1, int(DecorationImages.size())) - 1)];
}

void UpgradeDecoration::Refresh() {
    for (auto& image : Images()) {
        image->object().SetActive(true);
        image->SetSprite(GetDecorationForLevel(CurrentLevel()));
    }
}

void UpgradeDecoration::Activate() {
    // Keeps the arrow of ShowUpgrade away until the crate has been tapped.
    isCrateAnimating = true;
    UpgradeToggle->Show("Normal");
    DecorationRoot->SetActive(true);
    UpgradeDeliveryCrate& crate = Copy(*DeliveryCrate, *BoxRoot);
    crate.object().SetActive(true);
    crate.TappedCallback = [this](UpgradeDeliveryCrate& tapped) {
        tapped.object().Destroy();
        ImageRoot->SetActive(true);
        // The level is read at the tap, so upgrades unlocked while the crate stood there show at
        // once.
        Refresh();
        ShowAnim();
        isCrateAnimating = false;
    };
}

void UpgradeDecoration::ShowUpgrade() {
    if (!isCrateAnimating) UpgradeToggle->Show("Upgrade");
}

// The arrow may have been tapped far from here.
void UpgradeDecoration::UpgradeClicked() {
    UpgradeToggle->Show("Normal");
    Refresh();
    // Several images share one level, and the view goes to the first of them.
    if (auto view = gameScene()->camera->Get<DraggableCamera>()) view->Reveal(Images()[0]->WorldBox());
    ShowAnim();
}

void UpgradeDecoration::ShowAnim() { Appear(object()); }
