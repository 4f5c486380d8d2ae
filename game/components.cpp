#include "game/components.h"

void RegisterGame() {
    RegisterCoreComponents();
    RegisterOnlineComponents();
}
