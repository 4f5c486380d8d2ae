#pragma once

#include "game/core/base_component.h"
#include "game/devtools/event_stats_snapshot.h"

class ApiResponse;

// Keeps snapshots of a tester's way through an event, a row each, in the preferences, where they outlive a
// restart. While a designer is trying an event out, they also go to a worksheet at the backend.
class EventPlaytestStatsRecorder : public BaseComponent {
public:
    static EventPlaytestStatsRecorder& Instance();
    static bool IsRecording() { return bool(mInstance); }
    static void CreateIfNotRunning();

    static std::string RecordingEventId();
    static std::string CurrentRecordingId();  // empty while there is no recording
    static int RecordingNextRowId();
    static std::string CurrentSnapshotData();
    static std::string CurrentRunSheetName();

    static std::string NewRecordingId();
    // Gives the recording's id.
    static std::string StartRecording(const std::string& eventId);
    static void StopRecording();
    // Of the event that the player has joined, else of the one being recorded.
    static std::optional<EventStatsSnapshot> Snapshot();
    static void RecordSnapshot(const std::optional<EventStatsSnapshot>& snapshot);

    static void ProcessInitAutomatedRecordingResponse(const ApiResponse& response);
    static void ProcessRecordToSheetResponse(const ApiResponse& response);

private:
    static void InitAutomatedRecording();
    static void RecordToSheet(const std::string& snapshotTabSeparated);

    static inline Ref<EventPlaytestStatsRecorder> mInstance;
};
