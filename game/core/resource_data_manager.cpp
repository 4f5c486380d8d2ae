/*
 * Fetches texts from the text service and looks materials up by path.
 */
#include "game/core/resource_data_manager.h"

#include "engine/log.h"
#include "services/services.h"

std::optional<std::string> ResourceDataManager::LoadText(const std::string& path) {
    return services().texts.Load(path);
}

Ptr<const Material> ResourceDataManager::LoadMaterial(std::string_view path) {
    // An empty path means no material is wanted, and gives nothing without a warning.
    if (path.empty()) return nullptr;
    if (path.starts_with('/')) path.remove_prefix(1);
    Ptr<const Material> material = FindMaterial(path);
    if (!material) LogWarning("Failed to find material at path: /" + std::string(path));
    return material;
}
