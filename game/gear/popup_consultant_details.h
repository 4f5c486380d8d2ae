#pragma once

#include "engine/data/shared.h"
#include "game/ui/popups/base_popup.h"

class ConsultantGearUI;
class ConsultantState;
class FigureStand;
class TransformToggle;
class UILabel;

// One consultant and the gear that he brings. One on offer is hired here, for a video, for gems or for
// nothing; of the one at work it tells how long he stays.
class PopupConsultantDetails : public BasePopup<PopupConsultantDetails> {
public:
    static void Layout(Describe<PopupConsultantDetails> d);

    Ref<FigureStand> ConsultantPreviewRoot;
    Ref<ConsultantGearUI> GearUI;
    Ref<TransformToggle> HireButtonToggle;
    Ref<UILabel> NameLabel, GemCostLabel;
    Ref<UILabel> PromiseLabel;  // what his hire means
    Shared<ConsultantState> Consultant;

    void ShowFor(Shared<ConsultantState> consultant);
    void FreeClicked() { Hire(*Consultant); }
    void HireAdClicked();
    void HireGemsClicked();

    void Start();
    void Update();

private:
    void RefreshButtons();
    std::string_view ButtonState() const;
    void OnVideoEnded(ConsultantState& askedFor, bool isRewarded);
    void OnConsultantExpired(ConsultantState*);
    static void Hire(ConsultantState& consultant);
};
