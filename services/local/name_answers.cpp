// What a player tells of himself: the name that he goes by, and his e-mail address.
#include <algorithm>
#include <cctype>
#include <optional>

#include "services/local/known_player.h"

namespace {

// Nothing for a text with other signs than Latin letters, with or without accents, digits, _ and -.
std::optional<int> CountLetters(std::string_view name) {
    int count = 0;
    for (size_t i = 0; i < name.size(); ++i, ++count) {
        unsigned char first = name[i];
        if (std::isalnum(first) || first == '_' || first == '-') continue;
        if (first >> 5 != 0b110 || ++i == name.size() || (name[i] & 0xc0) != 0x80) return {};
        char32_t sign = (first & 0x1f) << 6 | (name[i] & 0x3f);
        if (sign < U'À' || sign > U'ž' || sign == U'×' || sign == U'÷') return {};
    }
    return count;
}

// Games know these refusals by their wording, also the one for a name that is too long.
DynamicValue::Object SetName(const Question& question) {
    std::string name = question.Field("name");
    auto letters = CountLetters(name);
    if (!letters) return {{"error", "Name can only contain letters, numbers, and _ or -"}};
    if (*letters < 3) return {{"error", "Name must be 3 or more letters"}};
    if (*letters > 20) return {{"error", "Name must be 20 or more letters"}};

    KnownPlayer player = KnownPlayer::Asking(question);
    if (auto owner = KnownPlayer::With(question.records, "name", name); owner && owner->Id() != player.Id())
        return {{"error", "Name '" + name + "' already in use"}};
    question.Player()["name"] = name;
    for (KnownPlayer& one : player.Friends()) one.NotifyOfFriends();
    return {{"success", true}};
}

bool IsAddress(std::string_view text) {
    size_t at = text.find('@'), point = text.rfind('.');
    bool hasBlank = std::ranges::any_of(text, [](unsigned char c) { return c <= ' '; });
    return std::ranges::count(text, '@') == 1 && at > 0 && point != text.npos && point > at + 1 &&
           point + 1 < text.size() && text.size() <= 254 && !hasBlank;
}

DynamicValue::Object Subscribe(const Question& question) {
    if (!IsAddress(question.Field("email"))) return {{"error", "Invalid Email address. Please try again!"}};
    question.Player()["email"] = question.Field("email");
    return {{"success", true}};
}

}  // namespace

Answers NameAnswers() { return {{"players/nickname/set", SetName}, {"players/email/subscribe", Subscribe}}; }
