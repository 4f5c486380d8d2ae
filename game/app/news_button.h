#pragma once

#include "game/core/base_component.h"

// A button for the news, with a mark for those not seen yet. It waits for the tutorial's end, and goes for
// good where the configuration hides the news.
class NewsButton : public BaseComponent {
public:
    static void Layout(Describe<NewsButton> d);

    void Refresh();
    void ShowNews() { ShowIfUnseedNews->SetActive(false); }

    void OnEnable() { Refresh(); }

private:
    Ref<Object> ShowIfUnseedNews;
};
