/*
 * Holds the current document of texts, which MakeCurrent sets and the getters read.
 */
#include "game/data/config/label_data_load_manager.h"

#include "game/data/config/kept.h"

namespace {

const LocalizationLabelsSetting* current = nullptr;

}  // namespace

Ptr<const LocalizationLabelsSetting> LabelDataLoadManager::GetLabelsSetting() { return current; }

// Before the first MakeCurrent the list is a static empty one, so the reference stays good.
const std::vector<LabelSetting>& LabelDataLoadManager::GetLabels() {
    static const std::vector<LabelSetting> none;
    return current ? current->Labels : none;
}

void LabelDataLoadManager::MakeCurrent(LocalizationLabelsSetting labels) {
    current = &Keep(std::move(labels));
}
