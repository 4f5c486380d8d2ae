/*
 * Turns triggers, switches, numbers and passing time into the pose of a figure. Each Step first
 * lets ChangeClip act on what was set; only when the clip stays the same does Advance move the
 * time on, tell events and go over to the next clip, and then Show writes the pose. A new clip
 * starts through Play, which resets time, events and blending together. An event's action may call
 * back into the same animator, so code after TellEvents must not count on the clip it began with.
 */
#include "engine/motion/animator.h"

#include "engine/log.h"
#include "engine/motion/clip_player.h"
#include "engine/object/world.h"

namespace {

// Brings the values to one for each name, new ones being zero, and sets the one at the name's
// index. An unknown name changes nothing else.
template <class T>
void SetNamed(std::vector<T>& values, const std::vector<std::string>& names, std::string_view name, T value) {
    values.resize(names.size());
    auto found = std::find(names.begin(), names.end(), name);
    if (found != names.end()) values[size_t(found - names.begin())] = value;
}

}  // namespace

void Animator::SetTrigger(std::string_view clip) {
    if (!clips) return;
    int next = clips->FindState(clip);
    if (next < 0)
        return LogWarning("Animator.SetTrigger: " + clips->Name + " has no clip " + std::string(clip));
    // A clip stands in the queue once, at the place of its latest call.
    std::erase(triggers, next);
    triggers.push_back(next);
}

void Animator::ResetTrigger(std::string_view clip) {
    // An unknown name gives a negative index, which the queue never holds, so nothing is erased.
    if (clips) std::erase(triggers, clips->FindState(clip));
}

void Animator::Restart(std::string_view clip) {
    SetTrigger(clip);
    if (triggers.empty()) return;
    Play(triggers.back());
    triggers.clear();
}

void Animator::SetBool(std::string_view name, bool on) {
    if (clips) SetNamed<uint8_t>(switches, clips->Switches, name, on);
}

void Animator::SetFloat(std::string_view name, float value) {
    if (clips) SetNamed(numbers, clips->Numbers, name, value);
}

void Animator::SetLayerWeight(int layer, float weight) {
    // Layers count from 1 but weights from 0: layer 1 has its weight at index 0.
    if (!clips || layer < 1 || size_t(layer) > clips->Layers.size()) return;
    weights.resize(clips->Layers.size());
    if (std::exchange(weights[size_t(layer - 1)], weight) != weight) settled = false;
}

std::string_view Animator::ClipName() const { return clips ? std::string_view(Playing().Name) : ""; }

void Animator::OnEnable() {
    if (!clips) return;
    // Must come before Play, which may read the present pose through the figure.
    figure.Find(object(), *clips);
    if (std::exchange(restarts, false)) {
        // A first name that isn't found falls back to state 0.
        Play(std::max(clips->FindState(first), 0));
        blended = Playing().Blend;  // there is nothing to go over from
    }
    Show();
}

void Animator::OnDisable() {
    // If the object is still active, only the component was switched off: the clip later goes on
    // where it stood, and its triggers are kept.
    restarts = !object().ActiveInTree();
    if (restarts) triggers.clear();
}

void Animator::Step(float seconds) {
    if (!clips) return;
    // A clip that has just taken over is shown at time 0; its time runs from the next step.
    if (!ChangeClip()) Advance(seconds * Speed);
    // An event may have switched the animator off during Advance.
    if (Running()) Show();
}

// The latest trigger that can act does; the older ones are forgotten, the later ones wait on.
bool Animator::ChangeClip() {
    int before = state;
    // From the latest to the oldest. With 2, 5, 7 in the queue, where 7 must wait and 5 needn't, 5
    // plays, 2 is dropped and 7 stays.
    for (size_t i = triggers.size(); i-- > 0;) {
        int next = triggers[i];
        bool busy = !Movement().Loops && time < Movement().Length;
        if (clips->States[size_t(next)].Waits && busy) continue;
        triggers.erase(triggers.begin(), triggers.begin() + ptrdiff_t(i) + 1);
        if (next != state) Play(next);
        break;
    }
    switches.resize(clips->Switches.size());
    for (size_t i = 0; i < clips->States.size() && !switches.empty(); ++i) {
        int needed = clips->States[i].While;
        if (needed < 0) continue;
        bool on = switches[size_t(needed)], plays = int(i) == state;
        // On but not playing starts the state; off but playing leaves it for its Next, or for
        // state 0 if that is negative.
        if (on != plays) Play(on ? int(i) : std::max(clips->States[i].Next, 0));
    }
    ChooseVariant();
    return state != before;
}

