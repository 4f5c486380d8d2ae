#pragma once

#include "engine/log.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "engine/ui/button.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"

// A list view: one row object for each data item, copied from a template row. A list class says where its
// data comes from and how a row shows an item, and calls Refresh when the data changes.
template <class TItem, class TData>
class UIListController : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("LayoutGroup", &UIListController::layoutGroup)
            .Field("ResetScrollOnRefresh", &UIListController::ResetScrollOnRefresh)
            .Field("ScrollRectRefreshPosition", &UIListController::ScrollRectRefreshPosition)
            .Field("ListItemPrefab", &UIListController::listItemPrefab);
    }

    Ref<LayoutGroup> layoutGroup;
    bool ResetScrollOnRefresh = false;
    Vec2 ScrollRectRefreshPosition;
    Ref<TItem> listItemPrefab;

    // The object whose children are the rows.
    Object& listRootTransform() const { return layoutGroup ? layoutGroup->object() : object(); }
    int ActiveDisplayItemCount() const { return _displayItemCountLastRefresh; }

    const std::vector<TItem*>& CurrentDisplayItems() {
        if (!_currentDisplayItemsCached)
            _currentDisplayItemsCached = listRootTransform().template AllBelow<TItem>(true);
        return *_currentDisplayItemsCached;
    }

    virtual TItem& AddDisplayItem() {
        TItem& item = Copy(*listItemPrefab, listRootTransform());
        item.object().SetActive(true);
        item.object().SetLocalScale(1);
        return item;
    }
    virtual void RefreshDisplayItem(TItem& /*displayItem*/, const TData& /*dataItem*/) {}
    virtual std::vector<TData> GetDataItems() {
        LogWarning("Default UIListController returns empty list");
        return {};
    }

    virtual void Refresh() {
        std::vector<TData> data = GetDataItems();
        PutTemplateAside();
        _currentDisplayItemsCached.reset();
        KeepLastRows(data.size());
        for (size_t rows = CurrentDisplayItems().size(); rows < data.size(); ++rows) AddDisplayItem();
        _currentDisplayItemsCached.reset();
        auto rows = CurrentDisplayItems();
        for (size_t i = 0; i < data.size() && i < rows.size(); ++i) {
            rows[i]->object().SetActive(true);
            RefreshDisplayItem(*rows[i], data[i]);
            TellPrices(*rows[i], data[i]);
        }
        _displayItemCountLastRefresh = int(data.size());
        PostRefresh();
    }

    virtual void PostRefresh() {
        if (ResetScrollOnRefresh && object().ActiveInTree()) StartRoutine(ResetScroll());
    }

    void DestroyDisplayItems() {
        for (TItem* item : std::vector(CurrentDisplayItems()))
            if (listItemPrefab != item) item->object().DestroyNow();
        _currentDisplayItemsCached.reset();
    }

private:
    // A template that the layout placed among the rows, as a sample, never counts as one.
    void PutTemplateAside() {
        if (!listItemPrefab || !listItemPrefab->object().IsBelow(listRootTransform())) return;
        listItemPrefab->object().SetActive(false);
        listItemPrefab->object().SetParent(*listRootTransform().Parent());
    }

    // Also while the list is out of sight: screens are filled before they open.
    void KeepLastRows(size_t count) {
        auto rows = CurrentDisplayItems();
        for (size_t i = 0; i + count < rows.size(); ++i) rows[i]->object().DestroyNow();
        _currentDisplayItemsCached.reset();
    }

    // What its buttons buy changes with the item.
    static void TellPrices(TItem& row, const TData& item) {
        if constexpr (std::is_convertible_v<TData, const void*>)
            for (Button* button : row.object().template AllBelow<Button>(true)) button->StandFor(item);
    }

    Routine ResetScroll() {
        co_await EndOfFrame();
        if (Ref<ScrollView> scroll = GetAbove<ScrollView>()) {
            scroll->SetNormalizedX(ScrollRectRefreshPosition.x);
            scroll->SetNormalizedY(ScrollRectRefreshPosition.y);
        }
    }

    int _displayItemCountLastRefresh = 0;
    std::optional<std::vector<TItem*>> _currentDisplayItemsCached;
};
