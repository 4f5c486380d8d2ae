#pragma once

#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "game/core/state_behaviour.h"
#include "game/data/config/equipment_type.h"

class Animator;
class CharacterSkin;
class EquipmentState;
class EquippedWorkerCharacterBase;
class LocationScene;
class NavMeshAgent;
class OrderedProductInfo;
class SortingGroup;
enum class EquipmentModifierType;

// What all workers have in common: they walk, carry things, show how far their work is, and doze while there
// is none. Their roles decide what they do.
class WorkerBase : public StateBehaviour {
public:
    static void BaseLayout(auto d) {
        StateBehaviour::BaseLayout(d);
        d.Field("ProgressRoot", &WorkerBase::ProgressRoot)
            .Field("ProgressFill", &WorkerBase::ProgressFill)
            .Field("CharacterRoot", &WorkerBase::CharacterRoot)
            .Field("HeldProductSprite", &WorkerBase::HeldProductSprite)
            .Field("PerfectProductRoot", &WorkerBase::PerfectProductRoot)
            .Field("SleepingParticleSystem", &WorkerBase::SleepingParticleSystem);
    }

    int WorkerId = 0;  // in the order in which they came, through all locations

    // "Worker", "Chef" and so on: stations, places and orders name their workers by it.
    virtual std::string WorkerRole() const = 0;
    // The customer whom he serves; -1 for none.
    virtual int AssignedCustomerId() const { return -1; }
    // He goes for good.
    virtual void Leave() {}

    bool IsWalking() const { return CurrentState() == "Walking"; }
    CharacterSkin& characterSkin() const { return *skin; }
    Ref<EquippedWorkerCharacterBase> EquippedCharacter() const;
    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const;
    // All that his own gear adds to something, as it stands.
    float GetEquippedModifierValue(EquipmentModifierType type, float defaultValue = 0) const;
    float WalkSpeed() const;
    // A unit is perfect when a draw from 0 to 1 reaches this.
    float PerfectionThreshold() const;
    float DistanceFrom(Vec3 worldPos) const;
    bool IsNear(Vec3 worldPos, float maxDistance) const { return DistanceFrom(worldPos) <= maxDistance; }

    // After a change of the floor, and before a walk.
    void WarpToClosestNavMeshPoint(float maxDistance);

    void Wake();
    void OnEnable();
    void OnDisable();

protected:
    // When a walk isn't worth it.
    enum class Arrival { Within20Units, Within1Unit, AlwaysWalks };
    // The habits of a role.
    struct Manner {
        Arrival Arrives = Arrival::Within1Unit;
        float HireTime = 0.7f;
        float TimeBetweenLooks = 0;  // for a free table
        bool IsCarrier = true;       // walking away, he holds a product before him
    };

    explicit WorkerBase(Manner manner) : manner(manner) {}

    void ComeIn();
    void GoAway(float seconds);

    // Begins a short wait in the present state, of a length of its own each time.
    void WaitUpTo(float seconds);
    bool HasWaited() const { return TimeInCurrentState() >= idleWaitTime; }

    // True when he is as good as there.
    bool ArriveAtOnce(Vec3 worldPos);
    // The nearest of the places from which staff reach over a counter or onto a shelf, if the shop has any.
    // One where a colleague stands, or goes, counts as farther away.
    Vec3 GetNodePositionClosestToStartPosition(Vec3 startPosition) const;
    void Walking_Enter();
    void Walking_Update();
    void Walking_Exit();

    void ShowHoldingProduct(const OrderedProductInfo& product, const Sprite* overrideSprite = nullptr);
    void ShowInHand(const Sprite* picture, bool isPerfect);
    void HideHoldingProduct();
    // Seen from behind, he holds what he carries before him.
    void TurnArmsToLoad();
    void RestArms();
    void ShowProgress(float part);
    void HideProgress();
    void ShowAsSleeping();
    void ShowAsAwake();
    // A short hop.
    void Bounce();
    // On which side of a table he stands: -1 and 1 at its ends, 0 before or behind it.
    float GetTableDirection(const SpriteRenderer& table) const;

    Ref<Object> ProgressRoot;
    Ref<Image> ProgressFill;
    Ref<Object> CharacterRoot;
    Ref<SpriteRenderer> HeldProductSprite;
    Ref<Object> PerfectProductRoot;
    Ref<Object> SleepingParticleSystem;

    const Manner manner;
    float idleWaitTime = 0.1f;
    Ref<Animator> animation;
    Ref<NavMeshAgent> agent;
    Ref<CharacterSkin> skin;
    Ref<SortingGroup> sortingGroup;
    Vec3 targetWalkPos;
    bool hasFinishedWalking = false;

private:
    // Where they stand, or are going.
    std::vector<Vec2> PlacesOfColleagues() const;
    void CarryAhead();
    void CarryInHand();
    void PutProduct(Object& holder, Vec3 place, float angle);
    void SetWalkSpeed(float speed);
    void GameEvents_OnWalkSpeedChanged() { SetWalkSpeed(WalkSpeed()); }
    void CheckWalkingDirection();

    Ref<Object> hand;
    Vec3 productStartPos;
    float productStartAngle = 0;
    Vec3 previousPosition;
};
