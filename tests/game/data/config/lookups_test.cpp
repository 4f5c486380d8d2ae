#include "game/core/json_helper.h"
#include "game/data/config/game_config_data.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/time_skip_cost_setting.h"
#include "tests/engine/world_test.h"

class LookupsTest : public WorldTest {
protected:
    LookupsTest() : settings(Make("Settings").Add<GameSettingsManager>()) {}

    void Configure(std::string_view tables) {
        auto data = JsonHelper::Deserialize<GameConfigData>("{\"Settings\":" + std::string(tables) + "}");
        GameConfigData::MakeCurrent(std::move(*data));
    }

    GameSettingsManager& settings;
};

TEST_F(LookupsTest, WaitsArePricedByTheirBand) {
    Configure(R"({"timeSkipCosts":[{"k":"a","miS":0,"maS":60},{"k":"b","miS":60,"maS":3600}]})");
    auto band = [&](double seconds) { return settings.FindTimeSkipCostBySeconds(seconds)->Key; };
    EXPECT_EQ(band(0), "a");
    EXPECT_EQ(band(60), "a");
    EXPECT_EQ(band(61), "b");
    EXPECT_EQ(band(1e6), "b");
}
