#pragma once

#include "game/core/singleton.h"
#include "game/ui/popups/popup_base.h"

// The base of every popup. There is one of each class for the whole run of its scene, found by its class:
// `PopupStore::Instance()->Show()`.
template <class T>
class BasePopup : public Singleton<T, PopupBase> {};
