/*
 * Asks the device for the player's language, which it takes from the locale variables of the
 * environment, and checks which addresses it hands on to be opened.
 */
#include "tests/services/test_services.h"

#include <gtest/gtest.h>

#include <cstdlib>

TEST(Device, NamesThePlayersLanguage) {
    TestServices own;
    // Both variables outrank LANG, so one left over from the machine's own settings would decide
    // the answers in the loop.
    for (auto variable : {"LC_ALL", "LC_MESSAGES"}) unsetenv(variable);
    for (auto [locale, name] : {std::pair("fr_CA.UTF-8", "French"),
                                {"de@euro", "German"},
                                {"pt", "Portuguese"},
                                {"C.UTF-8", "English"},
                                {"", "English"},
                                {"eskimo", "English"}}) {
        setenv("LANG", locale, true);
        EXPECT_EQ(own.device.Language(), name) << locale;
    }
    setenv("LC_MESSAGES", "it_IT", true);
    EXPECT_EQ(own.device.Language(), "Italian");
    unsetenv("LC_MESSAGES");
}

TEST(Device, OpensNothingButWebAddresses) {
    TestServices own;
    std::vector<std::string> opened;
    own.device.OpenUrlsWith([&](auto& url) {
        opened.push_back(url);
        return true;
    });
    for (auto url : {"file:///etc/passwd", "--help", "javascript:alert(1)", "", " https://a.example"})
        EXPECT_FALSE(own.device.OpenUrl(url)) << url;
    EXPECT_TRUE(own.device.OpenUrl("HTTPS://a.example/?q=$(date) ;x"));
    // The list holds this one address, unchanged to the last character, so none of the refused
    // ones reached the callback.
    EXPECT_EQ(opened, std::vector<std::string>{"HTTPS://a.example/?q=$(date) ;x"});
}
