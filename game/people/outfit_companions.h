#pragma once

#include "game/core/stored_template.h"

class Image;
class TextRenderer;

// Small helpers of a figure that wears an Outfit.

// Shows further parts of the figure only while one of some clips is playing.
class BoneVisToggleOnAnim : public Component {
public:
    static void Layout(Describe<BoneVisToggleOnAnim> d);

    std::vector<std::string> clipsToShowBone;
    std::vector<Ref<Object>> bones;

    void Update();
};

// Keeps a text as clear or as solid as an image.
class LinkAlphaChannels : public Component {
public:
    static void Layout(Describe<LinkAlphaChannels> d);

    Ref<TextRenderer> textPr;
    Ref<Image> targetAlpha;

    void Update();
};

// Puts up one figure in the clothes that its layout names, even if it would draw its own.
class InstantiationDemo : public Component {
public:
    static void Layout(Describe<InstantiationDemo> d) {
        d.Field("CharTemplate", &InstantiationDemo::charTemplate);
    }

    StoredTemplate<Object> charTemplate;

    void Start();
};
