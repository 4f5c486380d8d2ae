/*
 * Looks up sprites and prefabs by name through one AssetManager, including the fallback for
 * unknown or empty sprite names and the lookup that asks for a component.
 */
#include "game/core/asset_manager.h"
#include "tests/engine/world_test.h"

TEST_F(WorldTest, AssetsAreFoundByName) {
    RegisterComponents<AssetManager>();
    // Read only when layouts() has no such template yet, so an existing Badge is kept.
    if (!layouts().Template("Badge"))
        layouts().ReadText("badge.xml",
                           R"(<templates><object name="Badge"><AssetManager/></object></templates>)");
    AssetManager& assets = Make("assets").Add<AssetManager>();
    auto white = assets.FindSprite("white");
    ASSERT_TRUE(white);
    EXPECT_EQ(assets.FindSprite("no such sprite", white), white);
    EXPECT_EQ(assets.FindSprite("", white), white);
    EXPECT_FALSE(assets.FindSprite("no such sprite"));
    EXPECT_EQ(assets.LateBindSprite(Sprite{"white"}), white);

    EXPECT_EQ(assets.FindPrefab("Badge")->Name(), "Badge");
    // Succeeds because the template carries an AssetManager.
    EXPECT_TRUE(assets.FindPrefab<AssetManager>("Badge"));
    EXPECT_FALSE(assets.FindPrefab("no such template"));
}
