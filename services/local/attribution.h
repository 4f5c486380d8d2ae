#pragma once

#include "services/call.h"
#include "services/local/recorder.h"

// Stands in for the service that finds out which advertisement brought a player, and what he is worth. What
// it is told goes to the recorder, and all its players came by themselves.
class Attribution {
public:
    explicit Attribution(Recorder& recorder) : recorder(recorder) {}

    // The callback hears where the player came from. The parameters go with all reports.
    [[nodiscard]] Call<DynamicValue> Start(const DynamicValue::Object& partnerParameters,
                                           Call<DynamicValue>::Callback callback) {
        recorder.Add(name, "start", partnerParameters);
        return calls.AnswerAtOnce(std::move(callback),
                                  DynamicValue::Object{{"network", "Organic"}, {"trackerName", "Organic"}});
    }
    void Track(const std::string& eventToken, DynamicValue revenue = {}) {
        recorder.Add(name, eventToken, std::move(revenue));
    }

    void Pump() { calls.Pump(); }

private:
    static constexpr const char* name = "attribution";

    Recorder& recorder;
    CallQueue<DynamicValue> calls{DynamicValue()};
};
