/*
 * Gathers what a helper needs to know of the player and his build, and passes it to the support
 * service. AskForHelp fills the hidden fields before it opens support, since OpenSupport copies
 * the ticket's text as it stands and fills in nothing itself. Unread replies are looked for apart
 * from this, through a call kept in ticketsCall.
 */
#include "game/app/zendesk_manager.h"

#include "game/core/build_info_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/ui/overlay_message.h"
#include "services/services.h"

namespace {

// The ids of a ticket's fields belong to the desk's account.
int64_t FieldId(const std::string& setting, int64_t otherwise) {
    // atoll gives 0 for text that doesn't start with a number, so "abc" and "-5" both lead to the
    // fallback id, while "360" is used as it is.
    int64_t id = std::atoll(services().settings.Get(setting).c_str());
    return id > 0 ? id : otherwise;
}

}  // namespace

void ZendeskManager::AskForHelp() {
    auto support = Instance();
    if (!support) return;
    support->AddCustomFields();
    support->OpenSupport();
}

void ZendeskManager::AssignPIDUsername() { services().support.UserName = gameState()->PlayerID(); }

void ZendeskManager::AddCustomFields() {
    services().support.HiddenFields = {{FieldId("SUPPORT_PLAYER_FIELD", 1), gameState()->PlayerID()},
                                       {FieldId("SUPPORT_BUILD_FIELD", 2), BuildDescription()}};
}

std::string ZendeskManager::BuildDescription() {
    std::string config = gameSettingsManager()->Settings().SettingID;
    auto event = EventManager::LiveOrActiveEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    // "None" covers three cases: no event, an event without balance settings, and balance settings
    // with an empty VersionId.
    return "Version: " + BuildInfoManager::VersionString() + "\nPlatform: " + BuildInfoManager::Platform() +
           "\nConfig: " + (config.empty() ? "Unknown" : config) +
           "\nEvent: " + (balance && !balance->VersionId.empty() ? balance->VersionId : "None");
}

void ZendeskManager::OpenSupport() {
    services().device.CopyText(services().support.TicketText());
    overlayMessage()->Show(Language::Lookup(
        "support-copied", "Your player ID and game version are copied: paste them into your message"));
}

void ZendeskManager::CheckForUnreadTickets(std::function<void(bool)> callback) {
    ticketsCall = services().support.FetchTickets([callback](const SupportDesk::Tickets& tickets) {
        // An empty list brings no callback at all. With tickets that are old, new and old, the
        // callback hears false, then true, and the last ticket is not looked at.
        for (auto& ticket : tickets) {
            bool hasNews = services().support.HasUnreadComments(ticket);
            callback(hasNews);
            if (hasNews) return;
        }
    });
}
