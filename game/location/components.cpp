#include "game/components.h"
#include "game/location/appearance_set.h"
#include "game/location/blinking.h"
#include "game/location/box_collider.h"
#include "game/location/bubble_notification.h"
#include "game/location/bubble_toast.h"
#include "game/location/character_direction_sort_order.h"
#include "game/location/character_direction_transform_flipper.h"
#include "game/location/character_equipped_item.h"
#include "game/location/character_skin.h"
#include "game/location/character_stand_point.h"
#include "game/location/character_wait_line.h"
#include "game/location/consultant_worker_character.h"
#include "game/location/conveyor_animator.h"
#include "game/location/customer_controller.h"
#include "game/location/customer_manager.h"
#include "game/location/customer_table.h"
#include "game/location/customer_tip.h"
#include "game/location/draggable_camera.h"
#include "game/location/equipped_consultant_worker.h"
#include "game/location/equipped_main_worker.h"
#include "game/location/floating_text.h"
#include "game/location/game_scene.h"
#include "game/location/location_intro.h"
#include "game/location/location_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/open_table_particle.h"
#include "game/location/order_shelf.h"
#include "game/location/outdoor_scene_controller.h"
#include "game/location/outdoor_scene_element.h"
#include "game/location/outdoor_scene_emitter.h"
#include "game/location/particle_system_manager.h"
#include "game/location/product_station_machine.h"
#include "game/location/random_weather.h"
#include "game/location/sale_counter.h"
#include "game/location/sale_counter_line.h"
#include "game/location/scene_art_manager.h"
#include "game/location/simple_table_interaction_node.h"
#include "game/location/spring_position.h"
#include "game/location/sprite_resize_to_collider.h"
#include "game/location/station_controller.h"
#include "game/location/station_table.h"
#include "game/location/station_table_milestone_reward_controller.h"
#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_button.h"
#include "game/location/station_upgrade_tooltip.h"
#include "game/location/station_upgrade_tooltip_close_area.h"
#include "game/location/tooltip_anchor.h"
#include "game/location/touch_box.h"
#include "game/location/touch_controller.h"
#include "game/location/upgrade_decoration.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/location/upgrade_particle.h"
#include "game/location/worker_controller.h"
#include "game/location/working_station_particle.h"

void RegisterLocationComponents() {
    RegisterComponents<GameScene, LocationSkinManager, LocationSkin, SceneArtManager, LocationScene,
                       CustomerManager, CustomerController, WorkerController, StationController, StationTable,
                       ProductStationMachine, SpriteResizeToCollider, SimpleTableInteractionNode,
                       SaleCounterLine, SaleCounter, CharacterWaitLine, CharacterStandPoint, OrderShelf,
                       ShelfSlot, CustomerTable, CustomerTip, UpgradeDeliveryCrate, FloatingText,
                       BoxCollider>();
    RegisterComponents<SharedAppearanceSet, AppearanceSet, CharacterSkin, EquippedMainWorker,
                       EquippedConsultantWorker, ConsultantWorkerCharacter, CharacterEquippedItem,
                       CharacterDirectionSortOrder, CharacterDirectionTransformFlipper, Blinking>();
    RegisterComponents<TouchController, TouchableObject, DraggableCamera, SpringPosition, TouchBox,
                       TooltipAnchor, StationUpgradeTooltip, StationUpgradeButton, StationUnlockTooltip,
                       StationUpgradeTooltipCloseArea, BubbleToast, StationTableMilestoneRewardController,
                       BubbleNotification, UpgradeDecoration, OpenTableParticle, UpgradeParticle,
                       WorkingStationParticle, ParticleSystemManager>();
    RegisterComponents<ConveyorAnimator, OutdoorSceneController, OutdoorSceneElement, MovingOutdoorElement,
                       DynamicOutdoorElement, OutdoorSceneEmitter, RandomWeather, LocationIntro>();
}
