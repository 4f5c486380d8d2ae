/*
 * Plays the popups in which a player chooses a name or leaves an email address, against a local
 * backend that can be made slow or failing. Choose opens the name popup and enters a name, and
 * OwnGems sets an exact balance so that each price shows. The tests look for one order throughout:
 * the backend must accept first, and only then do the name, the gems or the address change.
 */
#include "game/account/popup_choose_name.h"
#include "game/account/popup_email.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "services/local/backend_records.h"
#include "tests/game/account/account_test.h"

namespace {

class NameTest : public AccountTest {
protected:
    NameTest() { Boot(); }

    static void Choose(std::string_view name) {
        PopupChooseName::Instance()->ShowNamePopup();
        Enter(name);
    }

    static int Price() { return gameSettingsManager()->Defaults().NameResetCost; }
    // Takes away all gems first, because AddGems adds to what is there.
    static void OwnGems(int gems) {
        gameState()->DeductGems(gameState()->Gems());
        gameState()->AddGems(gems, false);
    }
};

TEST_F(NameTest, TheBackendJudgesAName) {
    // Lengths count letters, not bytes: "Jü" has two letters in three bytes and is too short.
    const std::pair<const char*, const char*> refused[] = {
        {"Jü", "Name must be 3 or more letters"},
        {"Twenty-one-letters-ok", "Name must be at most 20 letters"},
        {"<b>Bold", "Name can only contain letters, numbers, and _ or -"}};
    for (auto [name, message] : refused) {
        Choose(name);
        EXPECT_EQ(Overlay(), message);
    }
    // Exactly 20 letters, the most allowed, though they take 22 bytes in UTF-8.
    Choose("Jürgen_von_Übelacker");
    EXPECT_EQ(gameState()->PlayerName, "Jürgen_von_Übelacker");
}

TEST_F(NameTest, TheFirstChosenIsFreeAndTheSecondCostsItsGemsOnce) {
    // Enough for two changes, so a price taken twice would show instead of failing for lack of
    // gems.
    OwnGems(2 * Price() + 20);
    // A name given this way does not use up the player's free choice.
    PopupChooseName::CreatePlayerName("Grower 1234", true);
    Choose("Rosie");
    EXPECT_EQ(gameState()->Gems(), 2 * Price() + 20);

    // During the three seconds of waiting the name is sent again, the popup closed and the same
    // name chosen anew. All this must cost one price: 2 * Price() + 20 becomes Price() + 20.
    outside.localBackend->Behave({.delay = 3});
    Choose("Daisy");
    Enter("");
    popupController()->HideAll();
    Choose("Daisy");
    Play(8);
    EXPECT_EQ(gameState()->PlayerName, "Daisy");
    EXPECT_EQ(gameState()->Gems(), Price() + 20);
    EXPECT_TRUE(Shows("Friends"));
}

TEST_F(NameTest, WithTooFewGemsNothingIsAskedOrTaken) {
    // Uses up the free choice, so that the next name has its price.
    Choose("Rosie");
    OwnGems(Price() - 1);
    Choose("Daisy");
    EXPECT_EQ(Overlay(), Language::Lookup("name-not-enough-gems", ""));
    EXPECT_EQ(gameState()->Gems(), Price() - 1);
    DataFiles backend(outside.BackendFolder());
    // Looks into the backend's own record, which would hold "Daisy" if the request had gone out.
    EXPECT_EQ(BackendRecords(backend).Player(gameState()->PlayerID())["name"].Text(), "Rosie");
}

TEST_F(NameTest, AFailingBackendCostsNothingAndLeavesTheButtons) {
    Choose("Rosie");
    OwnGems(2 * Price());
    for (auto& failure : Failures()) {
        outside.localBackend->Behave(failure);
        Choose("Daisy");
        // The button must come back within 40 seconds, or the player could not try again.
        WaitUntil([] { return IsActive(Body("Name") + "State/Reset"); }, 40);
        EXPECT_EQ(Overlay(), "There was a problem saving, please try again");
        popupController()->HideAll();

        PopupEmail::Instance()->ShowEmail();
        Enter("rosie@example.org");
        WaitUntil([] { return IsActive(Body("Email") + "State/SignUp"); }, 40);
        popupController()->HideAll();
    }
    EXPECT_EQ(gameState()->Gems(), 2 * Price());
    EXPECT_EQ(gameState()->PlayerName, "Rosie");
    EXPECT_EQ(gameState()->PlayerEmail, "");
}

TEST_F(NameTest, AnAddressIsKeptOnceTheBackendHasTakenIt) {
    PopupEmail::Instance()->ShowEmail();
    Enter("");
    EXPECT_EQ(Overlay(), "Please enter your email address.");
    Tap(Body("Email") + "Input");
    Enter("rosie@example");
    EXPECT_EQ(Overlay(), Language::Lookup("email-invalid", ""));
    Tap(Body("Email") + "Input");
    // The refused text stays in the field and typing goes on behind it, so this completes the
    // address.
    Enter(".org");
    EXPECT_EQ(gameState()->PlayerEmail, "rosie@example.org");
    Tap(Body("Email") + "State/Success");
}

}  // namespace
