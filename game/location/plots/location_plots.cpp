/*
 * Keeps the list of plots found below a scene and answers searches over it. Collect replaces the
 * list, so it has to run before the searches can find a plot and again when the plots change.
 */
#include "game/location/plots/location_plots.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/stations/station_table.h"
#include "game/people/worker_base.h"

void LocationPlots::Collect(const Object& scene) {
    auto found = scene.AllBelow<WeedPlot>();
    plots.assign(found.begin(), found.end());
}

Ref<WeedPlot> LocationPlots::FindWeedPlotById(int plotId) const {
    for (auto& plot : plots)
        if (plot->PlotId == plotId) return plot;
    return nullptr;
}

Ref<WeedPlot> LocationPlots::FindRandomUnlockedWeedPlot(const WorkerBase& worker) const {
    // Filtering a copy leaves the list of plots whole.
    auto open = plots;
    std::erase_if(
        open, [&](auto& plot) { return !plot->IsUnlocked() || !plot->SupportsRole(worker.WorkerRole()); });
    return OrvantisListExtensions::Random(open);
}

Ref<StationTable> LocationPlots::FindAvailableStrain(const WorkerBase& worker) const {
    std::vector<Ref<StationTable>> available;
    // The draw is over the pooled beds of the plots, not over a plot first.
    for (auto& plot : plots)
        std::ranges::copy(plot->GetAvailableTables(worker), std::back_inserter(available));
    return OrvantisListExtensions::Random(available);
}

Ref<StationTable> LocationPlots::FindFirstStrainTable() const {
    return plots.empty() ? nullptr : plots.front()->FirstTable();
}
