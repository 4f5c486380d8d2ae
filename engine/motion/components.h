/*
 * Declares the one call that registers the components of motion.
 */
#pragma once

void RegisterMotionComponents();
