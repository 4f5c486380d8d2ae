/*
 * Keeps a table from sample names to functions that open a popup, filled by the constructors of
 * PopupSamples objects. Opening a name hides what is open, runs its sample or simply shows the
 * popup, and then checks that it stayed.
 */
#include "tests/support/popup_samples.h"

#include <map>
#include <set>

#include "engine/object/world.h"
#include "game/ui/popups/popup_base.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/fast_game.h"

namespace {

constexpr double entrance = 1;  // seconds

// A static inside the function exists from its first use, so objects in other files can enter
// samples during start-up, whatever their order.
std::map<std::string, std::function<void()>>& Entered() {
    static std::map<std::string, std::function<void()>> samples;
    return samples;
}

PopupBase& PopupOf(const std::string& sample) {
    // "PopupRateUs.review" gives "PopupRateUs"; without a dot the whole name stays.
    std::string className = sample.substr(0, sample.find('.'));
    for (PopupBase* popup : world().FindAll<PopupBase>())
        if (popup->type().Name == className) return *popup;
    throw std::runtime_error("no popup named " + className);
}

}  // namespace

PopupSamples::PopupSamples(std::initializer_list<PopupSample> samples) {
    for (const PopupSample& sample : samples) Entered()[sample.Name] = sample.Open;
}

std::vector<std::string> PopupSamples::Names() {
    FastGame game;
    game.Boot();
    std::set<std::string> names;
    for (PopupBase* popup : world().FindAll<PopupBase>()) names.emplace(popup->type().Name);
    for (const auto& [name, open] : Entered()) names.insert(name);
    return {names.begin(), names.end()};
}

PopupBase& PopupSamples::Open(const std::string& name) {
    FastGame::Play(0.1);
    PopupController::Instance()->HideAll();
    if (auto sample = Entered().find(name); sample != Entered().end())
        sample->second();
    else if (name.find('.') == name.npos)
        PopupOf(name).Show();
    else
        throw std::runtime_error("no sample named " + name);
    // The check comes after the entrance, so a popup that closes itself at once is noticed.
    FastGame::Play(entrance);
    if (!PopupOf(name).IsVisible()) throw std::runtime_error(name + " doesn't stay open: it needs a sample");
    return PopupOf(name);
}
