/*
 * Runs a customer as a state machine in which one Walking state serves every trip. Before a walk,
 * targetStateAfterWalk says what he becomes on arrival, and the assigned positions say where he
 * goes. Start picks a counter line or the waiting area, while in a shop with tables
 * CustomerManager hands him a seat through OnAssignedSalePosition. Each delivery goes through
 * OnOrderDelivered, and the last one calls Leave, which sends him back to a spawn point, where he
 * destroys himself.
 */
#include "game/people/customer_controller.h"

#include "engine/data/random.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/routine/routine.h"
#include "engine/text/text_renderer.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/customer_table.h"
#include "game/location/effects/floating_text.h"
#include "game/location/game_scene.h"
#include "game/location/location_scene.h"
#include "game/location/sale_counter_line.h"
#include "game/people/character_skin.h"
#include "game/people/character_stand_point.h"
#include "game/people/character_wait_line.h"
#include "game/people/customer_manager.h"
#include "game/people/customer_request_ui.h"
#include "game/people/customer_tip.h"
#include "game/people/sale.h"

namespace {

constexpr Vec3 PaymentOffset{0, 190};  // lifts the text over his head and his order
constexpr float FigureScale = 18, BubbleScale = 25, Arrived = 1;

float GearValue(EquipmentModifierType type) { return ActiveEquipmentManager::GlobalModifierValue(type); }

// Draws among the lines that still have room, by their weight. When all are full it draws from the
// whole list, so the result is empty-handed only if the list was, which GoToSaleLine's caller
// rules out.
Ref<SaleCounterLine> GetWeightedCounterSelection(const std::vector<Ref<SaleCounterLine>>& lines) {
    std::vector<Ref<SaleCounterLine>> open;
    std::ranges::copy_if(lines, std::back_inserter(open), [](auto& line) { return line->HasRoom(); });
    return OrvantisListExtensions::WeightedRandom(open.empty() ? lines : open,
                                                  [](auto& line) { return line->LineSelectionWeight; });
}

}  // namespace

// CustomerId and LinePosition are left out, since SpawnCustomer sets them on each copy.
void CustomerController::Layout(Describe<CustomerController> d) {
    using C = CustomerController;
    d.Field("ProgressRoot", &C::ProgressRoot)
        .Field("CustomerRoot", &C::CustomerRoot)
        .Field("CustomerAnimation", &C::CustomerAnimation)
        .Field("SaleCompletedRoot", &C::SaleCompletedRoot)
        .Field("SaleAmountLabel", &C::SaleAmountLabel)
        .Field("RequestUI", &C::RequestUI)
        .Field("SalePointOffset", &C::SalePointOffset)
        .Field("FrontFacingTipOffset", &C::FrontFacingTipOffset)
        .Field("BackFacingTipOffset", &C::BackFacingTipOffset);
}

void CustomerController::Wake() {
    // Static, so the table is built once and shared by all customers. ReadyToOrder has no update:
    // he stands there until a delivery completes his order.
    static const auto states =
        States<CustomerController, CustomerState>()
            .Enter(CustomerState::Walking, &CustomerController::Walking_Enter)
            .Update(CustomerState::Walking, &CustomerController::Walking_Update)
            .Exit(CustomerState::Walking, &CustomerController::Walking_Exit)
            .Enter(CustomerState::WaitingForWorker, &CustomerController::WaitingForWorker_Enter)
            .Update(CustomerState::WaitingForWorker, &CustomerController::WaitingForWorker_Update)
            .Enter(CustomerState::ReadyToOrder, &CustomerController::ReadyToOrder_Enter)
            .Enter(CustomerState::Exited, &CustomerController::Exited_Enter);
    Initialize(states);
    skin = CustomerRoot->Get<CharacterSkin>();
    agent = Get<NavMeshAgent>();
    // Stays off until Walking_Enter, so that the agent doesn't act before Start has set the
    // position.
    agent->SetEnabled(false);
}

