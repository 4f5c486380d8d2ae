/*
 * Drives two object pools through pulling and returning copies of one small template. PoolManager
 * numbers its copies and is tested for growing, recycling, double returns and copies destroyed
 * elsewhere. PrefabPooler is tested for adopting the children of its container and for making
 * copies in batches.
 */
#include "game/core/pool_manager.h"
#include "game/core/prefab_pooler.h"
#include "tests/engine/world_test.h"

class PoolTest : public WorldTest {
protected:
    PoolTest() {
        RegisterComponents<PoolManager, PrefabPooler>();
        if (!layouts().Template("Tip"))
            layouts().ReadText("tip.xml", R"(<templates><object name="Tip"/></templates>)");
        pool = &Make("pool").Add<PoolManager>();
        // Turns the template's name into the prefab reference that the pool copies from.
        ReadText("Tip", pool->Preset);
    }
    Ref<PoolManager> pool;
};

TEST_F(PoolTest, GrowsByOneWhenAllAreInUse) {
    pool->PoolSize = 3;
    Frames(1);
    for (const char* name : {"Tip1", "Tip2", "Tip3", "Tip4"}) EXPECT_EQ(pool->Pull()->Name(), name);
    EXPECT_EQ(pool->PoolSize, 4);
}

TEST_F(PoolTest, TakesBackTheOldestOrGivesNothing) {
    pool->PoolSize = 2;
    pool->ExtendPool = false;
    Ref<Object> first = pool->Pull(), second = pool->Pull();
    // With neither growing nor recycling allowed, an exhausted pool gives null.
    EXPECT_FALSE(pool->Pull());
    pool->RecyclePool = true;
    // Recycling goes by age: the copy handed out first is taken back first.
    EXPECT_EQ(pool->Pull(), first);
    EXPECT_EQ(pool->Pull(), second);

    first->SetParent(Make("elsewhere"));
    pool->Put(*first);
    // Returning the same copy twice must list it as free only once; otherwise the next two pulls
    // would both give it out.
    pool->Put(*first);
    EXPECT_EQ(first->Parent(), &pool->object());
    EXPECT_FALSE(first->Active());
    EXPECT_EQ(pool->Pull(), first);
    EXPECT_TRUE(first->Active());
    EXPECT_EQ(pool->Pull(), second);  // the second return was none
}

TEST_F(PoolTest, ACopyThatDiedWithItsParentIsNotHandedOut) {
    pool->PoolSize = 2;
    // The returned copy now stays under the table and is destroyed along with it.
    pool->ResetParentOnDeactivate = false;
    Ref<Object> copy = pool->Pull();
    Object& table = Make("table");
    copy->SetParent(table);
    pool->Put(*copy);
    table.DestroyNow();
    EXPECT_EQ(pool->Pull()->Name(), "Tip2");
    // Of the two copies Tip1 is dead and Tip2 is in use, so a new one is made under the next
    // number.
    EXPECT_EQ(pool->Pull()->Name(), "Tip3");
}

TEST_F(PoolTest, FreeCopiesThatStayActiveWaitOffScreen) {
    pool->PoolSize = 1;
    pool->DeactivateWhenNotInUse = false;
    Ref<Object> copy = pool->Pull();
    pool->Put(*copy);
    EXPECT_TRUE(copy->Active());
    EXPECT_EQ(copy->Position(), (Vec3{-10000, -10000, 0}));
}

TEST_F(PoolTest, ThePlainPoolMakesAsManyAsToldAtOnce) {
    Object& container = Make("container");
    Ref<Object> old = &container.AddChild("old");
    PrefabPooler& pooler = container.Add<PrefabPooler>();
    ReadText("Tip", pooler.Prefab);
    pooler.PooledContainer = &container;
    pooler.IncrementAmount = 2;
    pooler.Initialize();
    Object& table = Make("table");
    // The child that was already in the container is used before any copy is made.
    EXPECT_EQ(pooler.Pull(table), old);
    EXPECT_EQ(pooler.Pull(table)->Name(), "Tip");
    // The empty container was filled with two copies, of which one has just left.
    EXPECT_EQ(container.ChildCount(), 1);
    pooler.Put(*old);
    EXPECT_EQ(container.ChildCount(), 2);
}
