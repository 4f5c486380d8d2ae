/*
 * Registers component types from the people folder, with one RegisterComponent call for each and
 * the type as its template argument. The includes serve those calls, which name the types
 * directly. RegisterPeopleComponents takes no arguments and keeps no state of its own, so the list
 * is all there is to maintain.
 */
#include "game/components.h"
#include "game/people/appearance_set.h"
#include "game/people/blinking.h"
#include "game/people/cashier_controller.h"
#include "game/people/character_direction_sort_order.h"
#include "game/people/character_direction_transform_flipper.h"
#include "game/people/character_equipped_item.h"
#include "game/people/character_skin.h"
#include "game/people/character_stand_point.h"
#include "game/people/character_wait_line.h"
#include "game/people/chef_controller.h"
#include "game/people/consultant_worker_character.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_loot_drop_ui.h"
#include "game/people/customer_manager.h"
#include "game/people/customer_request_ui.h"
#include "game/people/customer_tip.h"
#include "game/people/equipped_consultant_worker.h"
#include "game/people/equipped_main_worker.h"
#include "game/people/figure_stand.h"
#include "game/people/gardener_controller.h"
#include "game/people/outfit.h"
#include "game/people/outfit_companions.h"
#include "game/people/vehicle_controller.h"
#include "game/people/vehicle_request_ui.h"
#include "game/people/vehicle_skin.h"
#include "game/people/waiter_controller.h"
#include "game/people/warehouse_worker_controller.h"
#include "game/people/worker_controller.h"
#include "game/people/worker_wait_line.h"

// A new component here needs its header above and a line in this list. Plain data stays out:
// CustomerRequestInfo and OrderedProductInfo derive from BaseNonComponent and have no line, and
// neither does EquippedWorkerCharacterBase, the base class of ConsultantWorkerCharacter.
void RegisterPeopleComponents() {
    RegisterComponent<CustomerManager>();
    RegisterComponent<CustomerController>();
    RegisterComponent<WorkerController>();
    RegisterComponent<CashierController>();
    RegisterComponent<WaiterController>();
    RegisterComponent<CharacterWaitLine>();
    RegisterComponent<WorkerWaitLine>();
    RegisterComponent<CharacterStandPoint>();
    RegisterComponent<CustomerTip>();
    RegisterComponent<VehicleController>();
    RegisterComponent<VehicleSkin>();
    RegisterComponent<VehicleRequestUI>();
    // There is no include by this type's own name, so its declaration comes in through another
    // header above. The same holds for SharedAppearanceSet, ClothingSettings, BoneVisToggleOnAnim,
    // LinkAlphaChannels and InstantiationDemo. Dropping an include along with its own component
    // can therefore take one of these away too.
    RegisterComponent<VehicleRequestItemUI>();
    RegisterComponent<WarehouseWorkerController>();
    RegisterComponent<SharedAppearanceSet>();
    RegisterComponent<AppearanceSet>();
    RegisterComponent<CharacterSkin>();
    RegisterComponent<EquippedMainWorker>();
    RegisterComponent<EquippedConsultantWorker>();
    RegisterComponent<ConsultantWorkerCharacter>();
    RegisterComponent<CharacterEquippedItem>();
    RegisterComponent<CharacterDirectionSortOrder>();
    RegisterComponent<CharacterDirectionTransformFlipper>();
    RegisterComponent<Blinking>();
    RegisterComponent<GardenerController>();
    RegisterComponent<ChefController>();
    RegisterComponent<FigureStand>();
    RegisterComponent<CustomerRequestUI>();
    RegisterComponent<CustomerLootDropUI>();
    RegisterComponent<ClothingSettings>();
    RegisterComponent<Outfit>();
    RegisterComponent<BoneVisToggleOnAnim>();
    RegisterComponent<LinkAlphaChannels>();
    RegisterComponent<InstantiationDemo>();
}
