/*
 * Writes the memory sizes when the component is enabled and doesn't refresh them while it stays
 * on. ToggleUI flips Root's own switch, whereas IsShowing asks for its state in the tree, so the
 * two can differ under an inactive parent.
 */
#include "game/devtools/memory_stats_ui.h"

#include "engine/text/text_renderer.h"
#include "game/app/memory_manager.h"
#include "game/ui/sound_manager.h"
#include "services/services.h"

void MemoryStatsUI::Layout(Describe<MemoryStatsUI> d) {
    d.Field("Root", &MemoryStatsUI::Root)
        .Field("StatsRenderer", &MemoryStatsUI::StatsRenderer)
        .Action("ToggleUI", &MemoryStatsUI::ToggleUI)
        .Action("UnloadUnusedAssets", &MemoryStatsUI::UnloadUnusedAssets);
}

void MemoryStatsUI::OnEnable() {
    const Device& device = services().device;
    StatsRenderer->SetText("System Memory Size: " + std::to_string(device.SystemMemory()) + "MB\n" +
                           "Graphics Memory Size: " + std::to_string(device.GraphicsMemory()) + "MB\n");
}

void MemoryStatsUI::UnloadUnusedAssets() {
    soundManager()->Play("Glass-Ping");
    MemoryManager::UnloadUnusedTextures();
}