void Animator::Play(int next) {
    state = next;
    variant = 0;
    time = 0;
    nextEvent = 0;
    blended = 0;
    // Keeps the pose shown at this moment for Show to blend from. Without a blend time it isn't
    // needed, as 0 < 0 fails there.
    if (Playing().Blend > 0) figure.Read(old);
    settled = false;
}

// The one whose numbers are nearest to the animator's.
void Animator::ChooseVariant() {
    // Farness is the sum of the differences: for numbers 0.8 and 0, a variant at 1 and 0 is 0.2
    // away and one at 0 and 0 is 0.8 away, so the first is taken. On a tie the earlier wins. The
    // time runs on across the change.
    const auto& variants = Playing().Variants;
    if (variants.size() < 2) return;
    numbers.resize(clips->Numbers.size());
    auto farness = [&](const ClipSet::Variant& one) {
        float sum = 0;
        for (size_t i = 0; i < numbers.size(); ++i) sum += std::abs(one.For[i] - numbers[i]);
        return sum;
    };
    auto nearest = std::min_element(variants.begin(), variants.end(),
                                    [&](auto& a, auto& b) { return farness(a) < farness(b); });
    if (std::exchange(variant, int(nearest - variants.begin())) != variant) settled = false;
}

void Animator::Advance(float seconds) {
    const Clip& clip = Movement();
    blended += seconds;
    time += seconds;
    // A long step can pass the end several times: with length 2 and time 4.5, the events up to the
    // end are told twice and 0.5 remains. A loop without length would never leave this, hence the
    // check.
    while (clip.Loops && clip.Length > 0 && time >= clip.Length) {
        if (!TellEvents(clip.Length)) return;
        time -= clip.Length;
        nextEvent = 0;
    }
    if (!clip.Loops) time = std::min(time, clip.Length);
    if (!TellEvents(time) || clip.Loops || time < clip.Length) return;
    // A trigger still waiting goes before Next: the clip is over now, so ChangeClip no longer
    // finds it busy.
    if (Playing().Next >= 0 && triggers.empty()) Play(Playing().Next);
}

// False when one of them has switched the figure off or made it start again.
bool Animator::TellEvents(float until) {
    const auto& events = Movement().Events;
    // Stops at the first event that is still to come, so events must be sorted by time.
    while (nextEvent < events.size() && events[nextEvent].Time <= until) {
        const Clip::Event& event = events[nextEvent];
        // Counted before the call. Play sets nextEvent to 0 while following is at least 1, so a
        // clip started by an action shows as a difference below.
        size_t following = ++nextEvent;
        const auto& components = object().Components();
        for (size_t i = 0; i < components.size(); ++i)
            if (auto* action = components[i]->type().Fields.FindAction(event.Action))
                Guarded(components[i], [&] { action->Call(components[i], event.Argument); });
        if (!Running() || nextEvent != following) return false;
    }
    return true;
}

void Animator::Show() {
    if (settled) return figure.Show(Movement(), time);
    static std::vector<ClipValue> spare;
    auto pose = std::move(spare);  // what a part shows may wake another animator meanwhile
    // Channels that the clip doesn't move keep their rest values.
    pose = figure.Rest();
    Movement().At(time,
                  [&](int channel, ClipTrait, const ClipValue& value) { pose[size_t(channel)] = value; });
    // Taken back below while a layer or a blend still plays a part; otherwise the next frames need
    // only the clip itself.
    settled = true;
    for (size_t i = 0; i < weights.size(); ++i) {
        if (weights[i] <= 0) continue;
        const Clip& layer = clips->Layers[i];
        // Layers follow the world's clock and loop, whatever the time of the clip beneath.
        float at = layer.Length > 0 ? float(std::fmod(world().Frame().Now, layer.Length)) : 0;
        layer.At(at, [&](int channel, ClipTrait, const ClipValue& value) {
            auto& present = pose[size_t(channel)];
            present = Mix(present, value, weights[i]);
        });
        settled = false;
    }
    if (blended < Playing().Blend) {
        // With a Blend of 0.2 and 0.05 seconds gone, the pose is a quarter new and three quarters
        // old.
        for (size_t c = 0; c < pose.size(); ++c) pose[c] = Mix(old[c], pose[c], blended / Playing().Blend);
        settled = false;
    }
    figure.Write(pose);
    spare = std::move(pose);
}

void RunAnimators() {
    ComponentType::Of<Animator>().Call(
        [](Component& animator) { static_cast<Animator&>(animator).Step(world().Frame().Delta); });
    ComponentType::Of<ClipPlayer>().Call(
        [](Component& player) { static_cast<ClipPlayer&>(player).Step(world().Frame().Delta); });
}
