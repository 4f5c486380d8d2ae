#include "game/components.h"
#include "game/popups/popup_idle_income.h"

void RegisterPopupComponents() { RegisterComponents<PopupIdleIncome>(); }
