#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_component.h"

class Image;
class TransformToggle;
struct Material;

// The consultants' button on the HUD. Its ring runs down while one is at work, and fills again, in grey,
// until the next offers come. What shows of it is its first child.
class ConsultantHUD : public BaseComponent {
public:
    static void Layout(Describe<ConsultantHUD> d);

    std::vector<Ref<Image>> HUDIcons;
    Ref<Image> CircleFill;
    Ref<TransformToggle> OutlineToggle;

    static bool ShouldBeVisible();
    bool IsVisible() const { return Root()->ActiveInTree(); }
    void Refresh();
    void OnClicked();

    void Wake();
    void OnEnable() { StartRoutine(KeepFresh()); }

private:
    Ref<Object> Root() const { return object().Child(0); }
    Routine KeepFresh();
    void AssignMaterial(const Material* material);
};
