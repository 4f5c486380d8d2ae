#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;
struct _Mix_Music;

// All that the player hears: short sounds by name, and one music channel that plays on through every scene.
class Sounds {
public:
    ~Sounds() { Close(); }

    // Finds the sounds that were made from assets/sounds. Without an audio device everything runs on in
    // silence.
    void Open();
    // For games that nobody listens to.
    void OpenInSilence();
    void Close();
    // Nothing is heard while the game is put away.
    void Hold(bool isAway);
    // Time passes only here.
    void Step(float seconds);

    // An effect sounds once, a piece of music goes round until it is stopped. False when there is no such
    // sound; as long as none are loaded, that can't be told.
    bool Play(std::string_view id, float volume = 1);
    // Ends every running instance.
    void Stop(std::string_view id);
    bool IsPlaying(std::string_view id) const;
    // Muting ends the effects that run and starts no more. Pieces of music are no effects, whoever plays
    // them.
    void MuteEffects(bool mute);
    bool EffectsMuted() const { return effectsMuted; }

    // Starts a piece on the music channel. The piece that is there already, playing or paused, stays as it
    // is.
    void PlayMusic(std::string_view id);
    void PauseMusic();
    void ResumeMusic();
    bool IsMusicPlaying() const { return music && !musicPaused; }
    bool IsMusicPaused() const { return music && musicPaused; }
    // Makes room for other music for a while. Apart from the pause: both must be over for the channel to
    // sound.
    void FadeMusicOut(float seconds);
    void FadeMusicIn(float seconds);

private:
    struct Sound {
        std::filesystem::path File;
        bool IsMusic = false;
        Mix_Chunk* Chunk = nullptr;  // loaded when it is first played
    };
    struct Voice {
        const Sound* Played = nullptr;
        double Start = 0, End = 0;
    };

    void FindSounds();
    void AddFolder(const std::filesystem::path& folder, bool isMusic);
    bool IsRunning(const Voice& voice) const { return voice.Played && now < voice.End; }
    template <class Which>
    void End(Which which);
    void UpdateMusic();

    std::map<std::string, Sound, std::less<>> all;  // by id
    std::vector<Voice> voices;                      // by mixer channel
    double now = 0;
    bool effectsMuted = false, isHeld = false;

    _Mix_Music* music = nullptr;
    std::string musicId;
    bool musicPaused = false;
    float musicLevel = 1, wantedLevel = 1, fadeSeconds = 0;
};

Sounds& sounds();
