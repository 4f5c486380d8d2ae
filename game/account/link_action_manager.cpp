#include "game/account/link_action_manager.h"

#include "game/account/link_actions.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "services/services.h"

namespace {

constexpr int framesBetweenPasses = 10;

}  // namespace

void LinkActionManager::OnBootupStarted() {
    ActionProcessors = MakeLinkActions();
    std::vector<Link> kept;
    if (!FromJson(gameState()->GetPlayerMetaData(WaitingLinksMetaKey), kept)) return;
    for (Link& link : kept) Queue({link.Url, link.Source});
}

// The backend has let go of it: from now on only the saved game has it.
void LinkActionManager::ProcessUrl(const std::string& url, const std::string& source) {
    size_t waiting = PendingLinkActions.size();
    Queue({url, source});
    if (PendingLinkActions.size() == waiting) return;
    KeepWaitingLinks();
    GameStateSaveManager::Instance()->Save();
}

void LinkActionManager::Queue(const Link& link) {
    auto isSame = [&](const Link& other) { return other.Url == link.Url && other.Source == link.Source; };
    if (ProcessedLinks.contains(link.Url) || std::ranges::any_of(PendingLinkActions, isSame)) return;
    for (auto& action : ActionProcessors)
        if (action->ShouldProcess(link)) PendingLinkActions.push_back({link, action.get()});
}

void LinkActionManager::KeepWaitingLinks() const {
    std::vector<Link> links(PendingLinkActions.begin(), PendingLinkActions.end());
    if (links.empty())
        gameState()->RemovePlayerMetaData(WaitingLinksMetaKey);
    else
        gameState()->AddPlayerMetaData(WaitingLinksMetaKey, ToJson(links));
}

void LinkActionManager::HandOver(const GameState& left, GameState& entered) {
    if (std::string arriving = left.GetPlayerMetaData(ArrivingLinksMetaKey); !arriving.empty())
        entered.AddPlayerMetaData(ArrivingLinksMetaKey, arriving);
    std::vector<Link> links, own;
    if (!FromJson(left.GetPlayerMetaData(WaitingLinksMetaKey), links)) return;
    if (FromJson(entered.GetPlayerMetaData(WaitingLinksMetaKey), own))
        std::ranges::copy(own, std::back_inserter(links));
    entered.AddPlayerMetaData(WaitingLinksMetaKey, ToJson(links));
}

// A link is struck off before it runs, since it may save the game, or end it and this manager with it.
void LinkActionManager::Update() {
    if (++frames % framesBetweenPasses != 0) return;
    Ref<LinkActionManager> self = this;
    for (const PendingLinkProcess& link : std::vector(PendingLinkActions)) {
        if (!link.Processor->ReadyToProcess() || !ProcessedLinks.insert(link.Url).second) continue;
        std::erase_if(PendingLinkActions, [&](const Link& waiting) { return waiting.Url == link.Url; });
        KeepWaitingLinks();
        link.Processor->Process(link);
        if (!self) return;
    }
}

void DynamicLinkManager::Start() { services().deepLinks.OnLink.Add(this, &DynamicLinkManager::OnLink); }

void DynamicLinkManager::OnLink(const std::string& url) {
    if (ProcessedLinks.insert(url).second)
        LinkActionManager::Instance()->ProcessUrl(url, LinkSource::DeepLink);
}

void DynamicLinkManager::OnPause() {
    if (world().Paused()) ProcessedLinks.clear();
}
