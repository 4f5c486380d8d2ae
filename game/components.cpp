#include "game/components.h"

void RegisterGame() {
    RegisterCoreComponents();
    RegisterConfigComponents();
    RegisterStateComponents();
    RegisterMetaComponents();
    RegisterOnlineComponents();
    RegisterUIComponents();
    RegisterPopupComponents();
    RegisterStoreComponents();
}
