#pragma once

#include <string>
#include <string_view>

#include "engine/object/ref.h"

class Image;
struct Sprite;

// The faces that stand for players on leaderboards and among friends. A player's selection is the name of a
// stored template, whose Outfit has the whole portrait as its head.
class Avatars {
public:
    // One of those that are handed out to players who have chosen none.
    static std::string AnySelection();
    // The configuration's default for a selection that this game doesn't know.
    static Ptr<const Sprite> Portrait(std::string_view selection);
    // The same on an image, where a selection may also be the address of a picture.
    static void Show(Image& image, const std::string& selection);
};
