/*
 * Brings the staff of a shop to work, keeps lists of them by role and sees the consultant in and
 * out. Each Role row ties a name to its saved count, template and spawn point, so the same methods
 * serve all roles. AddMissing fills up to the saved count, while AddFromUpgrade raises it and
 * sends a crate; both lead to Spawn, which places, dresses and lists the newcomer. The lists are
 * rebuilt from what is below WorkerRoot. The current skin must be loaded before anyone is spawned.
 */
#include "game/location/location_staff.h"

#include <climits>

#include "engine/data/random.h"
#include "engine/log.h"
#include "engine/routine/routine.h"
#include "game/core/game_events.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/head_count.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/gear/consultant_manager.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/character_skin.h"
#include "game/people/character_wait_line.h"
#include "game/people/equipped_consultant_worker.h"
#include "game/people/equipped_main_worker.h"
#include "game/people/skin_tone_randomizer.h"
#include "game/people/worker_base.h"

namespace {

// The same in each run of a player's game, and another for other players.
int SeedOf(const std::string& worker) {
    // Each letter multiplies the seed by 31 and adds its code: from a timestamp of 10, the text
    // "A" (65) gives 10 * 31 + 65 = 375. Being unsigned, the number simply wraps around on long
    // texts.
    auto seed = uint64_t(GameAccess::gameState()->InstallTimestamp);
    for (char letter : worker) seed = seed * 31 + uint64_t(letter);
    return Random(int64_t(seed)).Whole(1, INT_MAX);
}

}  // namespace

struct LocationStaff::Role {
    std::string_view Name;
    int GrowLocationState::*Count;
    StoredTemplate<WorkerBase> LocationSkin::*Prefab;
    Ref<Object> LocationStaff::*SpawnPoint;
};

// The roles live as long as the program, so a crate's callback can hold a reference to one, and
// comparing addresses is enough to recognize worker.
const LocationStaff::Role LocationStaff::worker{
    "Worker", &GrowLocationState::NumWorkers, &LocationSkin::WorkerPrefab, &LocationStaff::WorkerSpawnPoint};
const LocationStaff::Role LocationStaff::waiter{
    "Waiter", &GrowLocationState::NumWaiters, &LocationSkin::WaiterPrefab, &LocationStaff::WaitorSpawnPoint};
const LocationStaff::Role LocationStaff::chef{"Chef", &GrowLocationState::NumChefs, &LocationSkin::ChefPrefab,
                                              &LocationStaff::ChefSpawnPoint};
const LocationStaff::Role LocationStaff::gardener{"Gardener", &GrowLocationState::NumGardeners,
                                                  &LocationSkin::GardenerPrefab,
                                                  &LocationStaff::GardenerSpawnPoint};
const LocationStaff::Role LocationStaff::cashier{"Cashier", &GrowLocationState::NumCashiers,
                                                 &LocationSkin::CashierPrefab,
                                                 &LocationStaff::CashierSpawnPoint};

void LocationStaff::Layout(Describe<LocationStaff> d) {
    d.Field("WorkerRoot", &LocationStaff::WorkerRoot)
        .Field("WorkerSpawnPoint", &LocationStaff::WorkerSpawnPoint)
        .Field("WaitorSpawnPoint", &LocationStaff::WaitorSpawnPoint)
        .Field("ChefSpawnPoint", &LocationStaff::ChefSpawnPoint)
        .Field("GardenerSpawnPoint", &LocationStaff::GardenerSpawnPoint)
        .Field("CashierSpawnPoint", &LocationStaff::CashierSpawnPoint);
}

// These are the saved counts. AddFromUpgrade raises them before the crate is opened, so they can
// be higher than the number at work.
int LocationStaff::ExpectedWorkerCount() const { return LocationState()->NumWorkers; }
int LocationStaff::ExpectedWaiterCount() const { return LocationState()->NumWaiters; }
int LocationStaff::ExpectedChefCount() const { return LocationState()->NumChefs; }
int LocationStaff::ExpectedCashierCount() const { return LocationState()->NumCashiers; }
int LocationStaff::ExpectedGardenerCount() const { return LocationState()->NumGardeners; }

// The result refers into activeByRole and holds only until the next refresh, which Spawn does
// twice. Copy the list before spawning anyone while going through it.
const LocationStaff::Workers& LocationStaff::WorkersByRole(std::string_view role) const {
    static const Workers nobody;
    auto found = activeByRole.find(role == "Waitor" ? "Waiter" : role);
    return found == activeByRole.end() ? nobody : found->second;
}

void LocationStaff::AddStaff() {
    LocationState()->CatchUpWithNewcomers();
    AddWorkers();
    AddWaitors();
    AddChefs();
    AddGardeners();
    AddCashiers();
    AddConsultants();
}

