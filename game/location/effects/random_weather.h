#pragma once

#include "game/core/base_component.h"

// Rain and snow that come and go by chance.
class RandomWeather : public BaseComponent {
public:
    enum class WeatherTypes { Rain, Snow, Both, None };

    static void Layout(Describe<RandomWeather> d);

    Ref<Object> RainPrefab, SnowPrefab;
    float ChangeIntervalMin = 30, ChangeIntervalMax = 300;  // seconds
    int RainWeight = 0, SnowWeight = 0, BothWeight = 0, NoneWeight = 0;

    WeatherTypes CurrentWeatherType() const { return currentWeatherType; }
    bool IsRaining() const { return currentRain != nullptr; }
    bool IsSnowing() const { return currentSnow != nullptr; }

    // Other weather, or the same again, now and then every few minutes.
    void Refresh();
    void RemoveRain();
    void RemoveSnow();

    void Start() { Refresh(); }

private:
    WeatherTypes PickWeather() const;
    Routine Change();
    void Fall(Ref<Object>& current, const Ref<Object>& prefab, bool falls);

    WeatherTypes currentWeatherType = WeatherTypes::None;
    Ref<Object> currentRain, currentSnow;
};
