#include "game/components.h"
#include "game/online/analytics_manager.h"

void RegisterOnlineComponents() { RegisterComponents<AnalyticsManager>(); }
