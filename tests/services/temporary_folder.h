/*
 * Gives a test a new folder and removes it with all its contents afterwards.
 */
#pragma once

#include <stdlib.h>

#include <filesystem>

// An empty folder for one test, gone with it.
struct TemporaryFolder {
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "plantaro-XXXXXX";
        path = mkdtemp(name.data());
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    // A copy would remove the same folder a second time.
    TemporaryFolder(const TemporaryFolder&) = delete;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return path / name; }

    std::filesystem::path path;
};
