#include "services/local/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

// A folder that can't be opened can't be written to either: that failure is left to the writer.
FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code error;
    create_directories(folder, error);
    file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    while (file >= 0 && flock(file, LOCK_EX) != 0 && errno == EINTR) continue;
}

FolderLock::~FolderLock() {
    if (file >= 0) close(file);
}
