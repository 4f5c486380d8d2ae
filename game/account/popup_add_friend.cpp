/*
 * Turns what the player typed or pasted into a friend code and hands it to InviteManager to claim.
 * The popup hides without waiting, so the result goes to a static function that needs no open
 * popup.
 */
#include "game/account/popup_add_friend.h"

#include <sstream>

#include "engine/ui/text_input.h"
#include "game/account/base_link_action.h"
#include "game/account/friend_state_manager.h"
#include "game/account/invite_manager.h"
#include "game/account/popup_social.h"
#include "game/core/capitals.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/ui/overlay_message.h"

namespace {

// What friends send each other is a sentence with a link, and the code stands in that.
std::string CodeIn(const std::string& text) {
    // The first word with a refBy wins: "Join me" and then a link whose refBy is ab12 gives ab12.
    // Without one, the whole text is the code.
    std::istringstream words(text);
    for (std::string word; words >> word;)
        if (std::string code = Link(word, "").Get("refBy"); !code.empty()) return code;
    return Trimmed(text);
}

}  // namespace

void PopupAddFriend::Layout(Describe<PopupAddFriend> d) {
    d.Field("InputField", &PopupAddFriend::inputField).Action("OnCodeSubmit", &PopupAddFriend::OnCodeSubmit);
}

void PopupAddFriend::OnShow() {
    inputField->SetText("");
    inputField->Focus();
}

void PopupAddFriend::OnCodeSubmit() {
    // At the limit itself no more are taken: with MaxFriends at 50, the 49th friend still leaves
    // room and the 50th doesn't.
    if (FriendStateManager::FriendCount() >= defaultSettings()->MaxFriends)
        return overlayMessage()->Show(
            Language::Lookup("popup-friends-max", "You can not add any more friends!"));
    std::string code = InCapitals(CodeIn(inputField->text()));
    if (code.empty())
        return overlayMessage()->Show(Language::Lookup("popup-friends-error", "Please enter a friend code"));
    InviteManager::Instance()->ClaimInviteCode(code, "FriendCode", OnInviteClaimResult);
    Hide();
}

void PopupAddFriend::OnInviteClaimResult(const InviteClaimResult& result) {
    result.Show(Language::Lookup("popup-friend-added-title", "Friend Added!"));
    // The friend list is fetched again only if someone was added and the list is on screen.
    if (auto social = PopupSocial::Instance(); result.WasAdded && social && social->IsVisible())
        social->RefreshFromServer();
}
