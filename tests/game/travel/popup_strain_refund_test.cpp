/*
 * Checks the one-time gem refund for strains owned by an old game. The fixture puts a hat and two
 * strains among the equipment, and one strain in the plain inventory too; the flag in the game
 * state decides whether the popup comes.
 */
#include "game/travel/popup_strain_refund.h"

#include "game/data/state/inventory_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "tests/game/ui/screen_test.h"

namespace {

class PopupStrainRefundTest : public ScreenTest {
protected:
    PopupStrainRefundTest() {
        Configure(R"(,"equipment":[{"k":"hat","t":0},{"k":"mint","t":3},{"k":"haze","t":3}])");
        Open("Popups");
        EquipmentInventoryManager::AddItem("hat", RarityLevels::Epic, 1);
        EquipmentInventoryManager::AddItem("mint", RarityLevels::Common, 1);
        EquipmentInventoryManager::AddItem("haze", RarityLevels::Rare, 1);
        InventoryManager::AddItem("mint", 1);
    }
    PopupStrainRefund& popup() { return *PopupStrainRefund::Instance(); }
};

}  // namespace

TEST_F(PopupStrainRefundTest, AnOldGameGetsGemsForItsStrainsOnceAndKeepsTheCards) {
    gameState()->HasBeenRefundedStrains = false;
    int gems = gameState()->Gems();
    // The popup must still be hidden after four seconds and be there after six.
    Play(4);
    EXPECT_FALSE(popup().IsVisible());
    Play(2);
    ASSERT_TRUE(popup().IsVisible());
    EXPECT_EQ(TextAt("Popups/Strain Refund Popup/Content/Frame/Body/Gems"), "+70");
    Tap("Popups/Strain Refund Popup/Content/Frame/Body/Answers/Collect");
    // A second collect behind the closed popup must not make 70 gems 140.
    popup().CollectClicked();
    EXPECT_EQ(gameState()->Gems(), gems + 70);
    EXPECT_TRUE(gameState()->HasBeenRefundedStrains);
    EXPECT_EQ(EquipmentInventoryManager::GetInventory().size(), 3u);
    EXPECT_FALSE(InventoryManager::HasItem("mint", 1));
}

TEST_F(PopupStrainRefundTest, ANewGameGetsNothing) {
    // As long as the old game needed, 4 + 2 seconds.
    Play(6);
    EXPECT_FALSE(popup().IsVisible());
}