void LocationStaff::AddWorkers() { AddMissing(worker); }
void LocationStaff::AddWaitors() { AddMissing(waiter); }
void LocationStaff::AddChefs() { AddMissing(chef); }
void LocationStaff::AddGardeners() { AddMissing(gardener); }
void LocationStaff::AddCashiers() { AddMissing(cashier); }

void LocationStaff::AddConsultants() {
    if (auto consultant = ConsultantManager::ActiveConsultant())
        SpawnConsultant(Shared<ConsultantState>(consultant));
}

void LocationStaff::AddMissing(const Role& role) {
    int present = countWorkersByRole(role.Name);
    if (&role == &worker) present += countWorkersByRole("WareWorker");
    int missing = (*LocationState()).*role.Count - present;
    // CanCome is asked last, so that the log stays quiet about roles that lack nobody.
    if (missing <= 0 || !CanCome(role)) return;
    for (; missing > 0; --missing) Spawn(role, {});
}

bool LocationStaff::CanCome(const Role& role) const {
    if (PrefabOf(role) && this->*role.SpawnPoint) return true;
    LogError("LocationStaff: this shop has no place for the role " + std::string(role.Name));
    return false;
}

Ref<WorkerBase> LocationStaff::PrefabOf(const Role& role) const {
    if (&role == &worker) return WorkerPrefab();
    return ((*locationSkinManager()->CurrentLocationSkin()).*role.Prefab).Find();
}

Ref<WorkerBase> LocationStaff::WorkerPrefab() const {
    auto skin = locationSkinManager()->CurrentLocationSkin();
    return skin->WarehouseWorkerPrefab ? skin->WarehouseWorkerPrefab.Find() : skin->WorkerPrefab.Find();
}

WorkerBase& LocationStaff::SpawnWorker(std::optional<Vec3> place) { return Spawn(worker, place); }
WorkerBase& LocationStaff::SpawnWaitor(std::optional<Vec3> place) { return Spawn(waiter, place); }
WorkerBase& LocationStaff::SpawnChef(std::optional<Vec3> place) { return Spawn(chef, place); }
WorkerBase& LocationStaff::SpawnGardener(std::optional<Vec3> place) { return Spawn(gardener, place); }
WorkerBase& LocationStaff::SpawnCashier(std::optional<Vec3> place) { return Spawn(cashier, place); }

WorkerBase& LocationStaff::Spawn(const Role& role, std::optional<Vec3> place) {
    // This refresh drops colleagues who have gone, as their number decides place and look. There
    // must be none between LetIn and Dress: the newcomer would count as his own colleague, and the
    // first of the main role would not become the player. The refresh at the end lists him.
    RefreshActiveWorkerLists();
    WorkerBase& newcomer = LetIn(role, place);
    Dress(newcomer);
    RefreshActiveWorkerLists();
    return newcomer;
}

WorkerBase& LocationStaff::LetIn(const Role& role, std::optional<Vec3> place) {
    WorkerBase& newcomer = Copy(*PrefabOf(role), *WorkerRoot);
    newcomer.object().SetLocalScale(1);
    if (!place) place = PlaceAtStart(role);
    newcomer.object().SetPosition(Vec3{place->XY()});
    newcomer.object().SetActive(true);
    return newcomer;
}

// Side by side, though not as on parade.
Vec3 LocationStaff::PlaceAtStart(const Role& role) const {
    constexpr float Room = 95, Step = 15;
    constexpr int PlacesInARow = 8;
    // Counted by the template's own role, since that of worker can be the warehouse one. With 8
    // colleagues present, the ninth starts again at place 0.
    int place = countWorkersByRole(PrefabOf(role)->WorkerRole()) % PlacesInARow;
    Vec2 astray{GlobalRandom().Real(-Step, Step), GlobalRandom().Real(-Step, Step)};
    return (this->*role.SpawnPoint)->Position() + Vec2{Room * float(CharacterWaitLine::MiddleOut(place)), 0} +
           astray;
}

// The first of the location's main role is the player himself. The others look the same at each visit, and
// unlike those who came before them.
void LocationStaff::Dress(WorkerBase& newcomer) {
    CharacterSkin& skin = newcomer.characterSkin();
    std::string role = newcomer.WorkerRole();
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    std::string group = settings->LocationId + "_" + role;
    const Workers& colleagues = WorkersByRole(role);
    skin.RandomizeOnStart = false;
    if (colleagues.empty()) SkinToneRandomizer::StartAnew(group);
    if (colleagues.empty() && role == settings->MainWorkerRole()) {
        skin.object().Add<EquippedMainWorker>().Refresh();
        SkinToneRandomizer::Take(group, skin.Appearance->SkinTone);
        return;
    }
    std::vector<CharacterAppearanceSettings> taken;
    for (auto& colleague : colleagues) taken.push_back(*colleague->characterSkin().Appearance);
    skin.AppearanceRandomGroup = group;
    // The number of colleagues makes the seed differ within a role: the third chef gets the
    // group's text with "2" at the end, and the same seed again on a later visit if he is third
    // again.
    skin.RandomSeed = SeedOf(group + std::to_string(colleagues.size()));
    skin.Randomize(taken);
}

