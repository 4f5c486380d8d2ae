#pragma once

#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class Image;
class UILabel;

// The most that a gift or a coupon can hold: how much of one thing, cards of one kind, and things. More is a
// mistake of whoever sent it, and would stop the game.
struct GiftLimits {
    static constexpr int Pieces = 100'000, Cards = 100, Things = 100;
};

// One reward of a gift or a coupon, as its tile shows it.
struct GiftLook {
    Ptr<const Sprite> Icon, Ground;
    std::string Text;
};

// That tile.
class GiftTile : public BaseComponent {
public:
    static void Layout(Describe<GiftTile> d);

    void Init(const GiftLook& look);

private:
    Ref<Image> Ground, Icon;
    Ref<UILabel> Label;
};

// The tiles in a row: a few stand in its middle, more of them scroll.
class GiftList : public GameList<GiftTile, GiftLook> {
public:
    void Show(std::vector<GiftLook> shown);

    std::vector<GiftLook> GetDataItems() override { return looks; }

private:
    std::vector<GiftLook> looks;
};

// A popup with something that can't be had a second time. So that is paid however the popup ends: by
// "Collect", by any other way of closing it, or because the app is put away or ends. Until then the saved
// game has a note of it, from which it is shown again after the app was killed.
class GiftPopup : public PopupBase {
public:
    // Something is still to be paid; the next must wait for that.
    bool IsOwing() const;
    // What is owed goes with a player who changes to another saved game.
    static void HandOver(GameState& left, GameState& entered);

    void OnHide() override;
    void Start();
    void OnPause();
    void OnQuit() { PayAndSave(); }

protected:
    // Where notes stand in the player's metadata.
    static constexpr const char *GiftNoteKey = "unpaid_gift", *CouponNoteKey = "unpaid_coupon";

    // The payment is made once, when the popup ends.
    void Owe(const std::string& note, std::function<void()> pay);
    // While the player chooses the game that he goes on with: shown and paid in that one.
    void OweToChosenGame(const std::string& note);
    virtual std::string_view NoteKey() const = 0;
    virtual void ShowAgain(const std::string& note) = 0;

private:
    void KeepNote(const std::string& note);
    Routine RemindOfDebt();
    void PayAndSave();

    std::function<void()> payment;
};
