#include "game/data/state/game_state_save_manager.h"

#include "engine/data/numbers.h"
#include "engine/data/record.h"
#include "engine/log.h"
#include "game/account/link_action_manager.h"
#include "game/app/analytics_manager.h"
#include "game/boot/game_manager_controller.h"
#include "game/core/api_request.h"
#include "game/core/build_info_manager.h"
#include "game/core/crypto_helper.h"
#include "game/core/dev.h"
#include "game/core/device_state_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_backup.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/vip_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/gift_popup.h"
#include "game/store/purchased_goods.h"
#include "game/travel/destination.h"
#include "services/services.h"

namespace {

constexpr const char* UnreadableKey = "GameDataV4_unreadable";
constexpr const char* ReplacedKey = "GameDataV4_replaced";
constexpr const char* CloudSaveHeldKey = "GameDataV4_cloudSaveHeld";
constexpr int MostReplaced = 5, MostOfOneGame = 3;
constexpr double JustBegun = 600;  // seconds

// What tells which of two saved texts is the later one.
struct GameStateSessionCountOnly {
    OrNull<std::string> mStoredPlayerId;
    int SessionCount = 0;

    static void Fields(auto& f) {
        f("pid", &GameStateSessionCountOnly::mStoredPlayerId)("scnt",
                                                              &GameStateSessionCountOnly::SessionCount);
    }
};

void Report(const char* event, const AnalyticProperties& properties = {}) {
    if (auto analytics = GameAccess::analyticsManager()) analytics->Send(event, properties, false);
}

// A text of another kind can read as a game too, but not as one that is somewhere.
Shared<GameState> ReadGame(const std::string& text, std::string& reason) {
    auto game = std::make_shared<GameState>();
    if (!FromJson(text, *game, &reason)) return nullptr;
    if (!game->CurrentLocationId.empty()) return game;
    reason = "a game without a location";
    return nullptr;
}

// What is the player's whichever game he plays: his subscription, and what was sent to him, or ordered, and
// hasn't reached him yet.
void HandOver(GameState& left, GameState& entered) {
    if (left.mVIPState && left.mVIPState->IsVIP() && !entered.vipState().IsVIP())
        entered.mVIPState = left.mVIPState;
    LinkActionManager::HandOver(left, entered);
    GiftPopup::HandOver(left, entered);
    PurchasedGoods::HandOver(left, entered);
}

// Who goes on with the same game on two devices in turns leaves a state of it each time, which shall push
// nothing else out.
void AddReplaced(std::vector<Shared<GameState>>& games, Ptr<GameState> left) {
    if (!GameStateSaveManager::IsWorthKeeping(*left)) return;
    left->SavedTimestamp = TimeManager::Time();
    games.insert(games.begin(), Shared<GameState>(left));
    int ofThisGame = 0;
    std::erase_if(games, [&](const Shared<GameState>& game) {
        return game->SaveID == left->SaveID && ++ofThisGame > MostOfOneGame;
    });
    if (std::ssize(games) > MostReplaced) games.pop_back();
}

std::string ToText(const std::vector<Shared<GameState>>& games) {
    DynamicValue::List texts;
    for (auto& game : games) texts.push_back(game->JSON());
    return ToJson(DynamicValue(texts));
}

void ReportUnreadable(const std::string& text, const std::string& reason) {
    std::string id = CryptoHelper::Sha1(NewGuid());
    LogError("GameStateSaveManager.LoadLocal: a saved game can't be read: " + reason);
    auto request = std::make_shared<ApiRequest>("/players/data/logException");
    request->AddField("exceptionId", id);
    request->AddField("exception", reason);
    request->AddField("exceptionSource", "GameStateSaveManager");
    request->AddField("data", text);
    request->Send();
    Report("game_state_load_error", {{"exception_id", id},
                                     {"data_length", text.size()},
                                     {"exception", reason},
                                     {"exception_source", "GameStateSaveManager"}});
}

// The game goes on with its other copy.
void ReportBackup(const char* event, const std::string& reason) {
    Dev::LogNonFatalException(reason);
    Report(event, {{"exception", reason}, {"exception_source", "GameStateSaveManager"}});
}

// A clock that is beyond belief counts as never set: the next trusted time sets it, and pays nothing.
void MendClock(GameState& game) {
    if (game.TrackedTs <= TimeManager::MaxTimeValue()) return;
    game.TrackedTs = 0;
    game.HighestClientTs = 0;
}

// Free and paid gems together are still a number that can be counted.
void MendGems(GameState& game) {
    game.mFreeGems = std::max(0, game.mFreeGems);
    game.mPaidGems = std::clamp(game.mPaidGems, 0, std::numeric_limits<int>::max() - game.mFreeGems);
}

// Under a key that is still free.
void SetAside(const std::string& text) {
    Preferences& preferences = services().preferences;
    std::string key = UnreadableKey;
    for (int number = 2; preferences.Has(key); ++number) key = UnreadableKey + std::to_string(number);
    preferences.SetText(key, text);
}

}  // namespace

void GameStateSaveManager::OnBootupStarted() {
    LoadLocal();
    if (!gameState()->IsNewInstall) SaveCloud();
}

