/*
 * Gives the roles their shared body: walking, carrying, gear bonuses and small signs of mood and
 * progress. Wake collects the parts from the character's objects, so it has to run before the
 * rest. A walk begins with targetWalkPos already set; Walking_Enter fits it to the nav mesh and
 * starts the agent, Walking_Update watches for arrival, and Walking_Exit undoes the changes. The
 * held product moves between hand and chest by changing its parent, and manner decides which of
 * these habits apply to a role.
 */
#include "game/people/worker_base.h"

#include "engine/data/random.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/log.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/nav/nav_mesh_surface.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/location/game_scene.h"
#include "game/location/location_scene.h"
#include "game/location/simple_table_interaction_node.h"
#include "game/people/character_skin.h"
#include "game/people/customer_request_info.h"
#include "game/people/equipped_worker_character_base.h"
#include "game/ui/destroy_after_delay.h"

namespace {

constexpr int CarryingArms = 1;  // a layer of the animator
constexpr float Arrived = 10, ArmsLength = 50;
constexpr float Detour = 200;  // that a place of his own is worth
constexpr Vec3 Ahead{0, 9};

// Starts at 1, so a WorkerId of 0 belongs to a worker who hasn't woken yet.
int nextWorkerId = 1;

}  // namespace

void WorkerBase::Wake() {
    WorkerId = nextWorkerId++;
    object().SetName(WorkerRole() + "#" + std::to_string(WorkerId));
    animation = CharacterRoot->Get<Animator>();
    skin = CharacterRoot->Get<CharacterSkin>();
    sortingGroup = CharacterRoot->GetAbove<SortingGroup>();
    agent = Get<NavMeshAgent>();
    // The agent is on only during a walk: Walking_Enter enables it and Walking_Exit turns it off.
    agent->SetEnabled(false);
    Object& product = HeldProductSprite->object();
    // The pose in the hand is remembered here because CarryAhead moves the product elsewhere, and
    // CarryInHand has to restore it.
    hand = product.Parent();
    productStartPos = product.LocalPosition();
    productStartAngle = product.LocalAngle();
}

void WorkerBase::OnEnable() {
    GameEvents::OnWalkSpeedChanged.Add(this, &WorkerBase::GameEvents_OnWalkSpeedChanged);
}

void WorkerBase::OnDisable() {
    GameEvents::OnWalkSpeedChanged.Remove(this, &WorkerBase::GameEvents_OnWalkSpeedChanged);
}

void WorkerBase::ComeIn() {
    HideHoldingProduct();
    HideProgress();
    animation->SetTrigger("Hire");
}

void WorkerBase::GoAway(float seconds) {
    // Both his own routines and those of the state machine are stopped, so that none goes on
    // acting during the exit animation.
    StopAllRoutines();
    stateMachine().StopAllRoutines();
    animation->SetTrigger("Leave");
    object().Add<DestroyAfterDelay>().Delay = seconds;
}

void WorkerBase::WaitUpTo(float seconds) {
    // HasWaited compares against the time in the state, so that clock restarts here, for whatever
    // else reads it too.
    ResetTimeInCurrentState();
    idleWaitTime = GlobalRandom().Real(0.01f, seconds);
}

Ref<EquippedWorkerCharacterBase> WorkerBase::EquippedCharacter() const {
    return skin->Get<EquippedWorkerCharacterBase>();
}

Ptr<EquipmentState> WorkerBase::GetEquippedItemForSlot(EquipmentType slot) const {
    auto wearer = EquippedCharacter();
    return wearer ? wearer->GetEquippedItemForSlot(slot) : nullptr;
}

float WorkerBase::GetEquippedModifierValue(EquipmentModifierType type, float defaultValue) const {
    auto wearer = EquippedCharacter();
    // The default stands in only for a missing wearer. One who wears nothing gets 0.
    if (!wearer) return defaultValue;
    float sum = 0;
    for (auto slot : ActiveEquipmentManager::Slots)
        if (auto item = wearer->GetEquippedItemForSlot(slot)) sum += item->GetModifierValue(type);
    return sum;
}

float WorkerBase::WalkSpeed() const {
    // Values below 1 are raised to 1, so gear can speed him up but not slow him down. Own gear of
    // 1.2, no shared gear, no percent increase, a base of 100 and a multiplier of 1 give 120.
    float own = std::max(GetEquippedModifierValue(EquipmentModifierType::MoveSpeed), 1.f);
    float shared =
        std::max(ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::MoveSpeedGlobal), 1.f);
    return own * shared * (1 + LocationState()->WorkerSpeedPercentIncrease / 100) *
           defaultSettings()->BaseWalkSpeed * gameStateQuery()->ActiveSpeedMultiplier();
}

