/*
 * Every operation works on a node's whole JSON file. `Pump` drives the listening: each listener
 * that is due reads its file, and its callback runs when the report differs from the last one.
 * `Remove` changes the file within the call itself and passes the result to the queue that `Pump`
 * serves. Both share `last`, which a removal clears so that the next look reports anew.
 */
#include "services/local/realtime_database.h"

#include <utility>

#include "engine/data/record.h"
#include "services/local/folder_lock.h"

std::string RealtimeDatabase::FileOf(std::string_view path) {
    // The path brings its own slash: "/a/b" gives "database/a/b.json".
    return path.find('.') == path.npos ? "database" + std::string(path) + ".json" : "";
}

std::shared_ptr<RealtimeDatabase::Listener> RealtimeDatabase::Listen(
    std::string path, std::function<void(const Report&)> callback) {
    auto listener = std::make_shared<Listener>(Listener{std::move(path), std::move(callback)});
    listeners.push_back(listener);
    return listener;
}

Call<RealtimeDatabase::Members> RealtimeDatabase::Remove(std::string_view path, const Members& members,
                                                         Call<Members>::Callback callback) {
    Members removed = FailsToWrite ? Members() : RemoveFrom(FileOf(path), members);
    // The same value may be written again before the next look.
    for (auto& held : listeners)
        if (auto listener = held.lock(); listener && !removed.empty() && listener->path == path)
            listener->last.reset();
    return removals.AnswerAtOnce(std::move(callback), std::move(removed));
}

RealtimeDatabase::Members RealtimeDatabase::RemoveFrom(const std::string& file,
                                                       const Members& members) const {
    // Held from the read to the write: the node is written back whole, so a change in between
    // would be lost.
    FolderLock lock(files.Folder());
    Members node, removed;
    if (!FromJson(files.Read(file).value_or(""), node)) return {};
    for (auto& [key, value] : members) {
        auto present = node.Find(key);
        if (!present || *present != value) continue;
        removed[key] = value;
        node.erase(key);
    }
    bool isWritten = node.empty() ? files.Delete(file) : files.Write(file, ToJson(node));
    return isWritten ? removed : Members();
}

void RealtimeDatabase::Pump() {
    std::erase_if(listeners, [](auto& listener) { return listener.expired(); });
    // By index, as a callback may call `Listen` and so move the vector's contents.
    for (size_t i = 0; i < listeners.size(); ++i)
        if (auto listener = listeners[i].lock()) Look(*listener);
    removals.Pump();
}

void RealtimeDatabase::Look(Listener& listener) const {
    if (Clock::RealSeconds() < listener.nextLook) return;
    listener.nextLook = Clock::RealSeconds() + 1;
    Report report{FailsToRead, FailsToRead ? "" : files.Read(FileOf(listener.path)).value_or("")};
    // An unset `last` differs from any report, so the first look reports even an empty node.
    if (std::exchange(listener.last, report) != report) listener.callback(report);
}
