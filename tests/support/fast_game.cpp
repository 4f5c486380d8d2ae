/*
 * Runs the whole game for a test without waiting for real time: each frame advances it by a fixed
 * step. The Boot methods prepare a state and start the game until its shop stands; Play and
 * WaitUntil let frames pass, and Tap acts through the same input as a finger. Problems are thrown
 * as exceptions that name the object or the place. World, clock and services are global, so one
 * game has to end before the next begins.
 */
#include "tests/support/fast_game.h"

#include <filesystem>
#include <fstream>

#include "engine/clock.h"
#include "engine/data/random.h"
#include "engine/data/record.h"
#include "engine/draw/graphics.h"
#include "engine/draw/screen.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "engine/touch/input.h"
#include "game/components.h"
#include "game/core/side_random.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_backup.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/game.h"
#include "game/location/scene_art_manager.h"
#include "game/ui/hud/announcements.h"
#include "tests/support/reach.h"

namespace {

constexpr double frame = 0.02;
constexpr double patience = 2;  // seconds that a player waits for a button to come in

// Kept outside the object and set before Boot, so a Restart treats the player as the first start
// did. The constructor clears it for the next test.
bool isNewPlayer = false;

void PassTutorials(GameState& game) {
    game.HasCompletedTutorial = game.HasCompletedCustomerTipsTutorial = game.HasCompletedCostumeTutorial =
        true;
    game.TutorialStepNumber = 100;
    game.BottomHudSectionsToHide.clear();
    if (game.IsNewInstall) game.mLastFreeCrateCollectedStamp = 0;  // all the crates that he can have wait
}

// The condition is tested before each frame, so one that holds already costs no time. It is tested
// once more after the last frame before giving up.
bool PlayUntil(const std::function<bool()>& holds, double longest) {
    for (double played = 0; !holds(); played += frame) {
        if (played >= longest) return false;
        PlayFrame(frame);
    }
    return true;
}

// The current scene comes first, then the objects that outlast scenes.
Ref<Object> Find(std::string_view path) {
    Ref<Object> found = world().Scene().Find(path);
    return found ? found : world().Lasting().Find(path);
}

}  // namespace

FastGame::FastGame() {
    // A fixed start time and fixed seeds make each run of a test go the same way.
    Clock::StartStepped(StartTime);
    GlobalRandom().Seed(1);
    SideRandom().Seed(2);
    isNewPlayer = false;
    Announcements::AreWanted = false;
    RegisterGame();
    outside.device.OpenUrlsWith([](const std::string&) { return true; });
}

FastGame::~FastGame() {
    EndGame();
    screen() = {};
    Clock::FollowDevice();
}

void FastGame::Boot() {
    StartGame();
    auto hasBegun = [] {
        return GameStateManager::State() && GameStateManager::State()->InstallTimestamp > 0;
    };
    // The tutorials are marked as done as soon as the state has begun, before the wait for the
    // shop.
    if (!isNewPlayer && PlayUntil(hasBegun, 120)) PassTutorials(*GameStateManager::State());
    auto stands = [] { return SceneArtManager::Instance() && SceneArtManager::Instance()->HasInitialized(); };
    if (!PlayUntil(stands, 120)) throw std::runtime_error("the game doesn't reach its shop");
}

void FastGame::BootAsNewPlayer() {
    isNewPlayer = true;
    Boot();
}

void FastGame::BootWith(const std::string& savedGame, bool asNewPlayer) {
    GameState game;
    if (!FromJson(savedGame, game)) throw std::runtime_error("this is no saved game");
    // The clock is moved up to the time of the save but never back: a save 100 seconds ahead
    // advances it by 100, an older one by 0.
    Clock::Advance(std::max(0.0, double(game.TrackedTs) - Clock::UnixSeconds()));
    // The save must be in the preferences before Boot, where the starting game looks for it.
    services().preferences.SetText(GameStateSaveManager::GameDataPrefsKey, savedGame);
    isNewPlayer = asNewPlayer;
    Boot();
}

void FastGame::BootInSecondShop(bool asNewPlayer) {
    std::ifstream file(ArrivalFile());
    BootWith({std::istreambuf_iterator(file), {}}, asNewPlayer);
}

std::string FastGame::ArrivalFile() { return ProjectPath("tests/support/arrival_in_second_shop.json"); }

void FastGame::EndGame() {
    // The world goes first, while the state is still there for its objects.
    world().Clear();
    GameStateManager::SetState(nullptr);
    GameStateBackup::Settle();  // its folder may go next
}

void FastGame::Restart(double secondsAway) {
    world().Quit();
    EndGame();
    // The time away passes while no game is running.
    Clock::Advance(secondsAway);
    Boot();
}

void FastGame::BeAway(double seconds) {
    world().Pause(true);
    services().Pump();
    // The time passes in one jump between pause and return, with no frames played.
    Clock::Advance(seconds);
    world().Pause(false);
    Play(0.1);
}

void FastGame::Play(double seconds) {
    // Rounding keeps a quotient just below 5 from losing a frame.
    for (long frames = std::lround(seconds / frame); frames > 0; --frames) PlayFrame(frame);
}

void FastGame::WaitUntil(const std::function<bool()>& holds, double longest, const char* file, int line) {
    if (!PlayUntil(holds, longest))
        throw std::runtime_error(std::string("waited in vain at ") + file + ":" + std::to_string(line));
}

Object& FastGame::At(std::string_view path) {
    if (Ref<Object> found = Find(path)) return *found;
    throw std::runtime_error("nothing at " + std::string(path));
}

bool FastGame::IsActive(std::string_view path) { return At(path).ActiveInTree(); }

std::string FastGame::TextAt(std::string_view path) {
    Object& element = At(path);
    if (auto text = element.Get<TextRenderer>()) return text->text();
    if (auto text = element.GetBelow<TextRenderer>()) return text->text();
    throw std::runtime_error("no text at " + std::string(path));
}

void FastGame::Tap(Object& element) {
    // The path is noted now because the element may vanish while waiting; target then turns empty
    // and the message can still name it.
    std::string path = element.Path(), obstacle;
    auto isInReach = [&, target = Ref(&element)] {
        obstacle = target ? WhyOutOfReach(*target) : "it is gone";
        // Scrolling takes effect for the next check, a frame later.
        if (target && !obstacle.empty()) ScrollIntoView(*target);
        return obstacle.empty();
    };
    if (!PlayUntil(isInReach, patience)) throw std::runtime_error("can't tap " + path + ": " + obstacle);
    TapOver(element);
}

void FastGame::TapOver(const Object& element) {
    Vec2 pixel = PixelOf(element);
    input().FingerDown(0, pixel);
    input().FingerUp(0, pixel);
    // Both touches are already queued; two frames give the game time to act on them.
    Play(2 * frame);
}

void FastGame::DrawTo(const std::string& file) {
    Vec2 size = screen().Size();
    if (!graphics().OpenOffScreen(int(size.x), int(size.y))) throw std::runtime_error("can't draw here");
    DrawWorld();
    bool isSaved = graphics().Save(file);
    // The picture is closed before a failure is thrown, so later drawing isn't left off screen.
    graphics().Close();
    if (!isSaved) throw std::runtime_error("can't write " + file);
}

void FastGame::SavePicture(const std::string& name) {
    const char* folder = std::getenv("PLANTARO_PICTURES");
    // Without this variable no picture is drawn, so tests can call this freely.
    if (!folder || !*folder) return;
    std::filesystem::create_directories(folder);
    DrawTo(std::filesystem::path(folder) / (name + ".png"));
}