// Whatever copy can be read counts, the later one first. From then on the preferences hold the live game.
void GameStateSaveManager::LoadLocal() {
    Log("GameStateSaveManager.LoadLocal: Loading local data");
    Preferences& preferences = services().preferences;
    const std::string saved = preferences.GetText(GameDataPrefsKey);
    Shared<GameState> game;
    std::vector<std::string> unreadable;
    bool isStored = true;
    for (const std::string& text : {GetLocalGameStateJson(true), saved, GameStateBackup::Read()}) {
        if (text.empty() || game || std::ranges::count(unreadable, text)) continue;
        std::string reason;
        game = ReadGame(text, reason);
        isStored = game && text == saved;
        if (game) continue;
        ReportUnreadable(text, reason);
        unreadable.push_back(text);
    }

    if (game) {
        MendClock(*game);
        MendGems(*game);
        GameStateManager::SetState(game);
        MendCash();
    } else {
        StartNewGame();
    }
    if (gameState()->SaveID.empty()) gameState()->SaveID = NewGuid();
    timePassedLocalSave = 0;
    if (isStored) return;

    preferences.Together([&] {
        for (const std::string& text : unreadable) SetAside(text);
        if (!game) preferences.SetInt(CloudSaveHeldKey, 1);
        SaveLocal(gameState());
    });
}

// It has to be live before it gets its defaults: the first timer runs in the live game. The device may know
// the player though his game is lost.
void GameStateSaveManager::StartNewGame() {
    LogWarning("GameStateSaveManager.StartNewGame: NO LOCAL DATA FOUND -- New Install");
    GameStateManager::SetState(std::make_shared<GameState>());
    GameState& game = *gameState();
    game.LoadDefaults();
    game.IsNewInstall = true;
    game.InstallVersion = BuildInfoManager::VersionString();
    game.SetPlayerID(game.PlayerID());
}

// Cash that was lost to a miscalculation comes back as more than anyone can spend.
void GameStateSaveManager::MendCash() {
    GrowLocationState& location = *gameState()->CurrentLocationState();
    if (!std::isnan(location.Cash())) return;
    location._SetCash(std::numeric_limits<float>::max());
    location.LifeTimeEarning = location.Cash();
    StartRoutine(ReportCash());
}

Routine GameStateSaveManager::ReportCash() {
    co_await Until([] { return analyticsManager() && world().SceneIndex() > 0; });
    analyticsManager()->Send("cash_nan");
}

std::string GameStateSaveManager::GetLocalGameStateJson(bool logMismatch) const {
    std::string saved = services().preferences.GetText(GameDataPrefsKey);
    if (!defaultSettings()->UseSessionMismatchProtection || !DoesBackupFileExist()) return saved;
    std::string backup = GameStateBackup::Read();
    GameStateSessionCountOnly ofSaved, ofBackup;
    if (std::string reason; !FromJson(saved, ofSaved, &reason) || !FromJson(backup, ofBackup, &reason)) {
        LogError("Failed to load gamestate backup file " + reason);
        ReportBackup("game_state_backup_load_error", reason);
        return saved;
    }
    if (ofSaved.mStoredPlayerId != ofBackup.mStoredPlayerId || ofSaved.SessionCount == ofBackup.SessionCount)
        return saved;

    bool isBackupLater = ofBackup.SessionCount > ofSaved.SessionCount;
    if (logMismatch) {
        Report("game_state_session_mismatch",
               {{"player_prefs_session_count", ofSaved.SessionCount},
                {"local_file_session_count", ofBackup.SessionCount},
                {"session_count_difference", std::abs(ofSaved.SessionCount - ofBackup.SessionCount)},
                {"player_prefs_json_length", saved.size()},
                {"local_file_json_length", backup.size()},
                {"game_state_chosen", isBackupLater ? "local_file" : "player_prefs"}});
    }
    return isBackupLater ? backup : saved;
}

void GameStateSaveManager::SaveLocal(Ptr<const GameState> state) {
    timePassedLocalSave = 0;
    auto text = std::make_shared<const std::string>(state ? state->JSON() : "");
    if (!text->starts_with('{')) return ReportUnsaved(!state, *text);
    if (defaultSettings()->UseSessionMismatchProtection) {
        if (GameStateBackup::TakeFailure())
            ReportBackup("game_state_backup_save_error", "the backup file can't be written");
        GameStateBackup::Write(text);
    } else {
        GameStateBackup::Delete();
    }
    services().preferences.SetText(GameDataPrefsKey, text);
}

// What was saved before stays.
void GameStateSaveManager::ReportUnsaved(bool wasNull, const std::string& text) const {
    Report("game_state_save_error", {{"was_state_null", wasNull},
                                     {"serialized_json", wasNull ? DynamicValue() : DynamicValue(text)},
                                     {"local_state_json_len", GetLocalGameStateJson(true).size()}});
}

void GameStateSaveManager::Save() { SaveLocal(gameState()); }

