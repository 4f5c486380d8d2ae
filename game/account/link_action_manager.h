#pragma once

#include "game/account/base_link_action.h"
#include "game/core/base_game_manager.h"

// A link that waits for one of the actions that it asks for.
struct PendingLinkProcess : Link {
    BaseLinkAction* Processor;
};

// Turns links into what they ask for. A link waits until one of its actions is ready, and then runs that one
// alone. It is queued once, and runs again when it comes again later. While it waits it is part of the saved
// game, so a gift outlasts a restart.
class LinkActionManager : public BaseGameManager<LinkActionManager> {
public:
    // In the player's metadata: links that wait, and those that are just being taken out of his letter box.
    static constexpr const char *WaitingLinksMetaKey = "waiting_links",
                                *ArrivingLinksMetaKey = "arriving_links";

    // A letter's key tells it from others in the same words.
    void ProcessUrl(const std::string& url, const std::string& source, const std::string& letter = "");
    // They go with a player who changes to another saved game.
    static void HandOver(GameState& left, GameState& entered);

    void OnBootupStarted() override;
    void Update();

private:
    void Queue(const Link& link);
    void KeepWaitingLinks() const;

    std::vector<std::unique_ptr<BaseLinkAction>> ActionProcessors;
    std::vector<PendingLinkProcess> PendingLinkActions;
    std::vector<Link> ProcessedLetters;
    int frames = 0;
};

// Passes on the links with which the app is opened from outside. A double click on one opens it once.
class DynamicLinkManager : public BaseComponent {
public:
    void Start();

private:
    void OnLink(const std::string& url);

    std::string lastUrl;
    double timeOfLast = 0;  // in real seconds since the start
};
