#pragma once

#include "services/data_files.h"

#include <filesystem>
#include <map>

// What differs from one installation to the next and is no part of the code: addresses, keys, the version. A
// value comes from the environment (PLANTARO_BACKEND_URL), else from a line of settings.txt in the data
// folder or beside the app (BACKEND_URL=https://...). Keys and the signing text must never be logged.
class Settings {
public:
    explicit Settings(const DataFiles& dataFiles);

    // Empty when it isn't set.
    std::string Get(const std::string& name) const;

    // A file or folder. "~" is the player's home folder, as he knows it from his shell.
    std::filesystem::path Path(const std::string& name) const;

    // Two to four numbers with points between them.
    std::string Version() const;
    // Empty: the game is its own backend.
    std::string BackendUrl() const { return Get("BACKEND_URL"); }
    std::string RemoteContentBaseUrl() const { return Get("REMOTE_CONTENT_URL"); }
    // What requests to the backend are signed with: 21 characters that game and backend share.
    const std::string& SigningText() const { return signingText; }

private:
    std::map<std::string, std::string> lines;
    std::string signingText;
};
