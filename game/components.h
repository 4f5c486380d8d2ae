#pragma once

// Makes all component classes of the game known to layouts and scenes. The classes update in the order of
// these lists.
void RegisterGame();

// One list a folder, in its components.cpp.
void RegisterCoreComponents();
void RegisterConfigComponents();
void RegisterStateComponents();
void RegisterMetaComponents();
void RegisterOnlineComponents();
void RegisterLocationComponents();
void RegisterUIComponents();
void RegisterPopupComponents();
void RegisterStoreComponents();
