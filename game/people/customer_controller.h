#pragma once

#include "engine/data/shared.h"
#include "game/core/state_behaviour.h"
#include "game/people/character_direction.h"
#include "game/people/customer_request_info.h"

class Animator;
class CharacterSkin;
class CustomerRequestUI;
class CustomerTable;
class NavMeshAgent;
class SaleCounterLine;
class TextRenderer;

// A customer, from the door to the counter and out again. He chooses his place and what he wants, waits to be
// served for as long as it takes, pays for each unit in the moment he gets it, and may leave a tip.
class CustomerController : public StateBehaviour {
public:
    enum class CustomerState { Walking, Exited, WaitingForWorker, ReadyToOrder };

    static void Layout(Describe<CustomerController> d);

    int CustomerId = 0;
    int LinePosition = 0;  // in the waiting area of a shop without a counter

    Ref<Object> ProgressRoot;
    Ref<Object> CustomerRoot;  // the figure
    Ref<Animator> CustomerAnimation;
    Ref<Object> SaleCompletedRoot;
    Ref<TextRenderer> SaleAmountLabel;
    Ref<CustomerRequestUI> RequestUI;
    Vec3 SalePointOffset;
    Vec3 FrontFacingTipOffset, BackFacingTipOffset;  // where a tip lands, seen from a chair

    std::optional<Vec3> AssignedSaleCounterPosition;  // where he is served, until he has got everything
    std::optional<Vec3> AssignedTipPosition;
    std::optional<Vec3> AssignedWaitAreaPosition;
    Shared<CustomerRequestInfo> RequestInfo;
    bool OrderPlaced = false;

    bool IsWalking() const;
    bool IsReadyToOrder() const;
    bool IsWaitingForWorker() const;
    bool IsLeaving() const;
    float WalkSpeed() const;

    void LookUnlike(const std::vector<CustomerController*>& others);
    // He has his place now and makes up his mind.
    void OnAssignedSalePosition(Vec3 salePosition, Vec3 tipPosition);
    // He gets one unit and pays for it.
    void OnOrderDelivered(OrderedProductInfo& product);
    void ShowCustomerRequest();
    void BounceCustomer();

    Ref<CustomerTable> FindTableWhereSeated() const;
    // After a change of the floor.
    void WarpToClosestNavMeshPoint();

    void Wake();
    void Start();

private:
    Routine Walking_Enter();
    void Walking_Update();
    void Walking_Exit();
    void WaitingForWorker_Enter();
    void WaitingForWorker_Update();
    void ReadyToOrder_Enter();
    void Exited_Enter();

    void GoToSaleLine();
    void GoToWaitingArea();
    void ChooseOrder();
    int ChooseQuantity() const;
    void Leave();
    void HideCustomerRequest();
    void CheckToTip(double saleProfit);
    void StandAndFace(CharacterDirection direction);
    void TurnFigure();
    Vec3 TargetWalkPos() const;
    static Vec3 GetCustomerSpawnPoint();

    CustomerState targetStateAfterWalk = CustomerState::Walking;
    Ref<NavMeshAgent> agent;
    Ref<CharacterSkin> skin;
    std::vector<Ref<SaleCounterLine>> saleCounterLines;
};
