#pragma once

#include "engine/object/object.h"
#include "engine/signal.h"

// The clock of the frames. Now counts the seconds played since the start; a gap longer than a third of a
// second counts as a third of a second there, while Unscaled tells it whole.
struct FrameClock {
    int Count = 0;
    float Delta = 0;
    float SmoothDelta = 1.f / 60;  // the mean of recent frames, never 0
    double Unscaled = 0;
    double Now = 0;
    double RealNow = 0;
    int TargetRate = 60;
};

// Everything that exists: the loaded scene, what outlives scenes, and the stored templates. The engine steps
// it.
class World {
public:
    const FrameClock& Frame() const { return frame; }
    void SetTargetRate(int framesPerSecond) { frame.TargetRate = framesPerSecond; }
    bool Paused() const { return paused; }

    // The loaded scene's root, the root of what outlives it, and the inactive root of stored templates.
    Object& Scene() const { return *scene; }
    Object& Lasting() const { return *lasting; }
    Object& Stored() const { return *stored; }
    // Keeps an object through scene loads.
    void Keep(Object& object) { object.SetParent(*lasting, true); }

    // Scenes come from assets/scenes, by name or by index in the order that SetScenes gives. The new scene
    // wakes, then SceneLoaded is raised with its index, then the old scene ends. A load ends any that is
    // under way.
    void SetScenes(std::vector<std::string> names) { sceneNames = std::move(names); }
    void LoadScene(int index);
    void LoadScene(std::string_view name);
    void LoadSceneLater(std::string_view name);
    float LoadProgress() const;  // 0 to 1; 1 when nothing is loading
    int SceneIndex() const { return sceneIndex; }
    Signal<int> SceneLoaded;

    // Searches the loaded scene and what outlives it, active objects only unless told otherwise.
    template <class T>
    Ref<T> Find(bool inactiveToo = false) const {
        if (Ref<T> found = scene->GetBelow<T>(inactiveToo)) return found;
        return lasting->GetBelow<T>(inactiveToo);
    }
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const {
        auto found = scene->AllBelow<T>(inactiveToo);
        for (T* more : lasting->AllBelow<T>(inactiveToo)) found.push_back(more);
        return found;
    }
    // A top-level object by name.
    Ref<Object> FindRoot(std::string_view name) const;

    // The steps of a frame, in the order in which the engine calls them.
    void BeginFrame(double seconds);
    void RunStarts();
    void RunFixedUpdates();
    void RunUpdates();
    void RunLateUpdates();
    void TellChangedRects();
    void EndFrame();  // a pending scene takes its place, and what was destroyed ends

    // Notices of the system to every running component.
    void Pause(bool paused);
    void Quit();
    void LowMemory();

    // Destroys everything but the stored templates, which never change, for a fresh start in the same
    // process.
    void Clear();

private:
    friend class Component;
    friend class Object;
    friend World& world();

    World();
    ~World() = delete;

    struct PendingScene;
    struct RectWatch {
        Ref<Component> component;
        Vec2 size;
    };

    static Object* MakeRoot(const char* name, bool active);
    void SwitchTo(Object& next, int index);
    void CancelLoad();
    void FinishLoad();
    void Bury();
    void Tell(Hook Hooks::*hook);
    int IndexOf(std::string_view sceneName) const;

    FrameClock frame;
    double fixedDebt = 0;
    bool paused = false;
    Object *scene, *lasting, *stored;
    std::vector<std::string> sceneNames;
    int sceneIndex = -1;
    std::unique_ptr<PendingScene> pending;
    std::vector<Ref<Component>> starting;
    std::vector<RectWatch> rectWatches;
    std::vector<Object*> dying;
    std::vector<Component*> dyingComponents;
    std::vector<Object*> buried;
    std::vector<Component*> buriedComponents;
};

World& world();

// Calls what the engine doesn't trust: an error ends in the log, with the object's path, and the frame goes
// on.
template <class F>
void Guarded(const Component* component, F&& call);
void LogCaught(const Component* component);
void LogCaught(const std::string& where);

template <class F>
void Guarded(const Component* component, F&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(component);
    }
}

template <class F>
void Guarded(const Object& object, F&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(object.Path());
    }
}
