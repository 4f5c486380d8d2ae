/*
 * A ticket's text is its hidden fields by ascending id, else `UserName`.
 */
#include "services/local/support_desk.h"

std::string SupportDesk::TicketText() const {
    std::string text;
    for (auto& [id, value] : HiddenFields) text += (text.empty() ? "" : "\n") + value;
    return text.empty() ? UserName : text;
}
