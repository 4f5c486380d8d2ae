#pragma once

#include <string>
#include <string_view>
#include <vector>

// A text of the game in its six languages. Several rows with one key are variants.
struct LabelSetting {
    std::string Key;
    std::string Body_En;
    std::string Body_Fr;
    std::string Body_It;
    std::string Body_De;
    std::string Body_Es;
    std::string Body_Pt;

    // The language goes by its English name; English stands in for any other.
    const std::string& BodyForLanguage(std::string_view lang) const;

    static void Fields(auto& f) {
        using S = LabelSetting;
        f("k", &S::Key)("en", &S::Body_En)("fr", &S::Body_Fr)("it", &S::Body_It)("de", &S::Body_De);
        f("es", &S::Body_Es)("pt", &S::Body_Pt);
    }
};

// The document of all texts.
struct LocalizationLabelsSetting {
    std::string SettingID;
    std::vector<LabelSetting> Labels;

    bool IsUsable() const { return !Labels.empty(); }

    static void Fields(auto& f) {
        f("settingID", &LocalizationLabelsSetting::SettingID)("labels", &LocalizationLabelsSetting::Labels);
    }
};
