/*
 * Moves the world on by one frame and draws the picture of it. Frame passes the time through
 * input, starts, updates, routines, tweens, animators and layout in one fixed order, and Draw then
 * paints what came of it. The two share only the flag that holds a picture back.
 */
#include "engine/engine.h"

#include "engine/draw/atlases.h"
#include "engine/draw/camera.h"
#include "engine/draw/components.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/graphics.h"
#include "engine/draw/painter.h"
#include "engine/motion/animator.h"
#include "engine/motion/components.h"
#include "engine/motion/tween.h"
#include "engine/nav/components.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "engine/sound/sounds.h"
#include "engine/text/components.h"
#include "engine/text/glyphs.h"
#include "engine/touch/input.h"
#include "engine/ui/arranging.h"
#include "engine/ui/components.h"
#include "engine/ui/event_system.h"

namespace {

// A scene that has only just taken its place hasn't started yet: the last picture of the old one stays up.
bool sceneIsNew = false;

}  // namespace

void RegisterEngine() {
    RegisterDrawComponents();
    RegisterTextComponents();
    RegisterInterfaceComponents();
    RegisterMotionComponents();
    RegisterNavComponents();
}

void Frame(double seconds) {
    World& all = world();
    all.BeginFrame(seconds);
    input().BeginFrame();
    RunPointers();
    all.RunStarts();
    all.RunFixedUpdates();
    all.RunUpdates();
    RunRoutines();
    RunTweens();
    RunAnimators();
    // A second round, for what the updates, routines, tweens or animators have brought in since
    // the first.
    all.RunStarts();
    all.RunLateUpdates();
    RebuildNow();
    all.TellChangedRects();
    RunEndOfFrameRoutines();
    // Routines at the end of the frame may change things after the first rebuild, and the picture
    // needs them arranged too.
    RebuildNow();
    sounds().Step(float(seconds));
    // Compared across EndFrame: a new index there keeps Draw still until a later frame ends
    // without another change.
    int scene = all.SceneIndex();
    all.EndFrame();
    sceneIsNew = all.SceneIndex() != scene;
}

void Draw() {
    if (!graphics().IsOpen() || sceneIsNew) return;
    atlases().TakePrepared();
    DrawWorld();
    graphics().Show();
}

void DrawWorld() {
    // Kept from one picture to the next, so DrawWorld must not be entered again while it runs.
    static DrawList list;
    static Painter painter;
    Texture::BeginPicture();
    glyphs().Tidy();
    Ref<Camera> camera = MainCamera();
    graphics().Clear(camera ? camera->Background : Camera::Dark);
    View view = MainView();  // of the window as it is now
    list.Collect(view);
    painter.Begin(view);
    list.Draw(painter);
    painter.End();
}
