/*
 * Runs an endless routine that draws a kind of weather by weight, brings rain and snow into line
 * with it and sleeps for a random time. The two are handled apart, each with its own copy of a
 * prefab, so that Both is simply the two at once.
 */
#include "game/location/effects/random_weather.h"

#include "engine/data/random.h"
#include "engine/routine/routine.h"
#include "game/core/orvantis_list_extensions.h"

void RandomWeather::Layout(Describe<RandomWeather> d) {
    d.Field("RainPrefab", &RandomWeather::RainPrefab)
        .Field("SnowPrefab", &RandomWeather::SnowPrefab)
        .Field("ChangeIntervalMin", &RandomWeather::ChangeIntervalMin)
        .Field("ChangeIntervalMax", &RandomWeather::ChangeIntervalMax)
        .Field("RainWeight", &RandomWeather::RainWeight)
        .Field("SnowWeight", &RandomWeather::SnowWeight)
        .Field("BothWeight", &RandomWeather::BothWeight)
        .Field("NoneWeight", &RandomWeather::NoneWeight);
}

void RandomWeather::Refresh() {
    // Without this a second Refresh would leave two loops at work, each changing the weather
    // behind the other's back.
    StopAllRoutines();
    StartRoutine(Change());
}

Routine RandomWeather::Change() {
    while (true) {
        currentWeatherType = PickWeather();
        bool both = currentWeatherType == WeatherTypes::Both;
        Fall(currentRain, RainPrefab, both || currentWeatherType == WeatherTypes::Rain);
        Fall(currentSnow, SnowPrefab, both || currentWeatherType == WeatherTypes::Snow);
        co_await Seconds(GlobalRandom().Real(ChangeIntervalMin, ChangeIntervalMax));
    }
}

RandomWeather::WeatherTypes RandomWeather::PickWeather() const {
    struct Candidate {
        WeatherTypes Type;
        int Weight;
    };
    std::vector<Candidate> candidates{{WeatherTypes::Rain, RainWeight},
                                      {WeatherTypes::Snow, SnowWeight},
                                      {WeatherTypes::Both, BothWeight},
                                      {WeatherTypes::None, NoneWeight}};
    // Weights of 3, 1, 0 and 4 leave Rain, Snow and None in the draw, with 8 in total. A kind with
    // no weight, or one below 0, can't come up.
    std::erase_if(candidates, [](auto& one) { return one.Weight <= 0; });
    // With no weight set at all it rains.
    if (candidates.empty()) return WeatherTypes::Rain;
    return OrvantisListExtensions::WeightedRandom(candidates, [](auto& one) { return one.Weight; })->Type;
}

void RandomWeather::Fall(Ref<Object>& current, const Ref<Object>& prefab, bool falls) {
    if (!falls && current) current->Destroy();
    // What falls already is left alone, so a change from Rain to Both keeps the same rain and only
    // adds snow. Without a prefab nothing falls, though the weather type is still set.
    if (!falls || current || !prefab) return;
    current = &Copy(*prefab, object());
    current->SetActive(true);
}

// Takes away the rain alone: the loop goes on, and CurrentWeatherType keeps its value until the
// next draw.
void RandomWeather::RemoveRain() { Fall(currentRain, RainPrefab, false); }
void RandomWeather::RemoveSnow() { Fall(currentSnow, SnowPrefab, false); }
