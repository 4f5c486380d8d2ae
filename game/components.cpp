#include "game/components.h"

void RegisterGame() {
    RegisterCoreComponents();
    RegisterConfigComponents();
    RegisterStateComponents();
    RegisterMetaComponents();
    RegisterOnlineComponents();
    RegisterLocationComponents();
    RegisterUIComponents();
    RegisterPopupComponents();
    RegisterStoreComponents();
}
