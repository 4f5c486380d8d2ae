/*
 * Holds the secrets in a map that is read once at construction; Set writes the whole map back as
 * JSON, and Clear deletes the file.
 */
#include "services/credentials.h"

#include "engine/data/record.h"

namespace {

constexpr std::string_view fileName = "credentials.json";

}  // namespace

Credentials::Credentials(const DataFiles& files) : files(files) {
    // Text that doesn't parse counts as no secrets at all, not as a part of them.
    if (auto text = files.Read(fileName); text && !FromJson(*text, secrets)) secrets.clear();
}

std::string Credentials::Get(std::string_view name) const {
    auto found = secrets.Find(name);
    return found ? *found : "";
}

void Credentials::Set(std::string_view name, const std::string& secret) {
    // An unchanged secret costs no write.
    if (Get(name) == secret) return;
    secrets[name] = secret;
    files.Write(fileName, ToJson(secrets));
}

void Credentials::Clear() {
    secrets.clear();
    files.Delete(fileName);
}
