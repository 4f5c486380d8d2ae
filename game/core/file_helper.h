#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <vector>

// Files of the player's data folder, named from that folder on ("/GameStateBackup.json"), and the texts that
// are built into the app. A file that can't be read or written is an error to the caller.
class FileHelper {
public:
    static std::filesystem::path DataPath();

    static std::string ReadAllText(const std::string& relativePath);
    static void WriteAllText(const std::string& relativePath, const std::string& contents);
    static void AppendAllText(const std::string& relativePath, const std::string& contents);
    static bool Exists(const std::string& relativePath);
    static void Copy(const std::string& relativePath, const std::string& destinationPath);
    static void Delete(const std::string& relativePath);
    static void CreatePath(const std::string& relativePath);
    // Empties the folder, or makes it. It has to lie inside the data folder, which itself holds the saved
    // game.
    static void ClearDirectory(const std::string& relativePath);

    // These three take paths as they are.
    static void ReplaceInFile(const std::filesystem::path& file, const std::string& searchPattern,
                              const std::string& replacement);
    static void DirectoryCopy(const std::filesystem::path& source, const std::filesystem::path& destination);
    static std::vector<std::filesystem::path> GetAllFilesFiltered(
        const std::filesystem::path& directory,
        const std::function<bool(const std::filesystem::path&)>& filter = nullptr);

    // "/Resources/Config/Labels.txt" is the built-in text "Config/Labels".
    static std::optional<std::string> LoadResource(std::string relativePath);
};
