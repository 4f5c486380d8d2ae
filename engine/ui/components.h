/*
 * Declares the one call that registers the components of the interface.
 */
#pragma once

void RegisterInterfaceComponents();
