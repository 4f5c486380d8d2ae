#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

// Whole files in one folder. A name may lead to folders below it ("/backup/game.json" does), but never out of
// it: there is no file of such a name.
class DataFiles {
public:
    explicit DataFiles(std::filesystem::path folder) : folder(std::move(folder)) {}

    const std::filesystem::path& Folder() const { return folder; }

    std::optional<std::string> Read(std::string_view name) const;
    // Replaces the file as a whole, or leaves it as it was and gives false.
    bool Write(std::string_view name, std::string_view text) const;
    bool Exists(std::string_view name) const;
    // False when there was nothing to delete.
    bool Delete(std::string_view name) const;

    // What the file holds, which `make` gives the first time.
    std::string ReadOrMake(std::string_view name, const std::function<std::string()>& make) const;

private:
    // Empty for a name that leads out of the folder.
    std::filesystem::path PathOf(std::string_view name) const;

    std::filesystem::path folder;
};
