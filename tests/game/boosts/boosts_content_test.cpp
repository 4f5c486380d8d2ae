#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInBoostsIsKnown) { ExpectSpritesExist({"consumableBoosts.i", "adOffers.ico"}); }
