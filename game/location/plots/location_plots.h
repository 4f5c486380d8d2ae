#pragma once

#include "engine/object/object.h"

class StationTable;
class WeedPlot;
class WorkerBase;

// The plots of a shop, and where on them there is something to trim.
class LocationPlots {
public:
    void Collect(const Object& scene);

    const std::vector<Ref<WeedPlot>>& All() const { return plots; }
    Ref<WeedPlot> FindWeedPlotById(int plotId) const;
    Ref<WeedPlot> FindRandomUnlockedWeedPlot(const WorkerBase& worker) const;
    // Any bed of any plot that has room for the worker.
    Ref<StationTable> FindAvailableStrain(const WorkerBase& worker) const;
    Ref<StationTable> FindFirstStrainTable() const;

private:
    std::vector<Ref<WeedPlot>> plots;
};