// A copy that is still on its way is followed by another.
void GameStateSaveManager::SaveRespectively(bool doLocalSave, bool doCloudSave) {
    auto game = gameState();
    if (cloudSaving && std::exchange(doCloudSave, false)) CloudSaveNow = true;
    if (!(doLocalSave || doCloudSave)) return;
    if (game) game->SavedTimestamp = TimeManager::Time();
    if (doLocalSave) SaveLocal(game);
    if (doCloudSave && DeviceStateManager::IsConnectedToInternet()) SaveCloud();
}

void GameStateSaveManager::SaveCloud() {
    timePassedCloudSave = 0;
    if (!IsCloudSaveAllowed()) return;
    cloudSaving = true;
    auto request = std::make_shared<ApiRequest>("players/data/save");
    request->AddField("state", services().preferences.GetText(GameDataPrefsKey));
    request->Callback = [self = Ref(this)](const ApiResponse&) {
        if (!self) return;
        self->timePassedCloudSave = 0;
        self->cloudSaving = false;
    };
    request->Send();
}

bool GameStateSaveManager::IsCloudSaveAllowed() const {
    return !services().preferences.Has(CloudSaveHeldKey);
}
void GameStateSaveManager::AllowCloudSave() { services().preferences.Delete(CloudSaveHeldKey); }

float GameStateSaveManager::CloudSaveInterval() const {
    bool isMobile =
        DeviceStateManager::InternetReachability() == Reachability::ReachableViaCarrierDataNetwork;
    return isMobile ? defaultSettings()->CloudSaveCarrierInterval : defaultSettings()->CloudSaveWiFiInterval;
}

// Each copy costs its frame something, so the two never share one.
void GameStateSaveManager::Update() {
    float seconds = world().Frame().Delta;
    timePassedLocalSave += seconds;
    bool canSaveCloud = !cloudSaving && DeviceStateManager::IsConnectedToInternet();
    if (canSaveCloud) timePassedCloudSave += seconds;
    bool doCloudSave =
        canSaveCloud && (std::exchange(CloudSaveNow, false) || timePassedCloudSave > CloudSaveInterval());
    SaveRespectively(!doCloudSave && timePassedLocalSave > defaultSettings()->LocalSaveInterval, doCloudSave);
}

// A video or a payment is no end of a session.
void GameStateSaveManager::OnGamePaused() {
    auto game = gameState();
    if (!game || GameStateManager::LostFocusReason != AppBackgroundReason::Unknown) return;
    ++game->SessionCount;
    SaveToDisk();
}

void GameStateSaveManager::OnGameQuit() { SaveToDisk(); }

// The system may end the app as soon as this returns.
bool GameStateSaveManager::SaveToDisk() {
    Save();
    bool isWritten = services().preferences.Flush();
    GameStateBackup::Settle();
    return isWritten;
}

bool GameStateSaveManager::IsPlayable(const GameState& state) {
    if (!EventManager::IsEventId(state.CurrentLocationId))
        return Destination(state.CurrentLocationId).IsKnown();
    return std::ranges::all_of(state.AllGrowLocationsState, [](auto& place) {
        return EventManager::IsEventId(place.first) || Destination(place.first).IsKnown();
    });
}

bool GameStateSaveManager::IsWorthKeeping(const GameState& state) {
    return state.TimeSpentInGame >= JustBegun || state.TotalPurchaseCount > 0;
}

// The backup follows with the next save: written before all this is on disk, it would bring the chosen game
// back without the one that was left.
bool GameStateSaveManager::LoadGameState(Shared<GameState> state, const std::string& setPlayerId) {
    if (!state || !IsPlayable(*state)) return false;
    auto replaced = ReplacedGames();
    std::erase_if(replaced, [&](const Shared<GameState>& game) {
        return game->SaveID == state->SaveID && game->TimeSpentInGame == state->TimeSpentInGame;
    });
    if (auto live = gameState(); live && live.Get() != state.get()) {
        HandOver(*live, *state);
        AddReplaced(replaced, live);
    }

    Preferences& preferences = services().preferences;
    preferences.Together([&] {
        ClearAllPlayerData();
        preferences.SetText(ReplacedKey, ToText(replaced));
        if (!setPlayerId.empty()) state->SetPlayerID(setPlayerId);
        preferences.SetText(GameDataPrefsKey, state->JSON());
    });
    preferences.Flush();
    GameStateManager::SetState(state);
    GameManagerController::Reboot();
    return true;
}

std::vector<Shared<GameState>> GameStateSaveManager::ReplacedGames() {
    DynamicValue texts;
    if (!FromJson(services().preferences.GetText(ReplacedKey), texts)) return {};
    std::vector<Shared<GameState>> games;
    std::string reason;
    for (const DynamicValue& text : texts.Items())
        if (auto game = ReadGame(text.Text(), reason)) games.push_back(game);
    return games;
}

bool GameStateSaveManager::DoesBackupFileExist() { return GameStateBackup::Exists(); }
void GameStateSaveManager::ClearGameStateBackupFile() { GameStateBackup::Delete(); }

void GameStateSaveManager::ClearAllPlayerData() {
    services().preferences.DeleteAll();
    services().credentials.Clear();
    ClearGameStateBackupFile();
}
