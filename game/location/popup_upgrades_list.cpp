#include "game/location/popup_upgrades_list.h"

#include "engine/draw/alpha_group.h"
#include "engine/motion/tween.h"
#include "engine/ui/line_group.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

namespace {

constexpr size_t mostRows = 25;
constexpr float closingTime = 0.05f;  // seconds

}  // namespace

std::vector<Ptr<UpgradeState>> PopupUpgradesList::GetDataItems() {
    std::vector<Ptr<UpgradeState>> upgrades;
    auto location = gameState()->CurrentLocationState();
    for (const UpgradesSetting* row : gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades) {
        if (upgrades.size() == mostRows) break;
        auto upgrade = location->FindOrCreateUpgradeState(row->Key);
        if (!upgrade->Unlocked) upgrades.push_back(upgrade);
    }
    return upgrades;
}

void PopupUpgradesList::CloseUp(Object& boughtRow, std::function<void()> then) {
    float height = boughtRow.rect().Size().y, spacing = Get<VerticalGroup>()->Spacing();
    auto shrinkTo = [row = Ref<Object>(&boughtRow), height, spacing](float part) {
        if (!row) return;
        row->rect().SetSizeAlong(Axis::Y, part * (height + spacing) - spacing);
        row->Get<AlphaGroup>()->Alpha = std::pow(part, 5.f);  // gone before its texts run together
    };
    Get<AlphaGroup>()->Interactable = false;
    StartTween(ValueTo(object(), 1, 0, shrinkTo), closingTime, EaseType::OutCubic)
        .OnEnd([this, shrinkTo, then = std::move(then)] {
            shrinkTo(1);
            Get<AlphaGroup>()->Interactable = true;
            then();
        });
}
