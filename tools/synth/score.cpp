/*
 * Reads a score from its text and performs it as a finished recording. The constructor gathers
 * voices by section, and play lines copy those sections into the order in which Perform plays
 * them. A section must therefore be complete before the play line that names it. Voices point at
 * their instruments, so the Instruments passed in must outlive the Score. Perform mixes the notes
 * first, then adds the echo, settles the end and sets the loudness last.
 */
#include "tools/synth/score.h"

#include "tools/synth/room.h"
#include "tools/synth/text.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace {

// All sounds are measured against the music, in decibels: a piece by its mean, an effect by its loudest
// moment.
constexpr float MusicLoudness = -27, MostApart = 6;
constexpr size_t Moment = Recording::Rate / 10;

float ReadLoudness(const TextLine& line) {
    if (std::abs(line.Number(1)) > MostApart) line.Fail("is too far from the loudness of the music");
    return line.Number(1);
}

// Only the white keys exist, so that all sounds of the game are in one key.
float Hz(const TextLine& line, std::string_view note) {
    // C to G are counted down from A because an octave's number starts at its C.
    constexpr int SemitonesFromA[] = {0, 2, -9, -7, -5, -4, -2};  // A B C D E F G
    // The pitch of C4, at which PlayTone leaves the written length of a tone as it is.
    if (note == "x") return 261.6f;
    if (note.size() != 2 || note[0] < 'A' || note[0] > 'G' || note[1] < '0' || note[1] > '8')
        line.Fail(std::string(note) + " is no note from C0 to B8");
    // A4 is 440 Hz; C4 lies 9 semitones below, which gives 261.6.
    return 440 * std::exp2(float(note[1] - '4') + float(SemitonesFromA[note[0] - 'A']) / 12);
}

// Shortens the caller's word by its mark. The mark ends the word, so it holds for a whole chord:
// C4+E4! plays both notes at 1.35.
float TakeAccent(std::string_view& word) {
    if (!word.ends_with('!') && !word.ends_with('?')) return 1;
    float accent = word.back() == '!' ? 1.35f : 0.6f;
    word.remove_suffix(1);
    return accent;
}

}  // namespace

Score::Score(const std::filesystem::path& file, const Instruments& instruments) {
    std::map<std::string, Section> sections;
    std::string section;
    for (const TextLine& line : ReadLines(file)) {
        const std::string& first = line.Words[0];
        // Either sets the step in seconds or works it out from beats a minute and steps a beat:
        // tempo 120 4 gives 0.125.
        if (first == "step")
            stepSeconds = line.Number(1);
        else if (first == "tempo")
            stepSeconds = 60 / line.Number(1) / line.Number(2);
        else if (first == "swing")
            swing = line.Number(1);
        else if (first == "loose")
            loose = line.Number(1);
        else if (first == "room")
            room = line.Number(1);
        else if (first == "loudness")
            loudness = ReadLoudness(line);
        else if (first == "section" && line.Words.size() == 2)
            section = line.Words[1];
        else if (first == "play")
            std::ranges::move(ReadOrder(line, sections), std::back_inserter(order));
        else
            sections[section].push_back(ReadVoice(line, instruments));
    }
    // Without a play line the section named last is played alone. Voices before any section line
    // are kept under the empty name, so a text without sections works too.
    if (order.empty()) order = {sections[section]};
}

// Sections follow each other; those joined by + sound together.
std::vector<Score::Section> Score::ReadOrder(const TextLine& line,
                                             const std::map<std::string, Section>& sections) {
    std::vector<Section> order;
    for (size_t i = 1; i < line.Words.size(); i++) {
        // "A+B C" gives two entries: the voices of A and B in one, those of C in the next.
        Section& together = order.emplace_back();
        std::istringstream names(line.Words[i]);
        for (std::string name; std::getline(names, name, '+');) {
            auto section = sections.find(name);
            if (section == sections.end()) line.Fail("there is no section " + name);
            together.insert(together.end(), section->second.begin(), section->second.end());
        }
    }
    return order;
}

