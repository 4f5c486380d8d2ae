/*
 * Declares the one call that registers the navigation components.
 */
#pragma once

void RegisterNavComponents();
