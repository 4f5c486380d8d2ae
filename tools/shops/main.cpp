// Makes a saved game for every shop and festival, of a player who is half way through it:
//
//   shops FOLDER
//
// Each is a data folder below FOLDER and replaces one that was there. For each a line is printed with its
// name and the date at which it was saved, since a festival is only there while it runs:
//
//   plantaro --seconds 60 --data FOLDER/NAME --date DATE
#include <filesystem>
#include <iostream>

#include "engine/clock.h"
#include "engine/object/world.h"
#include "tests/support/fast_game.h"
#include "tests/support/test_shop.h"

namespace {

// The pipe on which a game waits for links stays behind.
void Copy(const std::filesystem::path& data, const std::filesystem::path& copy) {
    std::filesystem::remove_all(copy);
    std::filesystem::create_directories(copy);
    for (auto& entry : std::filesystem::directory_iterator(data)) {
        if (entry.is_fifo()) continue;
        std::filesystem::copy(entry, copy / entry.path().filename(),
                              std::filesystem::copy_options::recursive);
    }
}

void Save(const std::string& name, const std::filesystem::path& folder) {
    FastGame game;
    TestShop shop(name);
    shop.Buy(0.5);
    game.Play(1);
    world().Quit();
    game.EndGame();
    Copy(services().files.Folder(), folder / name);
    std::cout << name << " " << int64_t(Clock::UnixSeconds()) + 1 << "\n";
}

}  // namespace

int main(int count, char** words) {
    try {
        if (count != 2) throw std::runtime_error("usage: shops FOLDER");
        std::filesystem::create_directories(words[1]);
        for (const std::string& name : TestShop::All()) Save(name, words[1]);
    } catch (const std::exception& error) {
        std::cerr << "shops: " << error.what() << "\n";
        return 1;
    }
}
