#include "game/store/iap_manager.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/iap_info_setting.h"

std::string IAPManager::LocalizedPriceFor(std::string_view productId, double defaultPriceUSD) {
    if (defaultPriceUSD <= 0.01) {
        if (auto product = gameSettingsManager()->FindIAPSetting(productId))
            defaultPriceUSD = product->PriceUSD();
    }
    return PriceInDollars(defaultPriceUSD);
}

std::string IAPManager::PriceInDollars(double price) {
    int64_t cents = std::llround(price * 100);
    std::string text = std::to_string(cents / 100);
    for (int at = int(text.size()) - 3; at > 0; at -= 3) text.insert(at, ",");
    return "$" + text + "." + std::to_string(cents / 10 % 10) + std::to_string(cents % 10);
}
