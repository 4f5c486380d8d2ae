/*
 * Registers the component classes for drawing in a single call; a class added to the list is
 * registered along with the others.
 */
#include "engine/draw/components.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/holed_image.h"
#include "engine/draw/image.h"
#include "engine/draw/line_renderer.h"
#include "engine/draw/particle_system.h"
#include "engine/draw/rect_mask.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"

void RegisterDrawComponents() {
    RegisterComponents<Camera, Canvas, SortingGroup, AlphaGroup, RectMask, SpriteRenderer, Image, HoledImage,
                       LineRenderer, ParticleSystem>();
}
