#pragma once

#include <vector>

#include "engine/data/ordered_map.h"
#include "game/core/base_non_component.h"

// The ways by which a link reaches the game. Anybody can write a deep link, only the backend a notification.
struct LinkSource {
    static constexpr const char *Notification = "notif", *DeepLink = "DynamicLink";
};

// A link that has arrived: the keys of its query name what is to be done, and with what. The backend's
// letters have keys of their own, so that two in the same words are two.
struct Link {
    std::string Url, Source, Letter;
    OrderedMap<std::string, std::string> UrlParams;

    Link() = default;
    Link(std::string url, std::string source, std::string letter = "");

    bool IsSame(const Link& other) const {
        return Url == other.Url && Source == other.Source && Letter == other.Letter;
    }

    bool Has(std::string_view key) const { return UrlParams.contains(key); }
    std::string Get(std::string_view key, std::string_view otherwise = "") const;

    static void Fields(auto& f) { f("url", &Link::Url)("source", &Link::Source)("letter", &Link::Letter); }
};

// One thing that a link can make the game do. It waits until the game is ready for it.
class BaseLinkAction : public BaseNonComponent {
public:
    // The keys that ask for it.
    virtual std::vector<std::string_view> ActionIds() const { return {}; }
    virtual bool ReadyToProcess() const { return true; }
    virtual bool SupportDynamicLinkSource() const { return false; }
    virtual void Process(const Link&) {}

    bool ShouldProcess(const Link& link) const;
};
