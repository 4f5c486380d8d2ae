#include "game/components.h"
#include "game/ui/popup_companions.h"
#include "game/ui/popup_controller.h"
#include "game/ui/popup_sorting.h"
#include "game/ui/sound_manager.h"
#include "game/ui/tooltip_component.h"

void RegisterUIComponents() {
    RegisterComponents<SoundManager, PopupController, PopupCanvasOffset, ParticleSortFromCanvasOffset,
                       SortingGroupSortFromCanvasOffset, GamemodeVisibility, GameUICanvas, HidePopupButton,
                       PopupFrameMaxHeight, TooltipComponent>();
}
