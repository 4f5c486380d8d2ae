/*
 * Loads a document by adding ".json" to its path below assets/config; a failed read is logged and
 * returned as nothing.
 */
#include "services/built_in_texts.h"

#include "engine/files.h"
#include "engine/log.h"

BuiltInTexts::BuiltInTexts() : files(ProjectPath("assets/config")) {}

std::optional<std::string> BuiltInTexts::Load(const std::string& path) const {
    auto text = files.Read(path + ".json");
    if (!text) LogError("Failed to find Text resource: " + path);
    return text;
}
