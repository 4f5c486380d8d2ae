// Invitations, and the friends that come of them.
#include <cstdint>
#include <utility>

#include "services/local/known_player.h"
#include "services/url.h"

namespace {

constexpr int64_t newFor = 24 * 3600;  // seconds in which a player counts as just arrived

DynamicValue::Object InviteUrl(const Question& question) {
    std::string code = KnownPlayer::Asking(question).Code();
    return {{"url", "plantaro://invite?refBy=" + code}, {"code", code}};
}

// Only the first claim of a new player is one.
bool CountAsReferral(const Question& question) {
    bool hasClaimed = std::exchange(question.Player()["hasClaimed"], true).Flag();
    return !hasClaimed && SavedGameIn(question)["sits"].Whole() >= question.time - newFor;
}

DynamicValue::Object Claim(const Question& question) {
    std::string code = question.Field("refBy");
    KnownPlayer player = KnownPlayer::Asking(question);
    auto inviter = KnownPlayer::With(question.records, "code", code);
    if (!inviter) return {{"error", "Player not found for invite code: " + code}};
    if (inviter->Id() == player.Id()) return {{"error", "Cannot claim own invitation"}};
    if (player.IsFriendOf(*inviter)) return {{"error", "Already friends with " + inviter->Name()}};

    player.AddFriend(*inviter);
    inviter->AddFriend(player);
    inviter->NotifyOfFriends();
    bool isReferral = CountAsReferral(question);
    if (isReferral) inviter->Notify("inviteClaimed=1&friendName=" + UrlEncoded(player.Name()));
    return {{"friend", inviter->AsFriend()}, {"refSuccess", isReferral ? "1" : "0"}};
}

DynamicValue::Object ListFriends(const Question& question) {
    DynamicValue::List friends;
    for (KnownPlayer& one : KnownPlayer::Asking(question).Friends()) friends.push_back(one.AsFriend());
    return {{"friends", friends}};
}

// The common field that names the one who asks names the one who is looked at here.
DynamicValue::Object Profile(const Question& question) {
    question.Player();  // throws for one that is there but can't be read
    auto player = KnownPlayer::With(question.records, "id", question.Field("playerId"));
    if (!player) return {{"error", "Player not found for " + question.Field("playerId")}};
    return {{"profile", player->AsFriend()}};
}

}  // namespace

Answers FriendAnswers() {
    return {
        {"players/invite/url", InviteUrl},
        {"players/invite/claim", Claim},
        {"players/friends/list", ListFriends},
        {"players/profile/get", Profile},
    };
}
