/*
 * Declares the one call that registers the text components.
 */
#pragma once

void RegisterTextComponents();