void LocationStaff::RefreshActiveWorkerLists() {
    activeByRole.clear();
    // The consultant is left out, so that he neither fills a place of the saved count nor passes
    // for a colleague.
    for (WorkerBase* one : WorkerRoot->AllBelow<WorkerBase>(true))
        if (one != ActiveConsultant) activeByRole[one->WorkerRole()].push_back(one);
}

void LocationStaff::SpawnConsultant(const Shared<ConsultantState>& consultant, std::optional<Vec3> place) {
    // LetIn rather than Spawn, as a consultant gets his own outfit and not a random one.
    // ActiveConsultant has to be set before the refresh, which would otherwise list him as an
    // ordinary worker.
    ActiveConsultant = &LetIn(worker, place);
    EquippedConsultantWorker::AddToCharacter(consultant, ActiveConsultant->characterSkin());
    RefreshActiveWorkerLists();
}

void LocationStaff::AddWorkerFromUpgrade() { AddFromUpgrade(worker, 1); }
void LocationStaff::AddWaitorFromUpgrade() { AddFromUpgrade(waiter, 0.9f); }
void LocationStaff::AddChefFromUpgrade() { AddFromUpgrade(chef, 0.9f); }
void LocationStaff::AddGardenerFromUpgrade() { AddFromUpgrade(gardener, 0.9f); }
void LocationStaff::AddCashierFromUpgrade() { AddFromUpgrade(cashier, 0.9f); }

bool LocationStaff::CountOneMore(int& staff) {
    // Adding in 64 bits can't overflow before HeadCount::Staff applies its limit. Were that 5, a
    // sixth would be cut back to 5, and 5 > 5 is false: nobody comes.
    int before = std::exchange(staff, HeadCount::Staff(int64_t(staff) + 1));
    return staff > before;
}

// The count rises at once, though the worker appears only when the crate is tapped. If the player
// leaves with the crate unopened, AddStaff makes up for it at the next visit.
void LocationStaff::AddFromUpgrade(const Role& role, float crateScale) {
    if (!CountOneMore((*LocationState()).*role.Count) || !CanCome(role)) return;
    Deliver(*(this->*role.SpawnPoint), crateScale, [this, &role](Vec3 place) { Spawn(role, place); });
}

void LocationStaff::AddConsultantFromUpgrade(const Shared<ConsultantState>& consultant) {
    Deliver(*WorkerSpawnPoint, 1, [this, consultant](Vec3 place) { SpawnConsultant(consultant, place); });
}

void LocationStaff::Deliver(Object& to, float crateScale, std::function<void(Vec3)> arrive) {
    UpgradeDeliveryCrate::Create(to, to.Position(), crateScale).TappedCallback =
        [arrive = std::move(arrive)](UpgradeDeliveryCrate& crate) {
            // Read before the crate is destroyed, as arrive needs it afterwards.
            Vec3 place = crate.object().Position();
            crate.object().Destroy();
            arrive(place);
        };
}

void LocationStaff::ListenToConsultants() {
    GameEvents::OnConsultantHired.Add(this, &LocationStaff::OnConsultantHired);
    GameEvents::OnConsultantExpired.Add(this, &LocationStaff::OnConsultantExpired);
}

void LocationStaff::OnConsultantHired(ConsultantState* consultant) {
    SpawnConsultant(Shared<ConsultantState>(Ptr(consultant)));
}

void LocationStaff::OnConsultantExpired(ConsultantState*) {
    if (ActiveConsultant) StartRoutine(LetGo(ActiveConsultant));
}

// He finishes what he is doing. The next one may have come by then.
Routine LocationStaff::LetGo(Ref<WorkerBase> consultant) {
    // The routine keeps its own Ref, because ActiveConsultant may name a successor by the time
    // this one is idle. The Ref turns null when the worker is destroyed, for instance with the
    // whole staff on a location change, and both waits then end.
    auto isIdle = [consultant] { return !consultant || consultant->CurrentState() == "Idle"; };
    co_await Until(isIdle);
    if (consultant) consultant->Leave();
    if (ActiveConsultant == consultant) ActiveConsultant = nullptr;
    auto isGone = [consultant] { return !consultant; };
    co_await Until(isGone);
    // A refresh while he was leaving may have listed him as a worker, since ActiveConsultant no
    // longer named him; this one takes him off.
    RefreshActiveWorkerLists();
}
