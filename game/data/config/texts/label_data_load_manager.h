/*
 * Fetches the labels document at start and serves it under the empty id. The getter and the fetch
 * have to use the same id, or they would mean different documents.
 */
#pragma once

#include "game/data/config/loading/document_loader.h"
#include "game/data/config/texts/label_setting.h"

// Brings the document of the game's texts onto the device.
class LabelDataLoadManager : public DocumentLoader<LabelDataLoadManager, LocalizationLabelsSetting> {
public:
    LabelDataLoadManager() : DocumentLoader("Labels", "Config/Labels") {}

    static Ptr<const LocalizationLabelsSetting> GetLabelsSetting() { return Get(""); }
    static const std::vector<LabelSetting>& GetLabels();
    void CheckForNewLabels() { StartFetch("", true); }

    void Start() { CheckForNewLabels(); }

private:
    std::string Url(const std::string& id) const override;
};
