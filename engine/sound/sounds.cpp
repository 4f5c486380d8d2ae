/*
 * Plays effects and music through SDL_mixer. Opening the device fills a map from id to file and a
 * table with one voice per mixer channel. Play notes in a voice what was started and when it will
 * end, and IsPlaying and End go by that table and the clock that Step moves on, without asking the
 * mixer. Music runs beside the channels: hold, pause and fade keep their own fields, and
 * UpdateMusic turns them together into the mixer's state.
 */
#include "engine/sound/sounds.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/sound/sound_name.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace {

constexpr int Rate = 44100, Ears = 2, VoiceCount = 32;
// Music begins and stopped sounds end with a short fade, without a click.
constexpr int FadeMilliseconds = 60;
// Coins that land at the same moment make one sound, not one that is many times as loud.
constexpr double SameMoment = 0.03;

std::filesystem::path EffectsFolder() { return ProjectPath("build/assets/sounds/effects"); }

bool OpenDevice() { return Mix_OpenAudioDevice(Rate, AUDIO_S16SYS, Ears, 1024, nullptr, 0) == 0; }

// The device is opened with no other format allowed, so a chunk's bytes can be counted: a second
// takes 44100 * 2 * 2 = 176400, and 88200 last 0.5 seconds.
double Seconds(const Mix_Chunk& chunk) { return double(chunk.alen) / (Rate * Ears * sizeof(int16_t)); }

int MixerVolume(float volume) { return int(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME)); }

}  // namespace

Sounds& sounds() {
    static Sounds all;
    return all;
}

void Sounds::Open() {
    Close();
    if (OpenDevice()) return FindSounds();
    Log(std::string("Sounds.Open: playing in silence: ") + SDL_GetError());
    // The driver hint is read when the audio subsystem starts, so the failed one has to end first.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    OpenInSilence();
}

void Sounds::OpenInSilence() {
    Close();
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    if (!OpenDevice()) return LogError(std::string("Sounds.OpenInSilence: ") + SDL_GetError());
    FindSounds();
}

void Sounds::FindSounds() {
    // One voice for each channel the mixer really gave. A table that isn't empty also tells Close
    // that the device is open.
    voices.resize(Mix_AllocateChannels(VoiceCount));
    AddFolder(EffectsFolder(), false);
    AddFolder(ProjectPath("build/assets/sounds/music"), true);
}

void Sounds::AddFolder(const std::filesystem::path& folder, bool isMusic) {
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(folder, error))
        if (file.path().extension() == ".wav") all[file.path().stem().string()] = {file.path(), isMusic};
    if (error) LogError("Sounds.Open: can't read " + folder.string() + ": " + error.message());
}

// The reset at the end also forgets muting, hold and fade. The temporary object's own Close
// returns at once, as it has no voices.
void Sounds::Close() {
    if (voices.empty()) return;
    Mix_HaltChannel(-1);
    for (auto& [id, sound] : all) Mix_FreeChunk(sound.Chunk);
    Mix_FreeMusic(music);
    Mix_CloseAudio();
    *this = Sounds();
}

void Sounds::Hold(bool isAway) {
    isHeld = isAway;
    if (isHeld)
        Mix_Pause(-1);
    else
        Mix_Resume(-1);
    UpdateMusic();
}

void Sounds::Step(float seconds) {
    now += seconds;
    if (musicLevel == wantedLevel) return;
    float change = fadeSeconds > 0 ? seconds / fadeSeconds : 1;
    // In a fade of 2 seconds, a step of 0.5 moves the level by 0.25. The clamp ends exactly on the
    // wanted level, which the test for equality above relies on.
    musicLevel = std::clamp(wantedLevel, musicLevel - change, musicLevel + change);
    UpdateMusic();
}

bool Sounds::Play(std::string_view id, float volume) {
    if (all.empty()) return true;
    auto found = all.find(id);
    if (found == all.end()) return false;
    Sound& sound = found->second;
    if (effectsMuted && !sound.IsMusic) return true;
    // Sounds are compared by address, which works because the entries of a map don't move.
    for (const Voice& voice : voices)
        if (voice.Played == &sound && now - voice.Start < SameMoment) return true;

    if (!sound.Chunk) sound.Chunk = Mix_LoadWAV(sound.File.c_str());
    if (!sound.Chunk) {
        LogError("Sounds.Play: can't read " + sound.File.string() + ": " + Mix_GetError());
        return false;
    }
    int channel = Mix_GroupAvailable(-1);
    if (channel < 0) return true;  // one more would not be heard
    Mix_Volume(channel, MixerVolume(volume));
    Mix_PlayChannel(channel, sound.Chunk, sound.IsMusic ? -1 : 0);
    double length = sound.IsMusic ? std::numeric_limits<double>::infinity() : Seconds(*sound.Chunk);
    voices[channel] = {&sound, now, now + length};
    return true;
}

template <class Which>
void Sounds::End(Which which) {
    for (size_t channel = 0; channel < voices.size(); channel++) {
        if (!IsRunning(voices[channel]) || !which(*voices[channel].Played)) continue;
        Mix_FadeOutChannel(int(channel), FadeMilliseconds);
        // Cleared while the mixer still fades, so that IsPlaying is false at once and a new Play
        // isn't taken for the same moment.
        voices[channel] = {};
    }
}

void Sounds::Stop(std::string_view id) {
    auto found = all.find(id);
    if (found != all.end()) End([&](const Sound& sound) { return &sound == &found->second; });
}

bool Sounds::IsPlaying(std::string_view id) const {
    auto found = all.find(id);
    return found != all.end() && std::any_of(voices.begin(), voices.end(), [&](const Voice& voice) {
               return IsRunning(voice) && voice.Played == &found->second;
           });
}

void Sounds::MuteEffects(bool mute) {
    effectsMuted = mute;
    if (mute) End([](const Sound& sound) { return !sound.IsMusic; });
}

void Sounds::PlayMusic(std::string_view id) {
    if (all.empty() || (music && musicId == id)) return;
    auto found = all.find(id);
    if (found == all.end()) return LogWarning("Sounds.PlayMusic: no music named " + std::string(id));
    Mix_FreeMusic(music);
    music = Mix_LoadMUS(found->second.File.c_str());
    // The old piece is gone by now. With music null, the same id can be tried again.
    if (!music) return LogError("Sounds.PlayMusic: " + std::string(Mix_GetError()));
    musicId = id;
    musicPaused = false;
    Mix_FadeInMusic(music, -1, FadeMilliseconds);
    UpdateMusic();
}

void Sounds::PauseMusic() {
    musicPaused = true;
    UpdateMusic();
}

void Sounds::ResumeMusic() {
    musicPaused = false;
    UpdateMusic();
}

void Sounds::FadeMusicOut(float seconds) {
    wantedLevel = 0;
    fadeSeconds = seconds;
}

void Sounds::FadeMusicIn(float seconds) {
    wantedLevel = 1;
    fadeSeconds = seconds;
}

void Sounds::UpdateMusic() {
    if (!music) return;
    Mix_VolumeMusic(MixerVolume(musicLevel));
    // At level 0 the piece is paused instead of playing on unheard, so it comes back where it
    // faded out.
    if (isHeld || musicPaused || musicLevel == 0)
        Mix_PauseMusic();
    else
        Mix_ResumeMusic();
}

// Looks into the folder and not at the loaded sounds, so it also works before Open. The name is
// changed even when the answer is false.
bool ReadText(std::string_view text, SoundName& name) {
    name = std::string(text);
    return name.empty() || std::filesystem::exists(EffectsFolder() / (name + ".wav"));
}
