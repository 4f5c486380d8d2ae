/*
 * Picks the body by the exact name of the language, case included; an empty translation comes back
 * empty, without English in its place.
 */
#include "game/data/config/texts/label_setting.h"

const std::string& LabelSetting::BodyForLanguage(std::string_view lang) const {
    if (lang == "French") return Body_Fr;
    if (lang == "Italian") return Body_It;
    if (lang == "German") return Body_De;
    if (lang == "Spanish") return Body_Es;
    if (lang == "Portuguese") return Body_Pt;
    return Body_En;
}
