#pragma once

#include <optional>
#include <string>

#include "engine/data/ordered_map.h"
#include "engine/object/ref.h"
#include "game/data/config/loading/kept.h"
#include "game/data/config/loading/read_document.h"

// The texts of one kind of document on the device, by id: what was downloaded last, in the preferences, and
// what is built into the app.
class StoredTexts {
public:
    StoredTexts(std::string preferencePrefix, std::string builtInFolder)
        : prefix(std::move(preferencePrefix)), folder(std::move(builtInFolder)) {}

    std::string PreferenceKey(std::string_view id) const { return prefix + std::string(id); }
    bool Has(std::string_view id) const;
    // What the preferences hold, unless a newer version of the app has something better.
    std::optional<std::string> Downloaded(std::string_view id) const;
    std::optional<std::string> BuiltInText(std::string_view id) const;
    // Remembers which version of the app the text in the preferences goes with.
    void MarkBuild(std::string_view id) const;

    std::string LastModified(std::string_view id) const;
    // Without a date the old one stays.
    void Save(std::string_view id, const std::string& text, const std::string& lastModified);

protected:
    // Puts the built-in text where downloaded ones lie.
    void Adopt(std::string_view id, const std::string& builtInText) const;

private:
    bool IsOutdated(std::string_view id) const;

    std::string prefix, folder;
};

// The same as documents, each read once. Null when there is none that can be used, until one is saved.
template <class Document>
class StoredDocuments : public StoredTexts {
public:
    using StoredTexts::StoredTexts;

    Ptr<const Document> Get(std::string_view id) {
        if (auto* known = documents.Find(id)) return *known;
        return documents[id] = Read(id);
    }

    void Save(std::string_view id, const std::string& text, const std::string& lastModified) {
        StoredTexts::Save(id, text, lastModified);
        Forget(id);
    }
    void Forget(std::string_view id) { documents.erase(id); }

private:
    const Document* Read(std::string_view id) const {
        auto downloaded = Downloaded(id);
        if (downloaded) {
            auto document = ReadDocument<Document>(*downloaded, "the preferences, " + PreferenceKey(id));
            if (document) return Keep(document).get();
        }
        auto builtIn = BuiltInText(id);
        auto document = builtIn ? ReadDocument<Document>(*builtIn, "the app, " + PreferenceKey(id)) : nullptr;
        if (!document) return nullptr;
        if (!downloaded) Adopt(id, *builtIn);
        return Keep(document).get();
    }

    OrderedMap<std::string, Ptr<const Document>> documents;
};
