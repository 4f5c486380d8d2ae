#include "game/components.h"

void RegisterGame() {
    RegisterCoreComponents();
    RegisterConfigComponents();
    RegisterOnlineComponents();
}
