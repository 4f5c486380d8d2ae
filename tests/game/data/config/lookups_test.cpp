#include "game/data/config/time_skip_cost_setting.h"
#include "tests/game/data/config/config_test.h"

class LookupsTest : public ConfigTest {};

TEST_F(LookupsTest, WaitsArePricedByTheirBand) {
    Configure(R"("timeSkipCosts":[{"k":"a","miS":0,"maS":60},{"k":"b","miS":60,"maS":3600}])");
    auto band = [&](double seconds) { return settings.FindTimeSkipCostBySeconds(seconds)->Key; };
    EXPECT_EQ(band(0), "a");
    EXPECT_EQ(band(60), "a");
    EXPECT_EQ(band(61), "b");
    EXPECT_EQ(band(1e6), "b");
}
