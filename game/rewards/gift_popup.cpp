#include "game/rewards/gift_popup.h"

#include "engine/ui/size_fitter.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/ui/ui_label.h"

namespace {

constexpr size_t tilesInSight = 4;

}  // namespace

void GiftTile::Layout(Describe<GiftTile> d) {
    d.Field("Ground", &GiftTile::Ground).Field("Icon", &GiftTile::Icon).Field("Label", &GiftTile::Label);
}

void GiftTile::Init(const GiftLook& look) {
    Ground->SetSprite(look.Ground);
    Icon->SetSprite(look.Icon);
    Icon->SetColor(look.IconColor);
    Label->SetText(look.Text);
}

void GiftList::Show(std::vector<GiftLook> shown) {
    looks = std::move(shown);
    bool scrolls = looks.size() > tilesInSight;
    Get<SizeFitter>()->Width = scrolls;
    if (!scrolls) object().rect().SetSizeAlong(Axis::X, object().Parent()->rect().Size().x);
    Refresh();
}

void GiftPopup::OnHide() {
    if (auto pay = std::exchange(Payment, nullptr)) {
        pay();
        GameStateSaveManager::Instance()->Save();
    }
}

void GiftPopup::OnPause() {
    if (world().Paused()) PayAndSave();
}

void GiftPopup::PayAndSave() {
    if (!Payment) return;
    Hide();
    GameStateSaveManager::Instance()->SaveToDisk();
}
