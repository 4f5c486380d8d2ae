/*
 * Reads, writes and clears files, and loads built-in texts. Paths relative to the data folder
 * become full ones through InData, or go as they are to the files service, which does the plain
 * writes, deletions and existence checks. Read and Write turn stream failures into exceptions.
 */
#include "game/core/file_helper.h"

#include <fstream>
#include <regex>
#include <sstream>
#include <stdexcept>

#include "services/services.h"

namespace fs = std::filesystem;

namespace {

// Joined as text on purpose: the path operator / would take "/a.json" as absolute and drop the
// data folder. The caller's path therefore brings its own leading slash.
fs::path InData(const std::string& relativePath) { return FileHelper::DataPath().string() + relativePath; }

// Binary mode keeps line ends as they are. An empty file gives an empty text; only one that can't
// be opened throws.
std::string Read(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't read " + path.string());
    std::stringstream text;
    text << file.rdbuf();
    return text.str();
}

void Write(const fs::path& path, const std::string& text, std::ios::openmode mode) {
    std::ofstream file(path, std::ios::binary | mode);
    file << text;
    // Flushing here brings out errors of buffered output while they can still be thrown; the
    // destructor would swallow them.
    if (!file.flush()) throw std::runtime_error("can't write " + path.string());
}

}  // namespace

fs::path FileHelper::DataPath() { return services().files.Folder(); }

std::string FileHelper::ReadAllText(const std::string& relativePath) { return Read(InData(relativePath)); }
void FileHelper::WriteAllText(const std::string& relativePath, const std::string& contents) {
    if (!services().files.Write(relativePath, contents))
        throw std::runtime_error("can't write " + relativePath);
}
void FileHelper::AppendAllText(const std::string& relativePath, const std::string& contents) {
    Write(InData(relativePath), contents, std::ios::app);
}
bool FileHelper::Exists(const std::string& relativePath) { return services().files.Exists(relativePath); }
// Replaces an existing target, but doesn't make the folder it goes into.
void FileHelper::Copy(const std::string& relativePath, const std::string& destinationPath) {
    fs::copy_file(InData(relativePath), InData(destinationPath), fs::copy_options::overwrite_existing);
}
void FileHelper::Delete(const std::string& relativePath) { services().files.Delete(relativePath); }
void FileHelper::CreatePath(const std::string& relativePath) { fs::create_directories(InData(relativePath)); }
void FileHelper::ClearDirectory(const std::string& relativePath) {
    // Normalizing resolves ".." before the check: "/Cache/.." comes out as "." and "/../Other"
    // begins with "..", and both are refused before anything is deleted.
    fs::path folder = InData(relativePath).lexically_normal();
    fs::path inside = folder.lexically_relative(DataPath().lexically_normal());
    if (inside.empty() || inside == "." || *inside.begin() == "..")
        throw std::runtime_error("won't clear " + folder.string());
    // Removes the folder itself as well, hence the line after it. Neither call minds a folder that
    // doesn't exist.
    fs::remove_all(folder);
    fs::create_directories(folder);
}

// The pattern is a regular expression, so literal dots need escaping, and "$1" in the replacement
// stands for a group. The file is read to its end before Write truncates it.
void FileHelper::ReplaceInFile(const fs::path& file, const std::string& searchPattern,
                               const std::string& replacement) {
    Write(file, std::regex_replace(Read(file), std::regex(searchPattern), replacement), std::ios::trunc);
}

void FileHelper::DirectoryCopy(const fs::path& source, const fs::path& destination) {
    fs::copy(source, destination, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

std::vector<fs::path> FileHelper::GetAllFilesFiltered(const fs::path& directory,
                                                      const std::function<bool(const fs::path&)>& filter) {
    std::vector<fs::path> files;
    // Goes into subfolders but lists files only, in no guaranteed order. An empty filter takes
    // every file.
    for (auto& entry : fs::recursive_directory_iterator(directory))
        if (entry.is_regular_file() && (!filter || filter(entry.path()))) files.push_back(entry.path());
    return files;
}

std::optional<std::string> FileHelper::LoadResource(std::string relativePath) {
    constexpr std::string_view root = "/Resources/";
    // Drops the root wherever it occurs; the cut that follows is at the first dot, so
    // "Labels.en.txt" is looked up as "Labels".
    for (size_t at; (at = relativePath.find(root)) != std::string::npos;) relativePath.erase(at, root.size());
    return services().texts.Load(relativePath.substr(0, relativePath.find('.')));
}
