// Plays the sounds written under assets/sounds into WAV files.
//
//   synth SOUNDS OUTPUT     every text in SOUNDS/effects and SOUNDS/music becomes a WAV file in OUTPUT
//
// Only what changed since is played again. assets/sounds/README.md tells how to write a sound.
#include <cstdio>

#include "tools/synth/score.h"

namespace {

namespace fs = std::filesystem;

// Plays the texts of one folder and removes the sounds whose text is gone.
void PlayFolder(const fs::path& texts, const fs::path& output, const Instruments& instruments,
                fs::file_time_type since, bool areLoops) {
    create_directories(output);
    for (const auto& text : fs::directory_iterator(texts)) {
        fs::path sound = output / text.path().stem().concat(".wav");
        std::error_code missing;  // counts as infinitely old
        if (last_write_time(sound, missing) > std::max(since, text.last_write_time())) continue;
        Score(text.path(), instruments).Perform(areLoops).SaveWav(sound);
    }
    for (const auto& sound : fs::directory_iterator(output))
        if (!exists(texts / sound.path().stem().concat(".txt"))) remove(sound);
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "usage: synth SOUNDS OUTPUT\n");
        return 2;
    }
    try {
        fs::path sounds = arguments[1], output = arguments[2], players = sounds / "instruments.txt";
        Instruments instruments = ReadInstruments(players);
        auto since =
            std::max(fs::last_write_time(players), fs::last_write_time(fs::read_symlink("/proc/self/exe")));
        PlayFolder(sounds / "effects", output / "effects", instruments, since, false);
        PlayFolder(sounds / "music", output / "music", instruments, since, true);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "synth: %s\n", error.what());
        return 1;
    }
}
