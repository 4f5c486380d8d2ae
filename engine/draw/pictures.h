#pragma once

#include "engine/draw/sprite.h"

// A sprite from a picture that came from outside, a PNG or JPEG file's content: the whole picture, one unit a
// pixel, its pivot the lower left corner. It stays for the rest of the run, and the same name gives the same
// sprite. Nothing, with the reason in the log, when the content is no such picture or one beyond all measure.
Ptr<const Sprite> SpriteFromFile(const std::string& name, std::string_view content);