void CustomerController::Start() {
    HideCustomerRequest();
    SaleCompletedRoot->SetActive(false);
    ProgressRoot->SetActive(false);
    object().SetPosition(GetCustomerSpawnPoint());

    LocationScene& scene = *LocationScene::Instance();
    for (SaleCounterLine* line : scene.AllBelow<SaleCounterLine>()) saleCounterLines.push_back(line);
    // Counters come before the waiting area. With tables but no counter nothing happens here,
    // because SeatNewCustomer assigns the seat.
    if (!saleCounterLines.empty())
        GoToSaleLine();
    else if (!scene.HasCustomerTables())
        GoToWaitingArea();
}

// Reads the skin of this customer and of the others, which Wake fetches, so all of them must be
// awake by now.
void CustomerController::LookUnlike(const std::vector<CustomerController*>& others) {
    std::vector<CharacterAppearanceSettings> taken;
    for (const CustomerController* other : others) taken.push_back(*other->skin->Appearance);
    skin->RandomizeOnStart = false;
    skin->Randomize(taken);
}

void CustomerController::GoToSaleLine() {
    Ref<SaleCounterLine> line = GetWeightedCounterSelection(saleCounterLines);
    // The spot is held under CustomerId, and Leave gives it back under the same number, so the id
    // must be final before Start and must not change afterwards.
    Vec3 spot = line->ClaimSpot(CustomerId);
    OnAssignedSalePosition(spot, spot + line->TipOffset);
}

void CustomerController::GoToWaitingArea() {
    // The side is a signed count of places from the waiting point: with a spacing of 120, a side
    // of 2 stands 240 further along x, and -1 stands 120 the other way.
    int side = CharacterWaitLine::MiddleOut(LinePosition);
    Vec3 spot = LocationScene::Instance()->CustomerWaitingPoint->Position() +
                Vec3{float(side) * CustomerManager::CustomerSpacing, 0};
    AssignedWaitAreaPosition = gameScene()->NearestPointOnNavMesh(spot);
    targetStateAfterWalk = CustomerState::WaitingForWorker;
    ChangeState(CustomerState::Walking);
}

// Standing, he starts a walk, and Walking_Enter finds the new position through TargetWalkPos.
// Already walking somewhere else, he only gets a new destination. If he is on his way to order,
// the destination stays as it is.
void CustomerController::OnAssignedSalePosition(Vec3 salePosition, Vec3 tipPosition) {
    ChooseOrder();
    AssignedSaleCounterPosition = gameScene()->NearestPointOnNavMesh(salePosition);
    AssignedTipPosition = tipPosition;
    if (!IsWalking())
        ChangeState(CustomerState::Walking);
    else if (targetStateAfterWalk != CustomerState::ReadyToOrder)
        agent->SetDestination((*AssignedSaleCounterPosition + SalePointOffset).XY());
    // Set after the branches, because the second one has to compare the old target.
    targetStateAfterWalk = CustomerState::ReadyToOrder;
}

void CustomerController::ChooseOrder() {
    // Each call starts a fresh order with a single line and drops the former one.
    RequestInfo = std::make_shared<CustomerRequestInfo>(CustomerId);
    RequestInfo->AddToOrder(LocationScene::Instance()->ChooseProduct(), ChooseQuantity());
}

// Adds at most one unit to the base size, however high the chance climbs. The location's increases
// are percentages, so 25 adds 0.25. With a base of 2, an increase of 1 and a chance of 0.25, a
// draw of 0.2 gives 4 units and a draw of 0.6 gives 3.
int CustomerController::ChooseQuantity() const {
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    auto location = LocationState();
    float chanceOfOneMore = settings->BaseOrderSizeUpChance();
    for (float percent : location->OrderSizeIncreaseChances) chanceOfOneMore += percent / 100;
    float gear = GearValue(EquipmentModifierType::CustomerExtraOrderChance);
    if (gear > 0) chanceOfOneMore += 1 - gear;
    int quantity = settings->BaseOrderSize() + location->BaseOrderSizeIncrease;
    return GlobalRandom().Real(0.f, 1.f) <= chanceOfOneMore ? quantity + 1 : quantity;
}

bool CustomerController::IsWalking() const { return GetState<CustomerState>() == CustomerState::Walking; }

bool CustomerController::IsReadyToOrder() const {
    return GetState<CustomerState>() == CustomerState::ReadyToOrder;
}

