#pragma once

#include "game/data/state/saved_record.h"

class JsonWriter;
struct ConsumableBoostSetting;

// A boost that the player has bought and that runs or waits for its turn.
class ConsumableBoostState : public SavedRecord {
public:
    ConsumableBoostState() = default;
    explicit ConsumableBoostState(std::string_view boostKey);

    OrNull<std::string> Id;  // also the name of its countdown timer
    OrNull<std::string> BoostKey;
    bool HasStarted = false;
    double AddedDuration = 0;  // bought while it waits

    static void Fields(auto& f) {
        using S = ConsumableBoostState;
        f("id", &S::Id)("bk", &S::BoostKey)("hs", &S::HasStarted)("ad", &S::AddedDuration);
    }

    const std::string& TimerKey() const { return Id; }
    // How long it is going to run once it starts.
    double FullDuration() const;
    void Start();
    double TimeLeft() const;
    bool HasTimeLeft() const;
    void ExtendTimer(double seconds);
    // Looked up once: the row that the boost was bought under counts until it ends.
    Ptr<const ConsumableBoostSetting> Setting() const;

private:
    mutable Ptr<const ConsumableBoostSetting> setting;
};

// Added time is written only where there is some.
void WriteJson(JsonWriter& writer, const ConsumableBoostState& boost);
