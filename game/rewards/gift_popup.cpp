/*
 * Shows gifts as tiles and sees to it that they are paid. Owe stores the payment and saves a note;
 * hiding the popup runs the payment and removes the note. If a note is found at the start,
 * RemindOfDebt waits for a free screen and lets the derived popup show it again.
 */
#include "game/rewards/gift_popup.h"

#include "engine/draw/image.h"
#include "engine/ui/size_fitter.h"
#include "game/account/popup_cloud_save.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/ui/hud/announcements.h"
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
    Label->SetText(look.Text);
}

void GiftList::Show(std::vector<GiftLook> shown) {
    looks = std::move(shown);
    bool scrolls = looks.size() > tilesInSight;
    Get<SizeFitter>()->Width = scrolls;
    // Up to four tiles the row is as wide as its parent; from the fifth on the width is left to
    // the size fitter.
    if (!scrolls) object().rect().SetSizeAlong(Axis::X, object().Parent()->rect().Size().x);
    Refresh();
}

bool GiftPopup::IsOwing() const { return gameState() && !gameState()->GetPlayerMetaData(NoteKey()).empty(); }

void GiftPopup::HandOver(GameState& left, GameState& entered) {
    for (auto key : {GiftNoteKey, CouponNoteKey})
        if (std::string note = left.GetPlayerMetaData(key); !note.empty()) {
            entered.AddPlayerMetaData(key, note);
            left.RemovePlayerMetaData(key);
        }
}

void GiftPopup::KeepNote(const std::string& note) {
    gameState()->AddPlayerMetaData(NoteKey(), note);
    GameStateSaveManager::Instance()->Save();
}

void GiftPopup::Owe(const std::string& note, std::function<void()> pay) {
    payment = std::move(pay);
    KeepNote(note);
}

void GiftPopup::OweToChosenGame(const std::string& note) {
    // Hidden before the note is kept, because hiding with a payment pending would remove the note
    // under the same key.
    if (IsVisible()) Hide();
    KeepNote(note);
    StartRoutine(RemindOfDebt());
}

void GiftPopup::OnHide() {
    // The payment is taken out before it runs, so hiding again meanwhile finds nothing to pay. The
    // note goes after it.
    if (auto pay = std::exchange(payment, nullptr)) {
        pay();
        gameState()->RemovePlayerMetaData(NoteKey());
        GameStateSaveManager::Instance()->Save();
    }
}

void GiftPopup::Start() {
    if (IsOwing()) StartRoutine(RemindOfDebt());
}

// A note that can't be shown any more must not hold up the gifts behind it.
Routine GiftPopup::RemindOfDebt() {
    co_await Until(
        [] { return gameScene() && Announcements::IsScreenFree() && !PopupCloudSave::IsChoiceOpen(); });
    // Asked again, since the debt may have been settled or handed to another game during the wait.
    if (!IsOwing()) co_return;
    std::string note = gameState()->GetPlayerMetaData(NoteKey());
    // ShowAgain writes the note anew through Owe if it can still be read.
    gameState()->RemovePlayerMetaData(NoteKey());
    ShowAgain(note);
}

void GiftPopup::OnPause() {
    if (world().Paused()) PayAndSave();
}

void GiftPopup::PayAndSave() {
    if (!payment) return;
    // Hiding is what pays, so it must come before the save.
    Hide();
    GameStateSaveManager::Instance()->SaveToDisk();
}
