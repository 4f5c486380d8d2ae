/*
 * Builds the address of the labels document and hands out its rows, or an empty list while there
 * is no document.
 */
#include "game/data/config/texts/label_data_load_manager.h"

std::string LabelDataLoadManager::Url(const std::string&) const {
    return LoggedUrl("Labels/" + VersionFolder() + "/Labels", ".json" + Salt());
}

const std::vector<LabelSetting>& LabelDataLoadManager::GetLabels() {
    // Static because a reference to it is returned and must outlive the call.
    static const std::vector<LabelSetting> none;
    auto document = GetLabelsSetting();
    return document ? document->Labels : none;
}
