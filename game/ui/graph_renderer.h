#pragma once

#include <span>

#include "engine/draw/line_renderer.h"

// Numbers as the short texts in which they are stored, and back. A text that is no number reads as 0.
class SerializationHelper {
public:
    static std::vector<float> ToFloatList(std::span<const std::string> texts);
    static std::vector<std::string> ToStringList(std::span<const float> numbers);
};

// A graph as it is stored: its range, and each value as a share of that.
struct IncomeGraphData {
    double YMin = 0, YMax = 0;
    std::vector<std::string> Shares;

    static void Fields(auto& f) {
        f("a", &IncomeGraphData::YMin)("b", &IncomeGraphData::YMax)("c", &IncomeGraphData::Shares);
    }

    std::vector<float> DataValues() const { return SerializationHelper::ToFloatList(Shares); }
    void SetDataValues(std::span<const float> values) { Shares = SerializationHelper::ToStringList(values); }
};

// The latest values as a line across its rectangle: new ones come in on the right and push the oldest out.
class GraphRenderer : public Component {
public:
    static void Layout(Describe<GraphRenderer> d);

    Ref<LineRenderer> GraphLine;
    int PositionCount = 0;
    double YMin = 0, YMax = 0;   // the values at the bottom and at the top
    std::vector<double> Values;  // the oldest first

    void Initialize() { GraphLine->Points.resize(Capacity()); }
    void ResetValues();
    void AppendValue(double value);
    // Points for which there is no value yet stay where they are.
    void RenderData();
    // At least 1.
    double GetMaxValue() const;

    // To two digits of the range.
    IncomeGraphData PersistenceData() const;
    void SetPersistenceData(const IncomeGraphData& data);

private:
    size_t Capacity() const { return size_t(std::max(PositionCount, 0)); }
    double ShareOfRange(double value) const;
};
