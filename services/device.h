#pragma once

#include "services/data_files.h"

enum class Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork };

// What the game may know of the device it runs on, and ask of it.
class Device {
public:
    // With a backend of its own, the game reaches it whatever the network does.
    Device(const DataFiles& files, bool hasOwnBackend);

    Reachability NetworkReachability() const;
    std::string Model() const;
    int SystemMemory() const;    // megabytes
    int GraphicsMemory() const;  // megabytes
    // A random text that stays the same for this installation.
    const std::string& Id() const { return id; }
    // The language that the player's system speaks, by its English name; English when the game doesn't know
    // it.
    std::string Language() const;

    // Shows a web page in the player's browser. False for anything but an http or https address.
    bool OpenUrl(const std::string& url) const;

    // Puts a text where the player can paste it from.
    void CopyText(const std::string& text) const;
    // Ends the app as closing its window does, with all that is saved on the way out.
    void Quit() const;

    // Shakes the phone; nothing happens on a device that can't.
    void Vibrate(double seconds) const;

    // For tests.
    void PretendReachability(std::optional<Reachability> pretended) { this->pretended = pretended; }
    void OpenUrlsWith(std::function<bool(const std::string&)> open) { openUrl = std::move(open); }

private:
    bool hasOwnBackend;
    std::string id;
    std::optional<Reachability> pretended;
    std::function<bool(const std::string&)> openUrl;
};
