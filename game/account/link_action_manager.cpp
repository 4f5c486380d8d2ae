/*
 * Queues links for the actions that want them and runs them when those are ready. ProcessUrl adds
 * a link and writes the queue into the saved game; Update strikes it off, writes the queue again
 * and runs it. At startup the actions are made first and the kept links are then queued anew, as
 * only the links are saved and not which action was to take them. DynamicLinkManager feeds in
 * links from outside, less the double clicks.
 */
#include "game/account/link_action_manager.h"

#include "engine/data/record.h"
#include "game/account/link_actions.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "services/services.h"

namespace {

constexpr int framesBetweenPasses = 10;
constexpr double doubleClick = 1;  // seconds from one program's start to the next

bool Has(const auto& links, const Link& link) {
    return std::ranges::any_of(links, [&](const Link& other) { return other.IsSame(link); });
}

}  // namespace

void LinkActionManager::OnBootupStarted() {
    ActionProcessors = MakeLinkActions();
    std::vector<Link> kept;
    if (!FromJson(gameState()->GetPlayerMetaData(WaitingLinksMetaKey), kept)) return;
    for (Link& link : kept) Queue({link.Url, link.Source, link.Letter});
}

// The backend has let go of it: from now on only the saved game has it.
void LinkActionManager::ProcessUrl(const std::string& url, const std::string& source,
                                   const std::string& letter) {
    // A longer queue is the only sign that Queue took the link. One that is there already, or that
    // no action wants, causes no save.
    size_t waiting = PendingLinkActions.size();
    Queue({url, source, letter});
    if (PendingLinkActions.size() == waiting) return;
    KeepWaitingLinks();
    GameStateSaveManager::Instance()->Save();
}

void LinkActionManager::Queue(const Link& link) {
    // Checked once before the loop, so that one link can still be queued for several actions.
    if (Has(PendingLinkActions, link) || Has(ProcessedLetters, link)) return;
    for (auto& action : ActionProcessors)
        if (action->ShouldProcess(link)) PendingLinkActions.push_back({link, action.get()});
}

void LinkActionManager::KeepWaitingLinks() const {
    // This copies just the Link part of each entry. A link queued for two actions is written
    // twice, and Queue drops the second copy when they are read back.
    std::vector<Link> links(PendingLinkActions.begin(), PendingLinkActions.end());
    if (links.empty())
        gameState()->RemovePlayerMetaData(WaitingLinksMetaKey);
    else
        gameState()->AddPlayerMetaData(WaitingLinksMetaKey, ToJson(links));
}

void LinkActionManager::HandOver(GameState& left, GameState& entered) {
    std::string arriving = left.GetPlayerMetaData(ArrivingLinksMetaKey),
                waiting = left.GetPlayerMetaData(WaitingLinksMetaKey);
    for (const char* key : {ArrivingLinksMetaKey, WaitingLinksMetaKey}) left.RemovePlayerMetaData(key);
    if (!arriving.empty()) entered.AddPlayerMetaData(ArrivingLinksMetaKey, arriving);
    std::vector<Link> links, own;
    // If nothing readable waits in the game he leaves, the links of the one he enters stay as they
    // are. Otherwise the brought ones come first and its own follow.
    if (!FromJson(waiting, links)) return;
    if (FromJson(entered.GetPlayerMetaData(WaitingLinksMetaKey), own))
        std::ranges::copy(own, std::back_inserter(links));
    entered.AddPlayerMetaData(WaitingLinksMetaKey, ToJson(links));
}

// A link is struck off before it runs, since it may save the game, or end it and this manager with it.
void LinkActionManager::Update() {
    if (++frames % framesBetweenPasses != 0) return;
    Ref<LinkActionManager> self = this;
    // The loop runs over a copy because Process may change the queue. The second look at the queue
    // skips links already struck off in this pass, such as one queued for two ready actions.
    for (const PendingLinkProcess& link : std::vector(PendingLinkActions)) {
        if (!link.Processor->ReadyToProcess() || !Has(PendingLinkActions, link)) continue;
        std::erase_if(PendingLinkActions, [&](const Link& waiting) { return waiting.IsSame(link); });
        // Only links with a letter key are remembered as done; one without can be queued again
        // later.
        if (!link.Letter.empty()) ProcessedLetters.push_back(link);
        KeepWaitingLinks();
        link.Processor->Process(link);
        // After Process this manager may no longer exist, so none of its members may be touched
        // before this check.
        if (!self) return;
    }
}

void DynamicLinkManager::Start() { services().deepLinks.OnLink.Add(this, &DynamicLinkManager::OnLink); }

void DynamicLinkManager::OnLink(const std::string& url) {
    double now = world().Frame().RealNow;
    // The same link at 5.0 and 5.4 seconds opens once. The time is renewed even for a dropped
    // click, so further ones at 6.2 and 7.0 are dropped as well.
    bool isSecond = std::exchange(lastUrl, url) == url && now - timeOfLast < doubleClick;
    timeOfLast = now;
    if (!isSecond) LinkActionManager::Instance()->ProcessUrl(url, LinkSource::DeepLink);
}
