/*
 * Checks that improvement levels name existing improvements and their icons exist.
 */
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInImprovementsIsKnown) {
    ExpectRowsExist({
        {"improvementLevels.key", "improvements.key"},
    });
    ExpectSpritesExist({"improvements.ico"});
}
