#pragma once

#include "engine/data/dynamic_value.h"
#include "game/core/base_game_manager.h"

// Fills in the placeholders of messages: "[#shop.name]" stands for a value of `Language`.
class LocalizationManager : public BaseGameManager<LocalizationManager> {
public:
    // The first placeholder of a text, if there is one.
    struct ResolvableResult {
        bool Resolvable = false;
        std::string Input;
        std::string Key;  // with its brackets
        int StartIndex = 0;
        int Length = 0;
    };

    DynamicValue Language;

    // Empty while the player has chosen none.
    static std::string SelectedLanguage();
    static void SetSelectedLanguage(const std::string& language);
    static std::string DefaultLanguage() { return "English"; }
    static std::string SystemLanguage();
    // The first of the chosen, the system's and the default language that is among these.
    static std::string GetActiveLanguage(const std::vector<std::string>& languageKeys);
    static std::string GetBuildLanguageID();

    // A placeholder without a value becomes "!" and its path.
    std::string Resolve(std::string input) const;
    static ResolvableResult Resolvable(const std::string& input);
    std::string ResolveKey(const ResolvableResult& resolvable, bool& resolved) const;

    void OnBootupStarted() override { Language = DynamicValue::Object(); }
};
