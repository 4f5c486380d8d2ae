/*
 * Records a tester's progress through an event as tab-separated rows. The data lives in the
 * preferences under the keys below, so the static getters work without an instance, and
 * IsRecording merely asks whether the component exists. StartRecording resets the stored values,
 * makes the component and asks the backend for a worksheet; RecordSnapshot adds a row to the
 * stored text and then sends it; StopRecording clears the id and the rows and destroys the
 * component. Requests go out only while there is an editor test event, and their answers arrive
 * later in the two Process methods.
 */
#include "game/devtools/event_playtest_stats_recorder.h"

#include "engine/data/random.h"
#include "game/core/api_request.h"
#include "game/core/crypto_helper.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/ui/overlay_message.h"
#include "services/services.h"

namespace {

constexpr const char* eventKey = "epsr_ev_id";
constexpr const char* recordingKey = "epsr_recording_id";
constexpr const char* rowKey = "epsr_row";
constexpr const char* rowsKey = "epsr_snapshotData";
constexpr const char* sheetKey = "epsr_runSheetName";

Preferences& Stored() { return services().preferences; }

// Callers that change several values set the others first and end with this, so that one flush
// comes after them all.
void StoreNow(const char* key, const std::string& text) {
    Stored().SetText(key, text);
    Stored().Flush();
}

// Null while no event is being tried out.
std::shared_ptr<ApiRequest> SheetRequest(ApiCallback callback) {
    auto event = EventManager::EditorTestEvent();
    if (!event) return nullptr;
    auto request = std::make_shared<ApiRequest>("/admin/playtest-recorder");
    request->AddField("balanceId", event->BalanceKey());
    request->AddField("durationDays", std::to_string(event->DurationDays));
    request->Callback = std::move(callback);
    return request;
}

// Tells the tester when it didn't.
bool WentWell(const ApiResponse& response, std::string problem) {
    // An error counts even if the answer also holds "success". An answer with neither is a failure
    // as well, and its message then has no detail after it.
    if (response.ContainsKey("error"))
        problem += ": " + response.Get("error").Text();
    else if (response.ContainsKey("success"))
        return true;
    GameAccess::overlayMessage()->Show("EventPlaytestStatsRecorder::" + problem);
    return false;
}

}  // namespace

EventPlaytestStatsRecorder& EventPlaytestStatsRecorder::Instance() {
    CreateIfNotRunning();
    return *mInstance;
}

void EventPlaytestStatsRecorder::CreateIfNotRunning() {
    // A component that is already in the world is taken over, so an empty reference doesn't lead
    // to a second one.
    if (!mInstance) mInstance = world().Find<EventPlaytestStatsRecorder>();
    if (!mInstance)
        mInstance = &world().Lasting().AddChild("GameplayStatsRecorder").Add<EventPlaytestStatsRecorder>();
}

std::string EventPlaytestStatsRecorder::RecordingEventId() { return Stored().GetText(eventKey); }
std::string EventPlaytestStatsRecorder::CurrentRecordingId() { return Stored().GetText(recordingKey); }
int EventPlaytestStatsRecorder::RecordingNextRowId() { return Stored().GetInt(rowKey); }
std::string EventPlaytestStatsRecorder::CurrentSnapshotData() { return Stored().GetText(rowsKey); }
std::string EventPlaytestStatsRecorder::CurrentRunSheetName() { return Stored().GetText(sheetKey); }

std::string EventPlaytestStatsRecorder::NewRecordingId() {
    // As doubles, the bounds can lie twice the largest float apart, a distance that would overflow
    // a float. The id is the hash of the drawn number's text.
    constexpr double largest = std::numeric_limits<float>::max();
    return CryptoHelper::Sha1(NumberText(float(GlobalRandom().Real(-largest, largest))));
}

std::string EventPlaytestStatsRecorder::StartRecording(const std::string& eventId) {
    Stored().SetText(eventKey, eventId);
    Stored().SetInt(rowKey, 0);
    Stored().SetText(recordingKey, NewRecordingId());
    StoreNow(rowsKey, "");
    CreateIfNotRunning();
    InitAutomatedRecording();
    return CurrentRecordingId();
}

void EventPlaytestStatsRecorder::StopRecording() {
    Stored().SetText(recordingKey, "");
    // The event's id stays stored, so Snapshot can still look up that event's state after the
    // recording has ended.
    StoreNow(rowsKey, "");
    if (mInstance) mInstance->object().Destroy();
}

std::optional<EventStatsSnapshot> EventPlaytestStatsRecorder::Snapshot() {
    auto event = EventManager::ActivePlayerEvent();
    if (!event) event = gameState()->FindEventState(RecordingEventId());
    // An empty result is no error: RecordSnapshot takes it and records nothing.
    if (!event) return {};
    return EventStatsSnapshot::FromEventState(*event);
}

void EventPlaytestStatsRecorder::RecordSnapshot(const std::optional<EventStatsSnapshot>& snapshot) {
    if (!snapshot) return;
    std::string row = snapshot->ToTabSeparated();
    // The row is stored before it is sent, so it is kept when the request fails or when no event
    // is being tried out.
    StoreNow(rowsKey, CurrentSnapshotData() + row + "\n");
    RecordToSheet(row);
}

void EventPlaytestStatsRecorder::InitAutomatedRecording() {
    auto request = SheetRequest(ProcessInitAutomatedRecordingResponse);
    if (!request) return;
    // Rows go to the same address, and this field marks the request that wants a new worksheet
    // instead.
    request->AddField("isInit", "true");
    request->Send();
}

void EventPlaytestStatsRecorder::ProcessInitAutomatedRecordingResponse(const ApiResponse& response) {
    // A successful answer without a sheet name leaves the stored name as it is.
    if (WentWell(response, "InitAutomatedRecording There was a problem creating the run worksheet") &&
        response.ContainsKey("sheetName"))
        StoreNow(sheetKey, response.Get("sheetName").Text());
}

void EventPlaytestStatsRecorder::RecordToSheet(const std::string& snapshotTabSeparated) {
    auto request = SheetRequest(ProcessRecordToSheetResponse);
    if (!request) return;
    request->AddField("snapshotTabSeparated", snapshotTabSeparated);
    // Without a stored name the field is left out rather than sent empty.
    if (std::string sheet = CurrentRunSheetName(); !sheet.empty()) request->AddField("sheetName", sheet);
    request->Send();
}

void EventPlaytestStatsRecorder::ProcessRecordToSheetResponse(const ApiResponse& response) {
    WentWell(response, "RecordToSheet There was a problem recording the snapshot");
}
