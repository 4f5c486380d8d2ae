#pragma once

#include "engine/motion/animator.h"

// What a figure is doing right now.
class OrvantisAnimatorExtensions {
public:
    // Nothing for a figure without clips.
    static Ptr<const Clip> GetCurrentAnimationClip(const Animator& animator) {
        return animator.CurrentClip();
    }
    static std::string GetCurrentClipName(const Animator& animator) {
        return std::string(animator.ClipName());
    }
};
