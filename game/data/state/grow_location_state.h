#pragma once

#include "game/data/state/location_tracker_data.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/tracker_data.h"
#include "game/data/state/upgrade_state.h"
#include "game/data/state/weed_plot_state.h"

struct LevelSettings;
struct ProductStationSetting;

// A shop of the player's, in the main game or at an event: its cash, its staff and all that was built there.
class GrowLocationState : public SavedRecord {
public:
    explicit GrowLocationState(std::string_view locationId = {}) : LocationId(locationId) {}

    OrNull<std::string> LocationId;
    double UncollectedCash = 0;  // earned while the player was elsewhere; paid when he comes back
    int64_t LastVisitTs = 0;
    float GemProfitMultiplier = 0;
    OrNull<std::vector<float>> TrimSpeedMultipliers;  // of every plot's harvest time
    Shared<TrackerData> IncomeTrackerData;

    int NumCustomers = 0;  // the most at a time, vehicles included
    int NumWorkers = 0;
    int NumCashiers = 0;
    int NumWaiters = 0;
    int NumChefs = 0;
    int NumGardeners = 0;
    int NumCustomerTablesUnlocked = 0;

    float WorkerSpeedPercentIncrease = 0;
    int BaseOrderSizeIncrease = 0;
    OrNull<std::vector<float>> OrderSizeIncreaseChances;
    int PreferredProductSelection = 0;
    double mHighestProfitPerSecond = 0;
    double LifeTimeEarning = 0;  // collected or not
    OrderedMap<std::string, int64_t> HudAlertLastShownTimeLookup;

    RecordList<WeedPlotState> WeedPlots;
    RecordMap<ProductStationState, int> ProductStations;  // by product
    RecordMap<UpgradeState> UpgradeStates;
    float AllProfitMultiplier = 0;
    bool HasSeenOpenPopup = false;
    int ExpansionsAdded = 0;

    // Of this run only.
    int PrestigeCount = 0;
    std::optional<LocationTrackerData> MeasuredIncome;

    static void Fields(auto& f) {
        using S = GrowLocationState;
        f("i", &S::LocationId)("uc", &S::UncollectedCash)("tlv", &S::LastVisitTs);
        f("gpx", &S::GemProfitMultiplier)("tsi", &S::TrimSpeedMultipliers)("iitd", &S::IncomeTrackerData);
        f("ns", &S::NumCustomers)("nw", &S::NumWorkers)("ncs", &S::NumCashiers)("nwaitors", &S::NumWaiters);
        f("nchefs", &S::NumChefs)("ngardeners", &S::NumGardeners)("nctu", &S::NumCustomerTablesUnlocked);
        f("wspi", &S::WorkerSpeedPercentIncrease)("bosi", &S::BaseOrderSizeIncrease);
        f("osics", &S::OrderSizeIncreaseChances)("pps", &S::PreferredProductSelection);
        f("mpps", &S::mHighestProfitPerSecond)("lte", &S::LifeTimeEarning);
        f("hals", &S::HudAlertLastShownTimeLookup)("weedps", &S::WeedPlots)("bps", &S::ProductStations);
        f("upgs", &S::UpgradeStates)("apm", &S::AllProfitMultiplier)("hsop", &S::HasSeenOpenPopup);
        f("ea", &S::ExpansionsAdded)("c", &S::cash);
    }

    // What the location begins with when the player first comes here. False when the configuration doesn't
    // know the location, or doesn't yet.
    bool LoadDefaults();
    // Gives a player whose shop once began with fewer staff, customers or tables what it begins with now.
    void CatchUpWithNewcomers();
    // Brings their numbers down to what a shop can hold.
    void LimitHeadCounts();

    // What can be spent here. Adding and deducting never make it negative or infinite.
    double Cash() const { return cash; }
    void _SetCash(double amount);
    // Goes to the uncollected cash while the player is elsewhere.
    void AddCash(double amount);
    // Makes that spendable, where the player is now, and tells how much it was. It has been counted as earned
    // already. Small change stays where it is.
    double CollectUncollectedCash();
    // Takes the whole part of the price. False, and nothing taken, when the cash doesn't reach.
    bool DeductCash(double amount);

    Ptr<const LevelSettings> LocationSetting() const;
    // As it was measured lately.
    double ProfitPerSecond() const;
    double BaseProfitPerSecond() const { return ProfitPerSecond(); }
    bool IsEventLocation() const;
    int DisplayPrestigeLevel() const { return PrestigeCount + 1; }
    // Customers a second at the location where the player is; none where the configuration has lost it.
    static float CustomerRate();

    Ptr<ProductStationState> FindProductStationStateByProductId(int productId);
    Ptr<ProductStationState> FindProductStationStateByStationId(int stationId);
    // A record goes with its product, whatever number the balance gives the station.
    ProductStationState& FindOrCreateProductStationState(const ProductStationSetting& setting);
    Ptr<UpgradeState> FindUpgradeState(std::string_view key);
    Ptr<UpgradeState> FindOrCreateUpgradeState(std::string_view key);
    Ptr<WeedPlotState> FindWeeedPlot(int plotId);
    WeedPlotState& FindOrCreateWeedPlot(int plotId);

private:
    void PayIn(double amount);
    bool IsOnTheMenu(int productId) const;

    double cash = 0;
};
