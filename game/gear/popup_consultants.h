#pragma once

#include "engine/data/shared.h"
#include "game/ui/popups/base_popup.h"
#include "game/ui/ui_list_controller.h"

class ConsultantGearUI;
class ConsultantState;
class FigureStand;
class Image;
class TransformToggle;
class UILabel;

// A consultant on offer, in his gear. He waits in grey while nobody can be hired.
class ConsultantListItem : public BaseComponent {
public:
    static void Layout(Describe<ConsultantListItem> d);

    Ref<FigureStand> ConsultantPreviewRoot;
    Ref<UILabel> NameLabel;
    Ref<ConsultantGearUI> GearUI;
    Ref<Image> ButtonImage;
    Shared<ConsultantState> Consultant;

    void Show(const Shared<ConsultantState>& consultant);
    void ViewClicked();
};

class PopupConsultantsList : public UIListController<ConsultantListItem, Shared<ConsultantState>> {
public:
    std::vector<Shared<ConsultantState>> GetDataItems() override;
    void RefreshDisplayItem(ConsultantListItem& tile, const Shared<ConsultantState>& offer) override {
        tile.Show(offer);
    }
};

// The consultants on offer, or the wait for them. Gems buy other offers, and the end of the wait.
class PopupConsultants : public BasePopup<PopupConsultants> {
public:
    static void Layout(Describe<PopupConsultants> d);

    Ref<PopupConsultantsList> ConsultantList;
    Ref<UILabel> RerollCostLabel, CooldownGemLabel;
    Ref<TransformToggle> CooldownToggle;

    void OnRerollClick();
    void GemSkipCooldown();

    void OnShow() override { Refresh(); }
    void Start();
    void Update();

private:
    void Refresh();
};
