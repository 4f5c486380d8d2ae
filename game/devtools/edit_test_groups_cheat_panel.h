#pragma once

#include "game/core/base_component.h"

class EditTestGroupListItem;
class TextRenderer;
class TransformToggle;

// Lets a developer join and leave test groups by hand: all that are configured stand on one side, his own on
// the other.
class EditTestGroupsCheatPanel : public BaseComponent {
public:
    static void Layout(Describe<EditTestGroupsCheatPanel> d);

    void Show();
    void Hide();
    void RefreshLists();
    void AddTestGroup(const std::string& id) { Assign(id, true); }
    void RemoveTestGroup(const std::string& id) { Assign(id, false); }

private:
    void Assign(const std::string& id, bool isMember);
    void RefreshAvailableTGroupsList();
    void RefreshSubbedTGroupsList();

    Ref<EditTestGroupListItem> SubbedTestGroupItemPrefab, AvailableTestGroupItemPrefab;
    Ref<Object> SubbedListContainer, AvailableListContainer;  // which hold nothing but the rows
};

// One test group in either list, with the button that joins or leaves it.
class EditTestGroupListItem : public Component {
public:
    static void Layout(Describe<EditTestGroupListItem> d);

    void Init(const std::string& testGroupId, bool isSubscribed);
    void AddTestGroupPressed() { EditTestGroupsCheatPanel->AddTestGroup(_testGroupId); }
    void RemoveTestGroupPressed() { EditTestGroupsCheatPanel->RemoveTestGroup(_testGroupId); }

private:
    static constexpr const char* ADD_BTN_TOGGLE = "Add Button";
    static constexpr const char* REMOVE_BTN_TOGGLE = "Remove Button";

    Ref<TextRenderer> TestGroupNameRenderer;
    Ref<TransformToggle> BtnControlToggle;
    Ref<::EditTestGroupsCheatPanel> EditTestGroupsCheatPanel;
    std::string _testGroupId;
};
