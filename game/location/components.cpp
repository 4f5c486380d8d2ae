/*
 * Hands the component types of a location over to the engine, one call after another. None of
 * their behaviour lives here: a call carries nothing but the type, and what can be set on it from
 * outside is told by the type itself, in a Layout like that of CustomerTable or FloatingText. The
 * includes do as much of the work as the calls, because a template can only look into a type whose
 * full declaration it has seen. A new component therefore needs its header above and its call
 * below.
 */
#include "game/components.h"
#include "game/location/customer_table.h"
#include "game/location/draggable_camera.h"
#include "game/location/effects/boost_text_colors.h"
#include "game/location/effects/bubble_notification.h"
#include "game/location/effects/bubble_toast.h"
#include "game/location/effects/floating_text.h"
#include "game/location/effects/open_table_particle.h"
#include "game/location/effects/outdoor_scene_controller.h"
#include "game/location/effects/outdoor_scene_element.h"
#include "game/location/effects/outdoor_scene_emitter.h"
#include "game/location/effects/particle_system_manager.h"
#include "game/location/effects/perfect_product_particle.h"
#include "game/location/effects/random_weather.h"
#include "game/location/effects/stays_beside_hud.h"
#include "game/location/effects/upgrade_particle.h"
#include "game/location/effects/working_station_particle.h"
#include "game/location/game_scene.h"
#include "game/location/game_scrolling_area.h"
#include "game/location/idle_income_manager.h"
#include "game/location/location_intro.h"
#include "game/location/location_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/plot_plant.h"
#include "game/location/plots/shelf_slot.h"
#include "game/location/plots/strain_grow_control.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_plot_upgrade_tooltip.h"
#include "game/location/plots/weed_shelf.h"
#include "game/location/plots/weed_station_upgrade_button.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_preferred_product.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/location/preferred_product_hud.h"
#include "game/location/sale_counter.h"
#include "game/location/sale_counter_line.h"
#include "game/location/scene_art_manager.h"
#include "game/location/simple_table_interaction_node.h"
#include "game/location/spring_position.h"
#include "game/location/sprite_resize_to_collider.h"
#include "game/location/stations/conveyor_animator.h"
#include "game/location/stations/product_station_machine.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/station_table_milestone_reward_controller.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip_close_area.h"
#include "game/location/stations/tooltip_anchor.h"
#include "game/location/touch_box.h"
#include "game/location/touch_controller.h"
#include "game/location/upgrade_decoration.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/location/vehicle_lane.h"

// Takes no arguments and keeps nothing itself. The compiler notices when a type is named here
// without its header, but not when a header is included and the call forgotten, so the list has to
// be kept by hand whenever a component is added, renamed or removed.
void RegisterLocationComponents() {
    RegisterComponent<IdleIncomeManager>();
    RegisterComponent<GameScene>();
    RegisterComponent<LocationSkinManager>();
    RegisterComponent<LocationSkin>();
    RegisterComponent<SceneArtManager>();
    RegisterComponent<LocationScene>();
    RegisterComponent<StationController>();
    RegisterComponent<StationTable>();
    RegisterComponent<ProductStationMachine>();
    RegisterComponent<SpriteResizeToCollider>();
    RegisterComponent<SimpleTableInteractionNode>();
    RegisterComponent<SaleCounterLine>();
    RegisterComponent<SaleCounter>();
    RegisterComponent<OrderShelf>();
    RegisterComponent<VehicleLane>();
    RegisterComponent<ShelfSlot>();
    // Its Layout offers the waiter's place and the seats. The waiter, the guests and who sits
    // where are not in it; they come about while the game runs.
    RegisterComponent<CustomerTable>();
    RegisterComponent<UpgradeDeliveryCrate>();
    // Its copies come from a pool and are used again, so what one showing changes has to be set
    // anew or undone for the next.
    RegisterComponent<FloatingText>();
    RegisterComponent<TouchController>();
    // Only the scroll limit comes through its Layout. Its damping and spring strength are read
    // from the game's settings.
    RegisterComponent<DraggableCamera>();
    RegisterComponent<GameScrollingArea>();
    // DraggableCamera begins one on its own object for every glide and switches it off when a
    // finger lands.
    RegisterComponent<SpringPosition>();
    RegisterComponent<TouchBox>();
    RegisterComponent<TooltipAnchor>();
    RegisterComponent<StationUpgradeTooltip>();
    RegisterComponent<StationUpgradeButton>();
    RegisterComponent<StationUnlockTooltip>();
    RegisterComponent<StationUpgradeTooltipCloseArea>();
    RegisterComponent<WeedPlot>();
    RegisterComponent<PlotPlant>();
    RegisterComponent<WeedShelf>();
    RegisterComponent<WeedPlotUpgradeTooltip>();
    RegisterComponent<WeedStationUpgradeButton>();
    // Has no header of its own name above, nor have MovingOutdoorElement, DynamicOutdoorElement,
    // PreferredProductListItem and PopupPreferredProductList. They come in with the header of
    // another type, so an include that seems to serve one type may serve two.
    RegisterComponent<WeedPlotUpgradeTooltipCloseArea>();
    RegisterComponent<StrainGrowControl>();
    RegisterComponent<BubbleToast>();
    RegisterComponent<StationTableMilestoneRewardController>();
    // Derives from TouchableObject; what is registered is the derived type, whose Layout names the
    // fields.
    RegisterComponent<BubbleNotification>();
    RegisterComponent<StaysBesideHUD>();
    RegisterComponent<UpgradeDecoration>();
    RegisterComponent<OpenTableParticle>();
    RegisterComponent<UpgradeParticle>();
    RegisterComponent<WorkingStationParticle>();
    RegisterComponent<ParticleSystemManager>();
    RegisterComponent<ConveyorAnimator>();
    RegisterComponent<OutdoorSceneController>();
    RegisterComponent<OutdoorSceneElement>();
    RegisterComponent<MovingOutdoorElement>();
    RegisterComponent<DynamicOutdoorElement>();
    RegisterComponent<OutdoorSceneEmitter>();
    RegisterComponent<RandomWeather>();
    RegisterComponent<LocationIntro>();
    // Its list holds BoostGradient, a plain struct with a Layout of its own. That one is no
    // component and so needs no call.
    RegisterComponent<BoostTextColors>();
    RegisterComponent<PerfectProductParticle>();
    RegisterComponent<PopupIdleIncome>();
    RegisterComponent<PopupUpgrades>();
    RegisterComponent<PreferredProductHUD>();
    RegisterComponent<PreferredProductListItem>();
    RegisterComponent<PopupPreferredProductList>();
    RegisterComponent<PopupPreferredProduct>();
    RegisterComponent<PopupUpgradesList>();
    RegisterComponent<PopupUpgradesListItem>();
}
