/*
 * Steps the frame and owns the roots that objects hang under. Hooks run through Tell or Guarded,
 * so an error in one is logged and the rest go on. Scenes are built step by step under a separate
 * root, which then replaces the current one. What dies is queued, and Bury ends it and frees it
 * later, so that running code doesn't lose the objects it stands on.
 */
#include "engine/object/world.h"

#include "engine/log.h"
#include "engine/object/layouts.h"
#include "engine/routine/routine.h"

namespace {

constexpr double fixedStep = 0.02;
constexpr double longestStep = 1.0 / 3;

}  // namespace

// A scene on its way: its objects stand below a root that is not active yet.
struct World::PendingScene {
    // -1 for a scene that is missing from sceneNames; it can still be loaded by name.
    int index;
    Object* root;
    std::unique_ptr<SceneBuild> build;
};

// Never destroyed: at the end of the program it would outlive what its objects need.
World& world() {
    static World& world = *new World();
    return world;
}

World::World()
    : scene(MakeRoot("Scene", true)), lasting(MakeRoot("Lasting", true)), stored(MakeRoot("Stored", false)) {}

Object* World::MakeRoot(const char* name, bool active) {
    Object* root = new Object(name, nullptr);
    root->active = root->activeInTree = active;
    return root;
}

Ref<Object> World::FindRoot(std::string_view name) const {
    // On equal names the loaded scene wins over what outlives it.
    if (auto found = scene->Child(name)) return found;
    return lasting->Child(name);
}

int World::IndexOf(std::string_view sceneName) const {
    auto found = std::find(sceneNames.begin(), sceneNames.end(), sceneName);
    return found == sceneNames.end() ? -1 : int(found - sceneNames.begin());
}

// An index out of range, -1 included, throws std::out_of_range.
void World::LoadScene(int index) { LoadScene(sceneNames.at(index)); }

void World::LoadScene(std::string_view name) {
    LoadSceneLater(name);
    if (!pending) return;
    while (pending->build->Step()) {
    }
    FinishLoad();
}

void World::LoadSceneLater(std::string_view name) {
    // Comes before the name is looked up, so even an unknown name ends the load under way.
    CancelLoad();
    Object* root = new Object(std::string(name), nullptr);
    auto build = layouts().BeginScene(name, *root);
    if (!build) {
        root->Free();
        LogError("World.LoadScene: no scene named " + std::string(name));
        return;
    }
    pending = std::make_unique<PendingScene>(IndexOf(name), root, std::move(build));
}

float World::LoadProgress() const { return pending ? pending->build->Progress() : 1; }

void World::CancelLoad() {
    if (!pending) return;
    pending->root->DieBelow();
    // The root is only queued here; its end and its freeing wait for Bury.
    dying.push_back(pending->root);
    pending.reset();
}

void World::FinishLoad() {
    // Emptied before the switch: a load begun by a hook or a SceneLoaded handler would otherwise
    // cancel this one and kill the root that has just become the scene.
    auto loaded = std::move(pending);
    SwitchTo(*loaded->root, loaded->index);
}

void World::SwitchTo(Object& next, int index) {
    // Replaced first, so that code run during the switch already finds the new scene through Scene
    // and Find.
    Object* old = std::exchange(scene, &next);
    sceneIndex = index;
    next.Mark(true);
    next.Rouse();
    Guarded(nullptr, [&] { SceneLoaded(index); });
    old->End();
    // Its end has run, so it skips dying. The memory stays until the next Bury, as the caller of
    // LoadScene may belong to the old scene.
    buried.push_back(old);
}

void World::BeginFrame(double seconds) {
    ++frame.Count;
    frame.Unscaled = seconds;
    frame.RealNow += seconds;
    // After a gap of 2 seconds Unscaled and RealNow take all 2, Delta and Now only a third of a
    // second.
    double played = std::min(seconds, longestStep);
    frame.Delta = float(played);
    frame.Now += played;
    // Moves a fifth of the way to the new Delta: from 0.010 and a Delta of 0.020 it goes to 0.012.
    frame.SmoothDelta = std::max(1e-4f, Lerp(frame.SmoothDelta, frame.Delta, 0.2f));
    for (auto& type : ComponentType::All()) type->CloseGaps();
}