Score::Voice Score::ReadVoice(const TextLine& line, const Instruments& instruments) {
    auto player = instruments.find(line.Words[0]);
    if (player == instruments.end()) line.Fail("there is no instrument " + line.Words[0]);
    Voice voice{.Player = &player->second, .Loudness = line.Number(1)};
    size_t chord = 0;  // how many events the last step began
    for (size_t i = 2; i < line.Words.size(); i++) {
        std::string_view word = line.Words[i];
        if (word == "|") continue;
        if (word == "-") {
            // The notes of the last chord are the newest events, so counting from the back
            // lengthens all of them: C4+E4 - - holds two events of 3 steps. After a rest chord is
            // 0, and the dash is just another silent step.
            for (size_t k = 0; k < chord; k++) voice.Events.rbegin()[k].Steps++;
        } else if (word == ".") {
            chord = 0;
        } else {
            float accent = TakeAccent(word);
            for (chord = 0; !word.empty(); chord++) {
                // Without a + the rest of the word is the note. C4+E4 gives up C4 and the +, then
                // E4, and ends empty.
                size_t plus = std::min(word.find('+'), word.size());
                voice.Events.push_back({voice.Steps, 1, Hz(line, word.substr(0, plus)), accent});
                word.remove_prefix(std::min(plus + 1, word.size()));
            }
        }
        voice.Steps++;
    }
    // Play moves on by Steps when it repeats a voice and would never finish with 0.
    if (voice.Steps == 0) line.Fail("has nothing to play");
    return voice;
}

int Score::Steps(const Section& section) {
    int steps = 0;
    for (const Voice& voice : section) steps = std::max(steps, voice.Steps);
    return steps;
}

void Score::Play(const Section& section, int firstStep, std::minstd_rand& random,
                 Recording& recording) const {
    auto off = [&] { return float(random()) / float(random.max()) * 2 - 1; };
    int steps = Steps(section);
    for (const Voice& voice : section) {
        // Repeats shorter voices up to the longest: 3 steps in a section of 8 start at 0, 3 and 6,
        // and the last round stops after two steps.
        for (int start = 0; start < steps; start += voice.Steps) {
            for (const Event& event : voice.Events) {
                // Events are stored by rising Step, so those that follow are too late as well.
                if (start + event.Step >= steps) break;
                // Counted from the start of the piece, so that swing keeps to the same steps
                // across sections of odd length.
                int step = firstStep + start + event.Step;
                // The looseness lies between 0 and twice loose. It never makes a note early, which
                // could put the first one before the recording's start.
                float late = (step % 2 ? swing * stepSeconds : 0) + loose * (1 + off());
                float force = voice.Loudness * event.Loudness * (loose > 0 ? 1 + 0.12f * off() : 1);
                voice.Player->Play(
                    {float(step) * stepSeconds + late, float(event.Steps) * stepSeconds, event.Hz, force},
                    recording);
            }
        }
    }
}

Recording Score::Perform(bool isLoop) const {
    Recording recording;
    std::minstd_rand random;
    int steps = 0;
    for (const Section& section : order) {
        Play(section, steps, random, recording);
        steps += Steps(section);
    }
    // Comes before the end is settled, so that the echo's tail is folded into the loop or trimmed
    // as well.
    recording.Add(Room::Echo(recording), room);
    if (isLoop)
        recording.CloseLoop(size_t(float(steps) * stepSeconds * Recording::Rate));
    else
        recording.CutSilence();
    // Raises or lowers by the distance to the goal: a piece measured at -20 with loudness 0
    // changes by -7 decibels. A loop is measured over its whole length, which gives its mean.
    recording.Amplify(MusicLoudness + loudness - recording.Loudness(isLoop ? recording.Length() : Moment));
    return recording;
}