// Counts him from the moment he sets out for the waiting area, so GetOpenLinePosition doesn't give
// his place to someone else while he is still walking.
bool CustomerController::IsWaitingForWorker() const {
    return GetState<CustomerState>() == CustomerState::WaitingForWorker ||
           (IsWalking() && targetStateAfterWalk == CustomerState::WaitingForWorker);
}

// Turns true only when the walk out begins. After Leave, a customer served standing stays in
// ReadyToOrder until the bubble has shrunk, and NumCustomersWaiting still counts him for that half
// second.
bool CustomerController::IsLeaving() const {
    return IsWalking() && targetStateAfterWalk == CustomerState::Exited;
}

// The floor of 1 means that neither modifier can slow him: gear of 0.8 counts as 1, gear of 1.5 as
// 1.5. Walking_Enter reads the speed once, so a change on the way takes effect with the next walk.
float CustomerController::WalkSpeed() const {
    float gear = std::max(GearValue(EquipmentModifierType::MoveSpeedCustomer), 1.f);
    float improvement = std::max(gameState()->improvementModifiersState().CustomerSpeedMultiplier, 1.f);
    return gear * improvement * defaultSettings()->BaseWalkSpeed * gameStateQuery()->ActiveSpeedMultiplier();
}

Vec3 CustomerController::GetCustomerSpawnPoint() {
    Ref<Object> point = OrvantisListExtensions::Random(LocationScene::Instance()->CustomerSpawnPoints);
    return gameScene()->NearestPointOnNavMesh(point->Position());
}

// The counter or seat goes before the waiting area. With neither set he heads for a spawn point
// drawn anew, perhaps not the one he came from.
Vec3 CustomerController::TargetWalkPos() const {
    if (AssignedSaleCounterPosition) return *AssignedSaleCounterPosition;
    if (AssignedWaitAreaPosition) return *AssignedWaitAreaPosition;
    return GetCustomerSpawnPoint();
}

void CustomerController::WarpToClosestNavMeshPoint() {
    if (!agent->IsOnMesh()) agent->Warp(gameScene()->NearestPointOnNavMesh(object().Position()).XY());
}

// Waits a frame, so that Start comes first and puts a new customer at the door.
Routine CustomerController::Walking_Enter() {
    co_await NextFrame();
    agent->SetEnabled(true);
    agent->Speed = WalkSpeed();
    // Ten times the speed brings him to full pace in a tenth of a second: 200 units per second at
    // an acceleration of 2000.
    agent->Acceleration = 10 * agent->Speed;
    WarpToClosestNavMeshPoint();
    // Read after the wait above, so positions assigned during that frame count.
    agent->SetDestination(gameScene()->NearestPointOnNavMesh(TargetWalkPos()).XY());
}

void CustomerController::Walking_Update() {
    TurnFigure();
    // Until the route is known the remaining distance isn't judged, so he can't count as arrived
    // too early.
    if (agent->IsPathPending()) return;
    if (agent->RemainingDistance() <= Arrived) {
        // The branch below sets this trigger on each frame of the walk. One left over could start
        // the walk animation again after he has come to a stand.
        CustomerAnimation->ResetTrigger("Walk");
        ChangeState(targetStateAfterWalk);
    } else {
        CustomerAnimation->SetTrigger("Walk");
        skin->SetDirectionFromTargetPos(agent->SteeringTarget());
    }
}

void CustomerController::Walking_Exit() { TurnFigure(); }

void CustomerController::TurnFigure() { CustomerRoot->SetTurned(true); }

void CustomerController::StandAndFace(CharacterDirection direction) {
    CustomerAnimation->SetTrigger("Idle");
    skin->SetDirection(direction);
}

void CustomerController::WaitingForWorker_Enter() { StandAndFace(CharacterDirection::Front); }

void CustomerController::WaitingForWorker_Update() {
    // Covers a position that was filled in without OnAssignedSalePosition, which starts the walk
    // by itself.
    if (!AssignedSaleCounterPosition) return;
    targetStateAfterWalk = CustomerState::ReadyToOrder;
    ChangeState(CustomerState::Walking);
}

