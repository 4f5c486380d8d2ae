#pragma once

#include "engine/data/dynamic_value.h"
#include "game/core/base_game_manager.h"

struct TestGroupSetting;

// Which tests of new ideas the player takes part in. His lot is drawn once for each version of a test and
// kept in the saved game until some days after its end; who is in a group stays in it. The configuration can
// overrule the lot of single players.
class TestGroupManager : public BaseGameManager<TestGroupManager> {
public:
    static constexpr const char* UserPropertyKey = "assigned_test_groups";

    static bool IsInGroup(std::string_view id);
    static bool IsTestLive(std::string_view id);
    // The groups that he is in: in the order of the saved game, and of the configuration.
    static std::vector<std::string> AssignedTestGroupIds();
    static std::vector<std::string> GetAllAssignedTestGroups();
    // For analytics: "host_cooldown || B" for a member, "host_cooldown || A" for one who was left out.
    static DynamicValue::List GroupAssignmentsUserProperty();

    // Decides on every live test that he has no lot for.
    static void CheckGroupAssignment();
    // A test that the configuration doesn't know can only be left.
    static void SetGroupAssignment(const std::string& id, bool assignment);
    // Forgets the tests that are gone or long over.
    static void ExpireGroups();

    void OnConfigReloaded() override { CheckGroupAssignment(); }
    // A game that downloads nothing has its tests too.
    void OnBootupCompleted() override { CheckGroupAssignment(); }
    void Start();
    void OnPause() { ExpireGroups(); }
    void OnDestroy() { ExpireGroups(); }

private:
    static std::optional<bool> OverrideFor(const TestGroupSetting& test);
    static bool WinsRoll(const TestGroupSetting& test);
    static bool HasExpired(std::string_view id);
    static void Publish();
};
