#pragma once

#include "game/ui/base_popup.h"

// Tells that there is no next location yet.
class PopupContentEnd : public BasePopup<PopupContentEnd> {};
