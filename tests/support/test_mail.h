#pragma once

#include <string>

// What those who run the game do at its local backend.
class TestMail {
public:
    // Leaves a link with this query in the player's letter box.
    static void Send(const std::string& query);
    // What lies there, as JSON; empty when it is.
    static std::string LetterBox();
    static void FillLetterBox(const std::string& json);
    // Makes it the one coupon that there is.
    static void IssueCoupon(const std::string& code, const std::string& rewardsJson);
};
