#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"

#include <map>

class ConsultantState;
class LocationSkin;
class WorkerBase;

// Who works in a shop: as many of each role as the saved game says, and the consultant while one is hired.
class LocationStaff : public BaseComponent {
public:
    using Workers = std::vector<Ref<WorkerBase>>;

    static void Layout(Describe<LocationStaff> d);

    Ref<Object> WorkerRoot;
    // Where each role comes in.
    Ref<Object> WorkerSpawnPoint, WaitorSpawnPoint, ChefSpawnPoint, GardenerSpawnPoint, CashierSpawnPoint;

    Ref<WorkerBase> ActiveConsultant;
    // Those of a role, usually without the consultant's worker.
    const Workers& ActiveWorkers() const { return WorkersByRole("Worker"); }
    const Workers& ActiveWarehouseWorkers() const { return WorkersByRole("WareWorker"); }
    const Workers& ActiveWaiters() const { return WorkersByRole("Waiter"); }
    const Workers& ActiveChefs() const { return WorkersByRole("Chef"); }
    const Workers& ActiveGardeners() const { return WorkersByRole("Gardener"); }
    const Workers& ActiveCashiers() const { return WorkersByRole("Cashier"); }
    const Workers& WorkersByRole(std::string_view role) const;
    int countWorkersByRole(std::string_view role) const { return int(WorkersByRole(role).size()); }

    int ExpectedWorkerCount() const;
    int ExpectedWaiterCount() const;
    int ExpectedChefCount() const;
    int ExpectedCashierCount() const;
    int ExpectedGardenerCount() const;

    // At a place, or beside his colleagues where the role comes in.
    WorkerBase& SpawnWorker(std::optional<Vec3> place = {});
    WorkerBase& SpawnWaitor(std::optional<Vec3> place = {});
    WorkerBase& SpawnChef(std::optional<Vec3> place = {});
    WorkerBase& SpawnGardener(std::optional<Vec3> place = {});
    WorkerBase& SpawnCashier(std::optional<Vec3> place = {});
    void SpawnConsultant(const Shared<ConsultantState>& consultant, std::optional<Vec3> place = {});
    // What the workers of this shop are copied from.
    Ref<WorkerBase> WorkerPrefab() const;

    // Those whom the saved game knows and who aren't at work yet.
    void AddWorkers();
    void AddWaitors();
    void AddChefs();
    void AddGardeners();
    void AddCashiers();
    void AddConsultants();
    // One more, who arrives in a crate.
    void AddWorkerFromUpgrade();
    void AddWaitorFromUpgrade();
    void AddChefFromUpgrade();
    void AddCashierFromUpgrade();
    void AddGardenerFromUpgrade();
    void AddConsultantFromUpgrade(const Shared<ConsultantState>& consultant);

protected:
    // Everybody whom the saved game knows comes to work.
    void AddStaff();
    void ListenToConsultants();

private:
    struct Role;
    static const Role worker, waiter, chef, gardener, cashier;

    Ref<WorkerBase> PrefabOf(const Role& role) const;
    // A role that the shop has no template or no door for stays away, and the log says so.
    bool CanCome(const Role& role) const;
    // False when the shop holds no more of them.
    static bool CountOneMore(int& staff);
    void AddMissing(const Role& role);
    void AddFromUpgrade(const Role& role, float crateScale);
    WorkerBase& Spawn(const Role& role, std::optional<Vec3> place);
    WorkerBase& LetIn(const Role& role, std::optional<Vec3> place);
    Vec3 PlaceAtStart(const Role& role) const;
    void RefreshActiveWorkerLists();
    void Dress(WorkerBase& worker);
    static void Deliver(Object& to, float crateScale, std::function<void(Vec3 place)> arrive);

    void OnConsultantHired(ConsultantState* consultant);
    void OnConsultantExpired(ConsultantState* consultant);
    Routine LetGo(Ref<WorkerBase> consultant);

    std::map<std::string, Workers, std::less<>> activeByRole;
};
