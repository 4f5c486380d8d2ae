#pragma once

#include "engine/draw/sprite_renderer.h"
#include "game/core/singleton.h"

// An arrow that drops onto something and bounces there. Unlike the highlight it only suggests: the game stays
// free.
class TutorialArrowController : public Singleton<TutorialArrowController> {
public:
    static void Layout(Describe<TutorialArrowController> d);

    bool IsShowing() const { return arrowSprite->Enabled(); }

    // It goes wherever the parent goes.
    void Show(Vec2 highlightPos, Object& parent);
    void ShowUnderUI(Vec2 highlightPos, Object& parent);
    void ShowOverUI(Vec2 highlightPos, Object& parent);
    void Hide();

    void Wake();

private:
    Ref<SpriteRenderer> arrowSprite;
    float defaultArrowSize = 20;
    float arrowShowTime = 0.3f, bounceTime = 0.5f;  // seconds
    float bounceHeight = 30;
    SortingLayer underUISortingLayer{"Gameplay [Below UI]"}, overUISortingLayer{"Tutorial"};
    Ref<Object> defaultParent;
};
