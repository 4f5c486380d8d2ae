#include "tools/synth/room.h"

#include <array>

namespace {

// A wall that throws sound back later, a little duller each time.
class Wall {
public:
    explicit Wall(int delay) : line(delay) {}

    float Hear() const { return line[at]; }
    void Reflect(float value) {
        dull += (value - dull) * 0.45f;
        line[at] = dull;
        at = (at + 1) % line.size();
    }

private:
    std::vector<float> line;
    size_t at = 0;
    float dull = 0;
};

}  // namespace

// Eight walls that all feed each other; the odd ones are heard on the left, the even ones on the right.
Recording Room::Echo(const Recording& sound) {
    constexpr float Seconds = 1.4f, Kept = 0.8f;
    std::array walls{Wall(1031), Wall(1327), Wall(1523), Wall(1783),
                     Wall(1997), Wall(2221), Wall(2503), Wall(2741)};
    Recording echo;
    echo.Grow(sound.Length() + size_t(Seconds * Recording::Rate));
    for (size_t i = 0; i < echo.Length(); i++) {
        std::array<float, walls.size()> heard;
        float sum = 0;
        for (size_t w = 0; w < walls.size(); w++) sum += heard[w] = walls[w].Hear();
        float left = i < sound.Length() ? sound.left[i] : 0, right = i < sound.Length() ? sound.right[i] : 0;
        for (size_t w = 0; w < walls.size(); w++) {
            float others = heard[w] - sum * 2 / float(walls.size());
            walls[w].Reflect((w % 2 ? right : left) * 0.35f + others * Kept);
            (w % 2 ? echo.right : echo.left)[i] += heard[w];
        }
    }
    return echo;
}
