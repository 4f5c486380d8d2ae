/*
 * Hands TextRenderer to RegisterComponents, behind one plain function.
 */
#include "engine/text/components.h"

#include "engine/text/text_renderer.h"

void RegisterTextComponents() { RegisterComponents<TextRenderer>(); }
