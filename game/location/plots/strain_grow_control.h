#pragma once

#include "engine/object/object.h"

class Image;
class UILabel;

// Something that a potted plant gets at a level, and that may go on growing from there.
struct StraingGrowElement {
    int showAtLevel = 0;
    bool controlScale = false;
    float minScale = 0.1f, maxScale = 1;
    int maxLevelGrow = 15;
    Ref<Object> preset;

    static void Layout(Describe<StraingGrowElement> d);
};

// A plant in a pot that grows with a level: first taller, then leaves and buds.
class StrainGrowControl : public Component {
public:
    static void Layout(Describe<StrainGrowControl> d);

    Ref<Image> icon;  // of what the plant stands for
    int maxLevel = 20;

    int currentlevel() const { return level; }
    void SetCurrentLevel(int newLevel) { level = std::clamp(newLevel, 0, maxLevel); }
    // What is new bounces in, unless the plant is shown for the first time.
    void SetLevel(int newLevel, bool firstLoad);

    void Wake();
    void Update();

private:
    void ShowPot();
    void ShowStem();
    void Grow(Object& part, float scale, bool atOnce);

    Ref<Object> root;
    Ref<Image> pot;
    float maxHeight = 100, minHeight = 0, maxWidth = 0, minWidth = 0;
    int growStartAtLevel = 5, maxLeafGrowLevel = 15;
    float minScale = 0.2f, maxScale = 1;  // of the leaves
    std::vector<Ref<Object>> leafs;
    std::vector<StraingGrowElement> elements;
    Ref<UILabel> label;

    int level = 0;
    std::optional<int> shownLevel;
};