float WorkerBase::DistanceFrom(Vec3 worldPos) const {
    return Distance(object().Position().XY(), worldPos.XY());
}

void WorkerBase::WarpToClosestNavMeshPoint(float maxDistance) {
    Vec2 place = object().Position().XY();
    auto nearest = CurrentNavMesh().NearestPoint(place, maxDistance);
    // With no point in reach he stays where he is.
    if (!nearest) return LogError("Could not find a valid point on the NavMesh!");
    agent->Warp(*nearest);
}

bool WorkerBase::ArriveAtOnce(Vec3 worldPos) {
    // Within 20 units he counts as there without being moved; within 1 unit, the other case, he is
    // put exactly on the spot.
    if (manner.Arrives == Arrival::Within20Units) return IsNear(worldPos, 20);
    if (manner.Arrives == Arrival::AlwaysWalks || !IsNear(worldPos, 1)) return false;
    object().SetPosition(Vec3{worldPos.XY()});
    return true;
}

Vec3 WorkerBase::GetNodePositionClosestToStartPosition(Vec3 startPosition) const {
    auto& nodes = LocationScene::Instance()->TableInteractionNodes();
    auto place = [](auto& node) { return node->object().Position(); };
    std::vector<Vec2> taken = PlacesOfColleagues();
    auto best = std::ranges::min_element(nodes, {}, [&](auto& node) {
        Vec2 there = place(node).XY();
        auto isThere = [&](Vec2 colleague) { return Distance(colleague, there) < ArmsLength; };
        float way = Distance(there, startPosition.XY());
        // A taken place at 100 counts as 300, so a free one at 250 is preferred, while a free one
        // at 350 is not. It is a penalty and no ban: when all are taken, the nearest still wins.
        return std::ranges::any_of(taken, isThere) ? way + Detour : way;
    });
    // Without any nodes he is sent to the position he asked about.
    return best == nodes.end() ? startPosition : place(*best);
}

std::vector<Vec2> WorkerBase::PlacesOfColleagues() const {
    std::vector<Vec2> places;
    for (auto& one : LocationScene::Instance()->WorkerRoot->Children())
        if (auto other = one->Get<WorkerBase>(); other && other != this)
            places.push_back((other->IsWalking() ? other->targetWalkPos : one->Position()).XY());
    return places;
}

void WorkerBase::Walking_Enter() {
    animation->ResetTrigger("Idle");
    animation->SetTrigger("Walk");
    // Moved onto the mesh first, because the direction, the destination and the test for arrival
    // all use this point.
    targetWalkPos = gameScene()->NearestPointOnNavMesh(targetWalkPos);
    skin->SetDirectionFromTargetPos(targetWalkPos.XY());
    if (manner.IsCarrier) {
        // Relies on the direction set just above. Only a carrier seen from behind with a product
        // holds it before him.
        if (skin->GetDirection() == CharacterDirection::Back && skin->IsHoldingProduct)
            CarryAhead();
        else
            CarryInHand();
    }
    agent->SetEnabled(true);
    SetWalkSpeed(WalkSpeed());
    float usualSpeed = defaultSettings()->BaseWalkSpeed;
    // Keeps the steps in time with the ground covered: at 150 against a base of 100 the animation
    // runs at 1.5. A base of 0 would otherwise be divided by.
    animation->Speed = usualSpeed > 0 ? WalkSpeed() / usualSpeed : 1;
    WarpToClosestNavMeshPoint(NavMesh::Reach);
    agent->SetDestination(targetWalkPos.XY());
    previousPosition = object().Position();
    hasFinishedWalking = false;
}

void WorkerBase::Walking_Update() {
    // Only records the arrival; within 10 units is near enough.
    hasFinishedWalking = IsNear(targetWalkPos, Arrived);
    if (!hasFinishedWalking) CheckWalkingDirection();
}

void WorkerBase::Walking_Exit() {
    animation->ResetTrigger("Walk");
    if (manner.IsCarrier) CarryInHand();
    animation->Speed = 1;
    agent->SetEnabled(false);
}

void WorkerBase::SetWalkSpeed(float speed) {
    constexpr float SecondsToFullSpeed = 0.01f;
    agent->Speed = speed;
    // A speed of 100 gives an acceleration of 10000, so he is at full speed after a hundredth of a
    // second.
    agent->Acceleration = speed / SecondsToFullSpeed;
}

