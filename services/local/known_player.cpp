/*
 * Wraps one player's record and changes it in place; `BackendRecords` writes it when it commits.
 * `Asking` brings the record up to date from the request and its saved game, while `With` searches
 * all readable players by one member. Codes, friends, scores and notices build on these two.
 */
#include "services/local/known_player.h"

#include <algorithm>
#include <cmath>

#include "engine/data/record.h"
#include "engine/data/text.h"
#include "services/hash.h"
#include "services/local/realtime_database.h"

namespace {

// Six signs that nobody mistakes for others.
std::string CodeFrom(const std::string& seed) {
    constexpr std::string_view signs = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    std::string digest = Sha256(seed), code;
    for (size_t i = 0; i < 6; ++i)
        code += signs[std::stoul(digest.substr(2 * i, 2), nullptr, 16) % signs.size()];
    return code;
}

}  // namespace

DynamicValue SavedGameIn(const Question& question) {
    DynamicValue game;
    return FromJson(question.Field("state"), game) ? game : DynamicValue();
}

// A saved game may be older than a name, and counts only for who has none here: he had another backend.
KnownPlayer KnownPlayer::Asking(const Question& question) {
    DynamicValue& record = question.Player();
    const DynamicValue game = SavedGameIn(question);
    auto note = [&](std::string_view member, const std::string& told) {
        if (!told.empty()) record[member] = told;
    };
    // The saved name fills only a gap, but the nickname of the request replaces whatever is there.
    // Empty texts change nothing.
    if (std::as_const(record)["name"].Text().empty()) note("name", game["pname"].Text());
    note("name", question.Field("nickname"));
    note("avatar", game["avs"].Text());
    note("avatar", question.Field("avatar"));

    KnownPlayer player(question.records, record);
    for (auto& [contest, entry] : game["tevt"].Members())
        if (entry["sts"].Whole() > 0) player.NoteScore(contest, entry["p"].Real());
    return player;
}

std::optional<KnownPlayer> KnownPlayer::With(BackendRecords& records, std::string_view member,
                                             std::string_view text) {
    // An empty text would match the first player who lacks this member.
    if (text.empty()) return {};
    for (DynamicValue* record : records.AllPlayers())
        if (KnownPlayer player(records, *record); EqualInAnyCase(player.Text(member), text)) return player;
    return {};
}

std::string KnownPlayer::Name() const {
    if (!Text("name").empty()) return Text("name");
    // Made from the id, so it stays the same without being stored, from 1000 to 9999: "00ffff" is
    // 65535, leaves 2535 and gives 3535.
    return "Grower " + std::to_string(1000 + std::stoi(Md5(Id()).substr(0, 6), nullptr, 16) % 9000);
}

std::string KnownPlayer::Code() {
    // A code once stored is kept. Otherwise the seed grows by a '+' until its code belongs to no
    // other player.
    for (std::string seed = Id(); Text("code").empty(); seed += '+')
        if (!With(records, "code", CodeFrom(seed))) record["code"] = CodeFrom(seed);
    return Text("code");
}

DynamicValue KnownPlayer::AsFriend() const {
    return DynamicValue::Object{{"i", Id()}, {"n", Name()}, {"avs", Avatar()}};
}

std::vector<KnownPlayer> KnownPlayer::Friends() const {
    std::vector<KnownPlayer> friends;
    // In passing, so that one friend's unreadable record doesn't spoil the whole list.
    for (const DynamicValue& id : std::as_const(record)["friends"].Items())
        friends.emplace_back(records, records.PlayerInPassing(id.Text()));
    return friends;
}

void KnownPlayer::NoteScore(std::string_view contest, double score) {
    DynamicValue& known = Entry(contest)["score"];
    // An older saved game can't lower the score, and one that is infinite or not a number counts
    // as 0.
    known = std::max(known.Real(), std::isfinite(score) ? score : 0);
}

bool KnownPlayer::IsFriendOf(const KnownPlayer& other) const {
    return std::ranges::any_of(Friends(), [&](const KnownPlayer& one) { return one.Id() == other.Id(); });
}

void KnownPlayer::Notify(const std::string& query) {
    std::string file = RealtimeDatabase::FileOf("/Players/" + Id() + "/Notifs");
    if (file.empty()) return;
    // The count only grows, so each notice gets a key of its own and replaces no earlier one:
    // after 4 comes "link-5".
    record["linksSent"] = record["linksSent"].Whole() + 1;
    std::string number = Text("linksSent");
    records.RecordInPassing(file)["link-" + number] = "plantaro://notice?" + query;
}
