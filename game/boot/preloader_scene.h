#pragma once

#include "engine/data/dynamic_value.h"
#include "game/boot/base_loader.h"
#include "game/core/singleton.h"

class Image;
class TextRenderer;

// The loading screen: runs the steps of the boot one after another behind a progress bar, and ends when the
// game scene has loaded. A step that fails opens the error panel, and the boot stands until the player
// retries.
class PreloaderScene : public Singleton<PreloaderScene> {
public:
    static void Layout(Describe<PreloaderScene> d);

    // Any of them may be missing.
    Ref<TextRenderer> PlayerIDText, VersionText, ProgressText;
    Ref<Image> ProgressBar;
    float ProgressBarMinFill = 0.05f;
    Ref<Object> ErrorRoot;
    Ref<Object> UpdateButton;  // shown where there is a store page to update from

    // The panel, and an analytics event with what is known.
    void ShowError(const std::string& error, DynamicValue::Object statParams = {});
    void ShowNoInternet(const std::string& error);
    void ShowTimeout(int seconds);
    // From the end of the time step on, the whole boot may take so long and no longer.
    void StartTrackingForTimeout();

    // Buttons of the error panel.
    void RetryPressed();
    void GotoUpdateURL();

    void Start();
    void Update();

private:
    template <class Loader>
    void AddLoader();
    Routine Boot();
    void StartLoader();
    void LoaderProgressed(BaseLoader& loader, float progress);
    void LoaderCompleted(BaseLoader& loader);
    void SceneWasLoaded(int index);
    void SetProgressBar(float fill);
    std::string CurrentMessage() const;
    void WatchTimeout();

    static inline int64_t timeWhenBootStarted = 0;  // on the game clock; kept through a retry

    std::vector<Ref<BaseLoader>> loaders;  // in running order
    size_t completedLoaders = 0;           // and so the place of the running one
    float maxWeight = 0, completedWeight = 0, previousProgress = 0;
    bool watchingForTimeout = false;
};