void WorkerBase::CheckWalkingDirection() {
    float up = object().Position().y - std::exchange(previousPosition, object().Position()).y;
    // Vertical steps of up to 1 unit between two updates don't turn him, so on a level stretch he
    // keeps the direction he had.
    if (std::abs(up) > 1) skin->SetDirection(up > 0 ? CharacterDirection::Back : CharacterDirection::Front);
}

void WorkerBase::CarryAhead() {
    animation->SetLayerWeight(CarryingArms, 1);
    // Needs a first child under CharacterRoot, which becomes the product's parent.
    PutProduct(*CharacterRoot->Child(0), Ahead, 0);
}

void WorkerBase::CarryInHand() {
    animation->SetLayerWeight(CarryingArms, 0);
    PutProduct(*hand, productStartPos, productStartAngle);
}

void WorkerBase::PutProduct(Object& holder, Vec3 place, float angle) {
    Object& product = HeldProductSprite->object();
    if (product.Parent() != &holder) product.SetParent(holder);
    // Place and angle are relative to the parent, so they are set after it has changed.
    product.SetLocalPosition(place);
    product.SetLocalAngle(angle);
}

void WorkerBase::ShowHoldingProduct(const OrderedProductInfo& product, const Sprite* overrideSprite) {
    const Sprite* icon = product.GetIconSprite();
    ShowInHand(overrideSprite ? overrideSprite : icon, product.IsPerfectProduct);
    if (manner.IsCarrier) skin->IsHoldingProduct = true;
}

void WorkerBase::ShowInHand(const Sprite* picture, bool isPerfect) {
    HeldProductSprite->SetSprite(picture);
    if (PerfectProductRoot) PerfectProductRoot->SetActive(isPerfect);
}

void WorkerBase::HideHoldingProduct() {
    ShowInHand(nullptr, false);
    if (manner.IsCarrier) skin->IsHoldingProduct = false;
}

void WorkerBase::TurnArmsToLoad() {
    // FlipArms toggles, so the flag is checked to keep a second call from turning them back.
    if (skin->GetDirection() == CharacterDirection::Back && skin->IsHoldingProduct && !skin->isArmsFlipped)
        skin->FlipArms();
}

void WorkerBase::RestArms() {
    if (!manner.IsCarrier) return;
    if (skin->isArmsFlipped) skin->FlipArms();
    CarryInHand();
}

void WorkerBase::ShowProgress(float part) {
    ProgressRoot->SetActive(true);
    ProgressFill->SetFill(part);
}

void WorkerBase::HideProgress() { ProgressRoot->SetActive(false); }

void WorkerBase::ShowAsSleeping() {
    if (SleepingParticleSystem) SleepingParticleSystem->SetActive(true);
}

void WorkerBase::ShowAsAwake() {
    if (SleepingParticleSystem) SleepingParticleSystem->SetActive(false);
}

float WorkerBase::PerfectionThreshold() const {
    float shared = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::PerfectChanceGlobal);
    float own = 0;
    for (auto slot : ActiveEquipmentManager::Slots)
        if (auto item = GetEquippedItemForSlot(slot))
            ActiveEquipmentManager::Combine(own,
                                            item->GetModifierValue(EquipmentModifierType::PerfectChance));
    // If only one of the two is set, the sum is simply that one; if both are, they multiply. Own
    // 0.8 with shared 0.5 gives 0.4, and as a draw must reach the threshold, the lower value means
    // better odds. With neither, the default chance decides.
    float threshold = own > 0 && shared > 0 ? own * shared : own + shared;
    return threshold > 0 ? threshold : 1 - defaultSettings()->PerfectProductChance / 100;
}

void WorkerBase::Bounce() {
    Object& figure = *CharacterRoot;
    StopTweens(figure);
    // A hop cut short would leave the figure off its place, so it goes back to the origin before
    // the next one starts, and again at the end.
    figure.SetLocalPosition({});
    StartTween(PunchPosition(figure, {GlobalRandom().Real(-5.f, 5.f), 15}), 0.15f).OnEnd([&figure] {
        figure.SetLocalPosition({});
    });
}

float WorkerBase::GetTableDirection(const SpriteRenderer& table) const {
    constexpr float Overlap = 30;
    const SpriteRenderer& head = *skin->SkinSprites.Head;
    float aside = head.object().Position().x - table.object().Position().x;
    float reach = (table.WorldBox().Size().x + head.WorldBox().Size().x) / 2;
    // For a table 100 wide and a head 40 wide, reach is 70: 40 aside still counts as before or
    // behind it, 50 aside gives 1 and -50 gives -1.
    if (std::abs(aside) + Overlap <= reach) return 0;
    return aside < -1 ? -1 : std::min(aside, 1.f);
}
