/*
 * Shows the plant picture of a given strain in a bed's sprite renderer, and clears the picture
 * when no looks are found for the strain.
 */
#pragma once

#include "engine/draw/sprite_renderer.h"
#include "game/gear/equipment_info.h"

// The plant in a bed of a plot.
class PlotPlant : public Component {
public:
    static void Layout(Describe<PlotPlant> d) { d.Field("Plant", &PlotPlant::plant); }

    SpriteRenderer& Renderer() const { return *plant; }

    void Init(const Shared<EquipmentState>& weed) {
        auto looks = EquipmentInfo::OfItem(weed);
        plant->SetSprite(looks ? looks->PlantImage : nullptr);
    }

private:
    Ref<SpriteRenderer> plant;
};
