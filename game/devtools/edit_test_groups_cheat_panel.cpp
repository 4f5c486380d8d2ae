/*
 * Shows two lists of test groups, one built from the settings and one from the present
 * assignments, and changes an assignment when a row's button is pressed. The row passes its id to
 * the panel, which hands the change to TestGroupManager and then builds both lists anew from what
 * the manager says. The rows are copies of two preset items, which Show keeps hidden.
 */
#include "game/devtools/edit_test_groups_cheat_panel.h"

#include "engine/object/copying.h"
#include "engine/text/text_renderer.h"
#include "game/app/test_group_manager.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/ui/transform_toggle.h"

namespace {

void AddRow(const EditTestGroupListItem& preset, Object& list, const std::string& id, bool isSubscribed) {
    // Show switches the preset off, so the copy is switched on here, once Init has given it its
    // text and button.
    Object& row = CopyAs(id, preset.object(), list);
    row.Get<EditTestGroupListItem>()->Init(id, isSubscribed);
    row.SetActive(true);
}

}  // namespace

void EditTestGroupsCheatPanel::Layout(Describe<EditTestGroupsCheatPanel> d) {
    using P = EditTestGroupsCheatPanel;
    d.Field("SubbedTestGroupItemPrefab", &P::SubbedTestGroupItemPrefab)
        .Field("AvailableTestGroupItemPrefab", &P::AvailableTestGroupItemPrefab)
        .Field("SubbedListContainer", &P::SubbedListContainer)
        .Field("AvailableListContainer", &P::AvailableListContainer)
        .Action("Hide", &P::Hide);
}

void EditTestGroupsCheatPanel::Show() {
    // This comes first because it may also bring up the presets, which are only patterns for the
    // rows and are hidden again below.
    OrvantisTransformExtensions::SetChildrenActive(object(), true);
    SubbedTestGroupItemPrefab->object().SetActive(false);
    AvailableTestGroupItemPrefab->object().SetActive(false);
    RefreshLists();
}

void EditTestGroupsCheatPanel::Hide() { OrvantisTransformExtensions::SetChildrenActive(object(), false); }

void EditTestGroupsCheatPanel::Assign(const std::string& id, bool isMember) {
    // The id can be a reference into the pressed row, which the refresh destroys, so don't read it
    // after RefreshLists. The change has to be made before that call, as the lists are read back
    // from the manager.
    TestGroupManager::SetGroupAssignment(id, isMember);
    RefreshLists();
}

void EditTestGroupsCheatPanel::RefreshLists() {
    RefreshAvailableTGroupsList();
    RefreshSubbedTGroupsList();
}

void EditTestGroupsCheatPanel::RefreshAvailableTGroupsList() {
    AvailableListContainer->DestroyChildren();
    // A group that is already joined stays in this list too, but its row then offers the remove
    // button.
    for (const TestGroupSetting& test : gameSettingsManager()->Settings().TestGroups)
        AddRow(*AvailableTestGroupItemPrefab, *AvailableListContainer, test.TestId,
               TestGroupManager::IsInGroup(test.TestId));
}

void EditTestGroupsCheatPanel::RefreshSubbedTGroupsList() {
    SubbedListContainer->DestroyChildren();
    // These ids aren't compared with the settings here, so a row doesn't depend on its group still
    // being configured.
    for (const std::string& id : TestGroupManager::AssignedTestGroupIds())
        AddRow(*SubbedTestGroupItemPrefab, *SubbedListContainer, id, true);
}

void EditTestGroupListItem::Layout(Describe<EditTestGroupListItem> d) {
    using I = EditTestGroupListItem;
    d.Field("TestGroupNameRenderer", &I::TestGroupNameRenderer)
        .Field("BtnControlToggle", &I::BtnControlToggle)
        .Field("EditTestGroupsCheatPanel", &I::EditTestGroupsCheatPanel)
        .Action("AddTestGroupPressed", &I::AddTestGroupPressed)
        .Action("RemoveTestGroupPressed", &I::RemoveTestGroupPressed);
}

void EditTestGroupListItem::Init(const std::string& testGroupId, bool isSubscribed) {
    _testGroupId = testGroupId;
    bool isLive = TestGroupManager::IsTestLive(testGroupId);
    TestGroupNameRenderer->SetText(testGroupId + (isLive ? " <color=green>(live)</color>" : ""));
    BtnControlToggle->Show(isSubscribed ? REMOVE_BTN_TOGGLE : ADD_BTN_TOGGLE);
}
