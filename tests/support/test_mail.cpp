/*
 * Plays the part of the backend by reading and writing its files directly: the current player's
 * letter box and the list of coupons.
 */
#include "tests/support/test_mail.h"

#include "engine/data/record.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

namespace {

DataFiles Backend() { return DataFiles(services().BackendFolder()); }

std::string LetterBoxFile() {
    return RealtimeDatabase::FileOf("/Players/" + GameAccess::gameState()->PlayerID() + "/Notifs");
}

}  // namespace

void TestMail::Send(const std::string& query) {
    RealtimeDatabase::Members links;
    // A box that doesn't parse starts from an empty map. The query is also the key, so sending the
    // same one twice leaves a single link.
    if (!FromJson(LetterBox(), links)) links.clear();
    links[query] = "plantaro://notice?" + query;
    FillLetterBox(ToJson(links));
}

std::string TestMail::LetterBox() { return Backend().Read(LetterBoxFile()).value_or(""); }

void TestMail::FillLetterBox(const std::string& json) { Backend().Write(LetterBoxFile(), json); }

void TestMail::IssueCoupon(const std::string& code, const std::string& rewardsJson) {
    // Both texts go in as they are, so the rewards must already be JSON.
    Backend().Write("coupons.json", "{\"" + code + "\": " + rewardsJson + "}");
}
