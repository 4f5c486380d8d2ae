#pragma once

#include "engine/text/text_renderer.h"
#include "game/ui/ui_list_controller.h"

class ButtonOptionGrid;

// One choice of a ButtonOptionGrid.
class GenericGridButton : public Component {
public:
    static void Layout(Describe<GenericGridButton> d);
    Ref<TextRenderer> Label;
    std::string Value;

    Ref<ButtonOptionGrid> Grid() const;
    void Refresh() { Label->SetText(Value); }
    void Clicked();

    void Start() { Refresh(); }
};

// A button for each of a few texts; it tells which one was tapped.
class ButtonOptionGrid : public UIListController<GenericGridButton, std::string> {
public:
    static void Layout(Describe<ButtonOptionGrid> d);
    std::vector<std::string> Options;
    std::function<void(const std::string&)> ItemClickedCallback;

    void SetOptions(std::vector<std::string> options);
    void SetCellSize(int x, int y);
    void OnItemClicked(std::string item);

    std::vector<std::string> GetDataItems() override { return Options; }
    void RefreshDisplayItem(GenericGridButton& item, const std::string& data) override;
};
