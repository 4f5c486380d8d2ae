/*
 * Turns the words of a command line into an Order. A word that starts with -- is an option and
 * takes the next word as its value; other words are names, counted at the end because the number
 * allowed depends on --sheets. Options that fill lists can be repeated and keep their order, while
 * a repeated single value replaces the earlier one. A missing value, an unknown option or a wrong
 * number of names throws std::runtime_error; std::stod and std::stoi throw their own kinds.
 */
#include "tools/show/order.h"

#include <cstdio>
#include <stdexcept>

Setting ReadSetting(const std::string& text) {
    // The first = splits, so a=b=c gives the path a and the value b=c.
    auto equals = text.find('=');
    if (equals == text.npos) throw std::runtime_error("needs PATH=VALUE: " + text);
    return {text.substr(0, equals), text.substr(equals + 1)};
}

Order ReadOrder(const std::vector<std::string>& words) {
    Order order;
    std::vector<std::string> names;
    for (size_t i = 0; i < words.size(); ++i) {
        if (!words[i].starts_with("--")) {
            names.push_back(words[i]);
            continue;
        }
        if (i + 1 == words.size()) throw std::runtime_error(words[i] + " needs a value");
        // Moves i on to the value, which may therefore start with -- itself.
        const std::string &option = words[i], &value = words[++i];
        if (option == "--size") {
            if (std::sscanf(value.c_str(), "%dx%d", &order.Width, &order.Height) != 2)
                throw std::runtime_error("--size needs WIDTHxHEIGHT");
        } else if (option == "--time") {
            order.Time = std::stod(value);
        } else if (option == "--state") {
            order.States.push_back(ReadSetting(value));
        } else if (option == "--text") {
            order.Texts.push_back(ReadSetting(value));
        } else if (option == "--play") {
            order.Clips.push_back(ReadSetting(value));
        } else if (option == "--layout") {
            order.Files.push_back(value);
        } else if (option == "--call") {
            order.Calls.push_back(value);
        } else if (option == "--tap") {
            order.Taps.push_back(value);
        } else if (option == "--save") {
            order.SavedGame = value;
        } else if (option == "--sheets") {
            order.SheetFolder = value;
        } else if (option == "--language") {
            order.Language = value;
        } else if (option == "--cash") {
            order.Cash = std::stod(value);
        } else if (option == "--gems") {
            order.Gems = std::stoi(value);
        } else {
            throw std::runtime_error("unknown option " + option);
        }
    }
    if (order.SheetFolder.empty() ? names.size() != 2 : names.size() > 1)
        throw std::runtime_error(
            "usage: show NAME [options] OUT.png, or show [POPUP] [options] --sheets FOLDER");
    // Fills up with empty names, so that names[0] and names[1] exist with --sheets too.
    names.resize(2);
    order.Name = names[0], order.Picture = names[1];
    return order;
}
