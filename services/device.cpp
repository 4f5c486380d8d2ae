/*
 * Tells the game about its machine and passes requests on to it, mostly through SDL. The id is
 * read or made once, at construction, while reachability, model and language are worked out at
 * each call. Tests can put their own answer in place of the reachability and their own function in
 * place of the browser.
 */
#include "services/device.h"

#include "engine/log.h"
#include "services/hash.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <SDL.h>
#include <strings.h>

#include <cstdlib>
#include <fstream>

Device::Device(const DataFiles& files, bool hasOwnBackend)
    : hasOwnBackend(hasOwnBackend),
      id(files.ReadOrMake("device-id", NewGuid)),
      openUrl([](auto& url) { return SDL_OpenURL(url.c_str()) == 0; }) {}

Reachability Device::NetworkReachability() const {
    if (pretended) return *pretended;
    // With a backend of its own the answer is settled here, and the interfaces aren't even listed.
    bool reachable = hasOwnBackend;
    ifaddrs* interfaces = nullptr;
    if (!reachable && getifaddrs(&interfaces) == 0) {
        // One interface that is running and isn't the loopback is enough. That shows a link, not
        // that any server answers.
        for (auto each = interfaces; each; each = each->ifa_next)
            reachable |= each->ifa_flags & IFF_RUNNING && !(each->ifa_flags & IFF_LOOPBACK);
        freeifaddrs(interfaces);
    }
    return reachable ? Reachability::ReachableViaLocalAreaNetwork : Reachability::NotReachable;
}

std::string Device::Model() const {
    std::string name;
    std::ifstream product("/sys/class/dmi/id/product_name");
    // A missing or unreadable file and an empty first line all end in "PC".
    return std::getline(product, name) && !name.empty() ? name : "PC";
}

int Device::SystemMemory() const { return SDL_GetSystemRAM(); }

// Most machines share their memory with the graphics, which may take half of it.
int Device::GraphicsMemory() const { return SystemMemory() / 2; }

std::string Device::Language() const {
    static constexpr std::pair<std::string_view, const char*> names[] = {
        {"fr", "French"}, {"it", "Italian"}, {"de", "German"}, {"es", "Spanish"}, {"pt", "Portuguese"}};
    for (auto variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        std::string_view locale = std::getenv(variable) ? std::getenv(variable) : "";
        if (locale.empty()) continue;
        // Only the part before the first "_", "." or "@" counts: "de_AT.UTF-8" is compared as
        // "de".
        for (auto& [code, name] : names)
            if (locale.substr(0, locale.find_first_of("_.@")) == code) return name;
        // The first variable that isn't empty decides, even if its language isn't in the table:
        // LC_ALL "ja_JP" with LANG "de_DE" gives English.
        break;
    }
    return "English";
}

bool Device::OpenUrl(const std::string& url) const {
    auto startsWith = [&](std::string_view start) {
        return strncasecmp(url.c_str(), start.data(), start.size()) == 0;
    };
    if (startsWith("http://") || startsWith("https://")) return openUrl(url);
    LogWarning("Device.OpenUrl: not a web address: " + url);
    return false;
}

void Device::CopyText(const std::string& text) const { SDL_SetClipboardText(text.c_str()); }

void Device::Quit() const {
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    // This only queues the event; the caller runs on, and the app ends when its event loop handles
    // it.
    SDL_PushEvent(&quit);
}

void Device::Vibrate(double seconds) const {
    if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return;
    // Opened at the first call that gets this far and kept from then on, even when the result is
    // null. The haptic subsystem has to be up before it.
    static SDL_Haptic* const motor = SDL_HapticOpen(0);
    // Full strength, with the length in milliseconds: 0.25 seconds become 250.
    if (motor && SDL_HapticRumbleInit(motor) == 0) SDL_HapticRumblePlay(motor, 1, Uint32(seconds * 1000));
}
