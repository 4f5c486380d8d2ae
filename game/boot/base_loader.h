#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_component.h"

class BaseLoader;

using ProgressCallBackHandler = std::function<void(BaseLoader&, float progress)>;
using CompleteCallBackHandler = std::function<void(BaseLoader&)>;

// One step of the boot. It waits for the managers it needs, does its work, and either completes or leaves the
// preloader's error panel open.
class BaseLoader : public BaseComponent {
public:
    // Its share of the progress bar.
    virtual float Weight() const = 0;
    // What the player reads meanwhile.
    virtual std::string Message() const = 0;

    void StartLoader(ProgressCallBackHandler progress, CompleteCallBackHandler complete);
    // False also while it still waits for what it needs.
    bool HasStarted() const { return hasStarted; }
    bool IsCompleted() const { return isCompleted; }

protected:
    virtual bool IsReady() const { return true; }
    virtual Routine Load() = 0;

    void TriggerProgress(float progress) { onProgress(*this, progress); }
    void TriggerComplete();

private:
    Routine Run();

    ProgressCallBackHandler onProgress;
    CompleteCallBackHandler onComplete;
    bool hasStarted = false;
    bool isCompleted = false;
};