void CustomerController::ReadyToOrder_Enter() {
    Ref<CustomerTable> table = FindTableWhereSeated();
    Ref<CharacterStandPoint> seat = table ? table->CustomerStandPoint(*this) : nullptr;
    StandAndFace(seat ? seat->FaceDirection : CharacterDirection::Front);
}

void CustomerController::Exited_Enter() { object().Destroy(); }

Ref<CustomerTable> CustomerController::FindTableWhereSeated() const {
    for (auto& table : LocationScene::Instance()->CustomerTables())
        if (table->HasCustomer(*this)) return table;
    return nullptr;
}

// Called once for each unit. With an order of two, the first call refreshes the bubble and
// returns, and the second goes on to the tip, which is reckoned from the price of that last unit
// alone.
void CustomerController::OnOrderDelivered(OrderedProductInfo& product) {
    double price = Sale::Sell(product);
    SaleCompletedRoot->SetActive(true);
    SaleAmountLabel->SetText(CoreExtensions::Readable(price));
    FloatingText::ShowCash(price, object().Position() + PaymentOffset, product.IsPerfectProduct ? 700 : 600);
    BounceCustomer();
    ShowCustomerRequest();
    // This method doesn't raise QuantityDelived itself. The unit must be counted by this point, or
    // the last delivery leaves one open and he stays.
    if (RequestInfo->TotalQuantityRemaining() > 0) return;
    CheckToTip(price);
    Leave();
}

// The target is set first, because hiding the bubble ends in a change to Walking. Both positions
// are cleared so that TargetWalkPos falls through to a spawn point; with one left, he would walk
// there and be destroyed on the spot.
void CustomerController::Leave() {
    targetStateAfterWalk = CustomerState::Exited;
    AssignedSaleCounterPosition.reset();
    AssignedWaitAreaPosition.reset();
    // He doesn't remember which line he chose, so he gives up his id in all of them. His place is
    // free before he has walked off.
    for (auto& line : saleCounterLines) line->ReleaseSpot(CustomerId);
    if (Ref<CustomerTable> table = FindTableWhereSeated()) table->UnAssignCustomer(*this);
    HideCustomerRequest();
}

// Needs AssignedTipPosition, which OnAssignedSalePosition sets and Leave keeps. The forcing flag
// is shared by all customers and is cleared only once a tip has come of it.
void CustomerController::CheckToTip(double saleProfit) {
    if (CustomerTip::CheckToTip(saleProfit, *AssignedTipPosition, CustomerTip::ForceGivingNextTip))
        CustomerTip::ForceGivingNextTip = false;
}

void CustomerController::ShowCustomerRequest() {
    Object& bubble = RequestUI->object();
    bubble.SetActive(true);
    RequestUI->Refresh(*RequestInfo);
    // Until the order is placed, each call lets the bubble grow again from nothing. Later calls,
    // such as those after a delivery, only change what it shows.
    if (OrderPlaced) return;
    StopTweens(bubble);
    bubble.SetLocalScale(0);
    StartTween(ScaleTo(bubble, BubbleScale), 1, Ease(EaseType::OutElastic, 1, 0.5f));
}

// When the bubble has gone, he sets out for wherever he now has to go.
void CustomerController::HideCustomerRequest() {
    Object& bubble = RequestUI->object();
    RequestUI->ShowServed();
    StopTweens(bubble);
    // Starts from full size even when the growing was cut off halfway.
    bubble.SetLocalScale(BubbleScale);
    StartTween(ScaleTo(bubble, 0), 0.5f, Ease(EaseType::InElastic, 1, 0.5f)).OnEnd([this] {
        RequestUI->object().SetActive(false);
        ChangeState(CustomerState::Walking);
    });
}

void CustomerController::BounceCustomer() {
    Object& figure = *CustomerRoot;
    // A second unit may arrive within the 0.2 seconds. Stopping and resetting first keeps the new
    // punch from building on a half-finished scale.
    StopTweens(figure);
    figure.SetLocalScale(FigureScale);
    StartTween(PunchScale(figure, {1.3f, 1.3f}), 0.2f, EaseType::OutBounce).OnEnd([&figure] {
        figure.SetLocalScale(FigureScale);
    });
}
