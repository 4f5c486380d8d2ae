/*
 * Preferences live in one SQLite table, which `Load` reads whole and `Write` changes in one
 * transaction for each set of keys. Both treat damage alike: the file and its log are renamed, a
 * fresh database is opened and the work is tried once more. `isNew` then makes the next commit
 * store all values given, not just the changed keys. Other errors leave the file in place; `Load`
 * throws them, `Write` logs them and returns false.
 */
#include "services/preference_file.h"

#include "engine/log.h"

#include <sqlite3.h>

#include <cmath>
#include <stdexcept>

namespace {

struct StoreError : std::runtime_error {
    // The low byte of an extended SQLite code is its primary code: 267, a kind of corruption,
    // becomes 11, `SQLITE_CORRUPT`.
    StoreError(int code, const char* text) : std::runtime_error(text), code(code & 0xff) {}
    bool IsDamage() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB; }
    int code;
};

// The message is that of the connection's latest call, so this must come before another one.
void Check(sqlite3* database, int result) {
    if (result != SQLITE_OK) throw StoreError(result, sqlite3_errmsg(database));
}

// SQLite doesn't close a connection that still has statements. So these must be gone before
// `database` is reset; an exception sees to that by leaving their scope.
class Statement {
public:
    Statement(sqlite3* database, const char* sql) : database(database) {
        Check(database, sqlite3_prepare_v2(database, sql, -1, &statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;

    bool NextRow() {
        int result = sqlite3_step(statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE) throw StoreError(result, sqlite3_errmsg(database));
        return result == SQLITE_ROW;
    }
    void Run() {
        NextRow();
        // Without the reset, SQLite would refuse to bind the next key's values.
        sqlite3_reset(statement);
    }

    // The text must live until the statement has run.
    void Bind(int place, const std::string& text) {
        Check(database,
              sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
    }
    void Bind(int place, const std::shared_ptr<const std::string>& text) { Bind(place, *text); }
    void Bind(int place, int number) { Check(database, sqlite3_bind_int(statement, place, number)); }
    void Bind(int place, double number) { Check(database, sqlite3_bind_double(statement, place, number)); }

    std::string Text(int column) {
        // The text is fetched before its size, since fetching may convert the value and change its
        // length.
        auto text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return text ? std::string(text, size_t(sqlite3_column_bytes(statement, column))) : "";
    }
    PreferenceValue Value(int column) {
        switch (sqlite3_column_type(statement, column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int(statement, column);
            case SQLITE_FLOAT:
                return sqlite3_column_double(statement, column);
            case SQLITE_NULL:
                return std::nan("");  // how the database keeps what is not a number
            default:
                return std::make_shared<const std::string>(Text(column));
        }
    }

private:
    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

void Run(sqlite3* database, const char* sql) { Statement(database, sql).Run(); }

// Added to the full name, as SQLite does: "a.db" has the log "a.db-wal".
std::filesystem::path LogOf(std::filesystem::path file) { return file += "-wal"; }

bool IsEmpty(const std::filesystem::path& file) {
    std::error_code missing;
    auto size = std::filesystem::file_size(file, missing);
    return missing || size == 0;
}

}  // namespace

void PreferenceFile::Close::operator()(sqlite3* database) const { sqlite3_close(database); }

PreferenceValues PreferenceFile::Load() {
    try {
        return Open();
    } catch (const StoreError& error) {
        // A locked file or a full disk says nothing against the contents, so these stay where they
        // are.
        if (!error.IsDamage())
            throw std::runtime_error("PreferenceFile: " + path.string() +
                                     " can't be opened: " + error.what());
        LogError("PreferenceFile: " + path.string() + " is damaged: " + error.what());
        SetAside();
        return Open();
    }
}

PreferenceValues PreferenceFile::Open() {
    // The database would silently drop the log of a file that was cut to nothing.
    if (IsEmpty(path) && !IsEmpty(LogOf(path)))
        throw StoreError(SQLITE_CORRUPT, "the file is empty, its log is not");

    create_directories(path.parent_path());
    sqlite3* opened = nullptr;
    int result = sqlite3_open(path.c_str(), &opened);
    // Owned before the check, because SQLite mostly gives a connection even when opening fails,
    // and that has to be closed too.
    database.reset(opened);
    Check(opened, result);
    sqlite3_busy_timeout(opened, 2000);
    // One game at a time; this also spares a file beside it, which a full disk could refuse.
    Run(opened, "PRAGMA locking_mode = EXCLUSIVE");
    // Must follow the locking mode: only a log first used under exclusive locking does without the
    // shared memory file.
    Run(opened, "PRAGMA journal_mode = WAL");
    Run(opened, "PRAGMA synchronous = FULL");
    // The log is emptied at once: a damaged one then costs nothing, while damage to the file itself is
    // noticed.
    Run(opened, "PRAGMA wal_autocheckpoint = 1");
    // `value` has no declared type, so SQLite converts nothing: 1.0 comes back as a double and "1"
    // as text.
    Run(opened, "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");

    Statement check(opened, "PRAGMA quick_check(1)");
    // The check reports its findings as rows, not as an error code. Throwing them as corruption
    // leads the callers to set the file aside.
    if (check.NextRow() && check.Text(0) != "ok") throw StoreError(SQLITE_CORRUPT, check.Text(0).c_str());
    PreferenceValues values;
    for (Statement rows(opened, "SELECT key, value FROM preferences"); rows.NextRow();)
        values.emplace(rows.Text(0), rows.Value(1));
    return values;
}

void PreferenceFile::SetAside() {
    // Closing would otherwise write the log into the damaged file and delete it before both can be
    // moved.
    if (database) sqlite3_db_config(database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    database.reset();

    std::filesystem::path aside;
    // "a.db" becomes "a-damaged-1.db", or the next number at which neither a file nor a log
    // exists.
    for (int number = 1; aside.empty() || exists(aside) || exists(LogOf(aside)); ++number)
        aside = path.parent_path() /
                (path.stem().string() + "-damaged-" + std::to_string(number) + path.extension().string());
    // The log goes last: should the game be killed in between, a log alone is recognised as damage too.
    for (auto [from, to] : {std::pair(path, aside), std::pair(LogOf(path), LogOf(aside))})
        if (exists(from)) rename(from, to);
    isNew = true;
    LogWarning("PreferenceFile: set aside as " + aside.string());
}

bool PreferenceFile::Write(const PreferenceValues& values, const std::set<std::string>& keys) {
    try {
        try {
            Commit(values, keys);
        } catch (const StoreError& error) {
            if (!error.IsDamage()) throw;
            LogError(std::string("PreferenceFile: damaged while in use: ") + error.what());
            SetAside();
            Commit(values, keys);
        }
        return true;
    } catch (const std::exception& error) {
        // Failures of setting aside and of the second attempt end here as well.
        LogError("PreferenceFile: " + path.string() + " can't be written: " + error.what());
        return false;
    }
}

void PreferenceFile::Commit(const PreferenceValues& values, std::set<std::string> keys) {
    // Only the connection is wanted here; the values read are dropped in favour of those given.
    if (!database) Open();
    if (isNew)
        for (auto& [key, value] : values) keys.insert(key);
    Run(database.get(), "BEGIN IMMEDIATE");
    try {
        Statement set(database.get(), "REPLACE INTO preferences VALUES (?, ?)");
        Statement remove(database.get(), "DELETE FROM preferences WHERE key = ?");
        for (auto& key : keys) {
            auto found = values.find(key);
            // A key without a value is deleted: with the value a = 1 and the keys a and b, a is
            // stored and b removed.
            Statement& change = found == values.end() ? remove : set;
            change.Bind(1, key);
            if (found != values.end()) std::visit([&](auto& value) { change.Bind(2, value); }, found->second);
            change.Run();
        }
        Run(database.get(), "COMMIT");
        // Cleared only after the commit, so that a failed one leaves the next to store everything.
        isNew = false;
    } catch (...) {
        // Its result is ignored, as the first error is the one to pass on. Both statements are
        // finalized by now.
        sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}
