/*
 * Reads, replaces and deletes whole files below one folder. Every name goes through PathOf, whose
 * empty result makes Exists false and Write fail. Write fills a second file and renames it over
 * the first, so the old content stays in place until the new is complete.
 */
#include "services/data_files.h"

#include "engine/log.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>

namespace {

// Once this returns true, the bytes outlast a power cut.
bool Sync(const std::filesystem::path& path, int flags, std::string_view text = "") {
    int file = open(path.c_str(), flags | O_CLOEXEC, 0600);
    if (file < 0) return false;
    bool written = true;
    while (written && !text.empty()) {
        ssize_t size = write(file, text.data(), text.size());
        // A write may take only part of the text, and the loop goes on with the rest. Zero counts
        // as failure, or the loop might never end.
        written = size > 0;
        if (written) text.remove_prefix(size_t(size));
    }
    written = written && fsync(file) == 0;
    close(file);
    return written;
}

}  // namespace

std::filesystem::path DataFiles::PathOf(std::string_view name) const {
    auto inside = std::filesystem::path(name).relative_path().lexically_normal();
    // "/backup/game.json" becomes "backup/game.json", while "a/../../b" normalises to "../b" and
    // is refused. A name that ends in a slash has no filename and is refused too.
    if (!inside.has_filename() || inside == "." || *inside.begin() == "..") return {};
    return folder / inside;
}

std::optional<std::string> DataFiles::Read(std::string_view name) const {
    if (!Exists(name)) return {};
    std::ifstream file(PathOf(name), std::ios::binary);
    std::string text;
    // The last block is usually short: the read then fails, yet gcount still tells how many bytes
    // came, so the count decides and not the stream's state.
    for (char block[16384]; file.read(block, sizeof block), file.gcount() > 0;)
        text.append(block, size_t(file.gcount()));
    return file.bad() ? std::nullopt : std::optional(std::move(text));
}

bool DataFiles::Write(std::string_view name, std::string_view text) const {
    auto path = PathOf(name);
    if (path.empty()) return false;
    std::error_code error;
    create_directories(path.parent_path(), error);
    auto fresh = path;
    fresh += ".new";
    if (Sync(fresh, O_WRONLY | O_CREAT | O_TRUNC, text)) {
        rename(fresh, path, error);
        // The rename is an entry in the folder, so the folder needs a sync of its own before the
        // new file is sure to outlast a power cut.
        if (!error && Sync(path.parent_path(), O_RDONLY | O_DIRECTORY)) return true;
    }
    LogError("DataFiles.Write: " + path.string() + " can't be written");
    return false;
}

bool DataFiles::Exists(std::string_view name) const {
    std::error_code error;
    return is_regular_file(PathOf(name), error);
}

bool DataFiles::Delete(std::string_view name) const {
    std::error_code error;
    return Exists(name) && remove(PathOf(name), error);
}

std::string DataFiles::ReadOrMake(std::string_view name, const std::function<std::string()>& make) const {
    if (auto text = Read(name); text && !text->empty()) return *text;
    std::string text = make();
    // The result isn't checked: the caller gets the text even if it couldn't be kept, and then the
    // next call makes another.
    Write(name, text);
    return text;
}
