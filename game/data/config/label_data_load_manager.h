#pragma once

#include "game/core/base_game_manager.h"
#include "game/data/config/label_setting.h"

// Gets the document of the game's texts onto the device.
class LabelDataLoadManager : public BaseGameManager<LabelDataLoadManager> {
public:
    // Null while there is no document.
    static Ptr<const LocalizationLabelsSetting> GetLabelsSetting();
    static const std::vector<LabelSetting>& GetLabels();
    static void MakeCurrent(LocalizationLabelsSetting labels);
};
