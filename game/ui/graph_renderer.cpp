/*
 * Keeps a window of the latest values and lays them out as the points of a line. AppendValue and
 * ResetValues redraw at once, while SetPersistenceData only replaces the data and needs a
 * RenderData after it to be seen. Initialize has to size the line first, as drawing fills only
 * points that exist. Drawing and storing both go through ShareOfRange.
 */
#include "game/ui/graph_renderer.h"

#include "game/core/number_helper.h"

std::vector<float> SerializationHelper::ToFloatList(std::span<const std::string> texts) {
    std::vector<float> numbers;
    for (const std::string& text : texts) numbers.push_back(ParseNumber<float>(text).value_or(0));
    return numbers;
}

std::vector<std::string> SerializationHelper::ToStringList(std::span<const float> numbers) {
    std::vector<std::string> texts;
    for (float number : numbers) texts.push_back(NumberText(number));
    return texts;
}

void GraphRenderer::Layout(Describe<GraphRenderer> d) {
    using G = GraphRenderer;
    d.Field("GraphLine", &G::GraphLine)
        .Field("PositionCount", &G::PositionCount)
        .Field("YMin", &G::YMin)
        .Field("YMax", &G::YMax)
        .Action("Initialize", &G::Initialize)
        .Action("AppendValue", &G::AppendValue);
}

void GraphRenderer::ResetValues() {
    Values.clear();
    RenderData();
}

void GraphRenderer::AppendValue(double value) {
    Values.push_back(value);
    // Keeps just the last Capacity() values, however many there are: with room for 3, a restored
    // list that has grown to 5 loses its first two.
    if (Values.size() > Capacity()) Values.erase(Values.begin(), Values.end() - std::ptrdiff_t(Capacity()));
    RenderData();
}

void GraphRenderer::RenderData() {
    Box area = object().rect().LocalBox();
    auto& points = GraphLine->Points;
    // The smallest of the three sizes counts, as the line may not be sized yet and restored values
    // may outnumber the positions.
    for (size_t i = 0; i < std::min({Values.size(), points.size(), Capacity()}); ++i)
        points[i] =
            area.Min + area.Size() * Vec2{float(i) / float(PositionCount), float(ShareOfRange(Values[i]))};
}

double GraphRenderer::GetMaxValue() const {
    return Values.empty() ? 1 : std::max(1.0, *std::max_element(Values.begin(), Values.end()));
}

IncomeGraphData GraphRenderer::PersistenceData() const {
    std::vector<float> shares;
    // Rounding loses detail: in a range of 0 to 200, 50.6 is a share of 0.253, is stored as 0.25
    // and comes back as 50.
    for (double value : Values)
        shares.push_back(float(NumberHelper::RoundToSignificantDigits(ShareOfRange(value), 2)));
    IncomeGraphData data{YMin, YMax, {}};
    data.SetDataValues(shares);
    return data;
}

void GraphRenderer::SetPersistenceData(const IncomeGraphData& data) {
    // The range must be set first, since the shares below are turned back into values by it.
    YMin = data.YMin;
    YMax = data.YMax;
    Values.clear();
    for (float share : data.DataValues()) Values.push_back(NumberHelper::LerpDouble(YMin, YMax, share));
}

// 0 at YMin and 1 at YMax, without a clamp: a value outside the range gives a share below 0 or
// above 1. An empty range gives 0 instead of a division by zero.
double GraphRenderer::ShareOfRange(double value) const {
    return YMax == YMin ? 0 : (value - YMin) / (YMax - YMin);
}