void World::RunStarts() {
    // By index and with the size read anew, since a Start hook may add components and move the
    // vector.
    for (size_t i = 0; i < starting.size(); ++i) {
        Component* component = starting[i];
        if (!component || component->started || !component->running) continue;
        // Set before the hook, so that a component listed twice starts once even if the hook
        // throws.
        component->started = true;
        if (auto start = component->type().hooks.Start) Guarded(component, [&] { start(*component); });
    }
    starting.clear();
}

void World::RunFixedUpdates() {
    fixedDebt += frame.Delta;
    // The remainder carries over: a debt of 0.05 runs two steps and leaves 0.01. The cap on Delta
    // keeps this to 17 steps a frame at most.
    for (; fixedDebt >= fixedStep; fixedDebt -= fixedStep) Tell(&Hooks::FixedUpdate);
}

void World::RunUpdates() { Tell(&Hooks::Update); }
void World::RunLateUpdates() { Tell(&Hooks::LateUpdate); }

void World::Tell(Hook Hooks::*hook) {
    for (auto& type : ComponentType::All())
        if (Hook call = type->hooks.*hook) type->Call(call);
}

void World::TellChangedRects() {
    for (size_t i = 0; i < rectWatches.size(); ++i) {
        Component* component = rectWatches[i].component;
        // Those skipped here keep their old size, so a change in the meantime is told once they
        // run again.
        if (!component || !component->Running() || !component->object().HasRect()) continue;
        Vec2 size = component->object().rect().Size();
        if (size == rectWatches[i].size) continue;
        // Stored before the hook, so a size that the hook itself changes is noticed on the next
        // call.
        rectWatches[i].size = size;
        Guarded(component, [&] { component->type().hooks.RectChanged(*component); });
    }
    std::erase_if(rectWatches, [](auto& watch) { return !watch.component; });
}

void World::EndFrame() {
    // One build step per frame; Step returns false when the build is done. The switch precedes
    // Bury, so the old scene is freed in the same frame.
    if (pending && !pending->build->Step()) FinishLoad();
    Bury();
}

// Hooks of what ends may destroy more.
void World::Bury() {
    while (!dying.empty() || !dyingComponents.empty()) {
        // The list is taken out whole, because hooks may add to it during the loop; the outer loop
        // then picks up the additions.
        for (Component* component : std::exchange(dyingComponents, {})) {
            component->End();
            buriedComponents.push_back(component);
        }
        for (Object* object : std::exchange(dying, {})) {
            object->End();
            buried.push_back(object);
        }
    }
    // Nothing is freed until both queues stay empty, so the hooks above can still reach others
    // that are ending.
    for (Component* component : std::exchange(buriedComponents, {})) component->type().Free(component);
    for (Object* object : std::exchange(buried, {})) object->Free();
}

void World::Pause(bool next) {
    if (paused == next) return;
    // Set before the hooks run, so that they read the new state from Paused.
    paused = next;
    Tell(&Hooks::OnPause);
}

void World::Quit() { Tell(&Hooks::OnQuit); }
void World::LowMemory() { Tell(&Hooks::OnLowMemory); }

void World::Clear() {
    CancelLoad();
    lasting->DestroyChildren();
    scene->DieBelow();
    // An empty root takes over before Bury, so that hooks of the ending objects still have a scene
    // to ask.
    dying.push_back(std::exchange(scene, MakeRoot("Scene", true)));
    Bury();
    SceneLoaded.Clear();
    starting.clear();
    // Also puts TargetRate back to 60; sceneNames stays as it was.
    frame = {};
    fixedDebt = 0;
    paused = false;
    sceneIndex = -1;
}

void LogCaught(const Component* component) {
    LogCaught(component ? component->object().Path() + ":" + component->type().Name : "World");
}

void LogCaught(const std::string& where) {
    try {
        // Rethrows the exception being handled to learn its type, so this may only be called from
        // within a catch block; elsewhere it would terminate the program.
        throw;
    } catch (const std::exception& error) {
        LogError(where + ": " + error.what());
    } catch (...) {
        LogError(where + ": unknown error");
    }
}
