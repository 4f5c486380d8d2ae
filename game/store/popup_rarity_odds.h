#pragma once

#include "game/ui/popups/base_popup.h"

class UILabel;
struct LootBoxSetting;

// How likely each rarity is among the first cards of a crate.
class PopupRarityOdds : public BasePopup<PopupRarityOdds> {
public:
    static void Layout(Describe<PopupRarityOdds> d);

    Ref<UILabel> TitleLabel;
    std::vector<Ref<UILabel>> Chances;  // common to perfect, each directly below its row
    Ref<Object> EventNotice;

    void ShowRarityOdds(const LootBoxSetting& box, const std::string& title);
};
