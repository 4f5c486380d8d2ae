#pragma once

#include "services/call.h"

#include <cstdint>
#include <map>

// Stands in for the support desk. It has no screens: in their place it has a text with all that a ticket
// would carry, for the player to paste into a message.
class SupportDesk {
public:
    struct Ticket {
        std::string Id;
        int CommentCount = 0;
    };
    using Tickets = std::vector<Ticket>;

    std::string UserName;
    std::map<int64_t, std::string> HiddenFields;  // by their ids
    std::string TicketText() const;

    [[nodiscard]] Call<Tickets> FetchTickets(Call<Tickets>::Callback callback) {
        return calls.AnswerAtOnce(std::move(callback), OpenTickets);
    }
    // A ticket that is seen for the first time counts as read.
    bool HasUnreadComments(const Ticket& ticket) {
        return commentsRead.emplace(ticket.Id, ticket.CommentCount).first->second < ticket.CommentCount;
    }

    void Pump() { calls.Pump(); }

    // For tests.
    Tickets OpenTickets;

private:
    std::map<std::string, int> commentsRead;
    CallQueue<Tickets> calls{Tickets()};
};
