#pragma once

#include "game/core/base_game_manager.h"
#include "services/local/support_desk.h"

// The way to the people who help players. The desk has no screens here: each of them copies what a ticket
// would say of the player, and tells him so.
class ZendeskManager : public BaseGameManager<ZendeskManager> {
public:
    // Does nothing where nobody helps.
    static void AskForHelp();

    // Tells them who the player is.
    void AssignPIDUsername();
    // Tells them which game he plays, with whatever he asks next.
    void AddCustomFields();

    void OpenSupport();
    void OpenHelpCenter() { OpenSupport(); }
    void CreateTicket() { OpenSupport(); }

    // The callback hears of one ticket after the other, up to the first with a new reply.
    void CheckForUnreadTickets(std::function<void(bool hasNews)> callback);

private:
    static std::string BuildDescription();

    Call<SupportDesk::Tickets> ticketsCall;
};
