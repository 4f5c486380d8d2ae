#pragma once

#include "engine/motion/figure.h"

// Plays the clips of a figure: what it does changes by triggers, switches and numbers, and the clips' events
// call the actions of that name on its own object. An object that is activated again starts with its first
// clip.
class Animator : public Component {
public:
    static void Layout(Describe<Animator> d) {
        d.Field("Clips", &Animator::clips).Field("First", &Animator::first).Field("Speed", &Animator::Speed);
    }

    float Speed = 1;

    // Plays the clip of that name, unless it is playing already. A trigger that can't act yet is kept.
    void SetTrigger(std::string_view clip);
    void ResetTrigger(std::string_view clip);
    // Plays the clip of that name from its beginning, whatever is playing.
    void Restart(std::string_view clip);
    void SetBool(std::string_view name, bool on);
    void SetFloat(std::string_view name, float value);
    // Lays a layer over the clip playing: the first is number 1, and its weight runs from 0 to 1.
    void SetLayerWeight(int layer, float weight);

    // The clip playing, and its name among those of the figure.
    Ptr<const Clip> CurrentClip() const { return clips ? &Movement() : nullptr; }
    std::string_view ClipName() const;

    void OnEnable();
    void OnDisable();

private:
    friend void RunAnimators();

    const ClipSet::State& Playing() const { return clips->States[size_t(state)]; }
    const Clip& Movement() const { return Playing().Variants[size_t(variant)].Movement; }
    void Step(float seconds);
    bool ChangeClip();
    void Play(int next);
    void ChooseVariant();
    void Advance(float seconds);
    bool TellEvents(float until);
    void Show();

    const ClipSet* clips = nullptr;
    std::string first;  // the clip that plays from the start; without a name the first one of all
    Figure figure;
    std::vector<int> triggers;  // the latest last
    std::vector<uint8_t> switches;
    std::vector<float> numbers, weights;

    int state = 0, variant = 0;
    float time = 0;
    size_t nextEvent = 0;
    bool restarts = true;

    float blended = 0;           // seconds since the clip took over
    std::vector<ClipValue> old;  // the pose that it took over from
    bool settled = false;        // whether only the clip itself moves the figure
};

// The step of a frame, called by the engine.
void RunAnimators();
