/*
 * Runs the gallery screen: tabs of items in a vertical grid or in horizontal pages, random
 * unlocking for currency, and rewards for videos. Initialize settles the layout first, then fills
 * the tabs with placeholders and opens one; from there OnTabChanged rebuilds the view whenever the
 * tab or its contents change. Cells come from itemsPool, where slot k belongs to item k of the
 * current tab. The host may change its lists at any time, so shownItemsCount remembers how many
 * items the cells were built for, and the handlers compare against it. Seen items are saved as
 * soon as they are shown.
 */
#include "uikit/templates/GalleryScreenBase.h"

#include <fmt/format.h>
#include <algorithm>

#include "engine/ui/UiTweens.h"
#include "framework/Services.h"
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/IUiAdsController.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

using General::CustomPrefStore;
namespace Tweens = Engine::Tweens;

void GalleryScreenBase::OnEnable() {
    Listen(closeButton->Click, &GalleryScreenBase::OnCloseButtonClick);
    Listen(randomRewardButton->Click, &GalleryScreenBase::OnRandomRewardButtonClick);
    Listen(rewardedVideoAdvertisingButton->OnSingleRewardedVideoButtonShow, &GalleryScreenBase::OnRewardedVideoButtonShow);
}

void GalleryScreenBase::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<IGallerySettings>(screenSettings);
    LoadReceivedItems();
    titleText->text = settings->Title().empty() ? title : settings->Title();
    ShowTabs();
    // Restore the template's values, which the last visit may have changed.
    if (!defaultColumnsCount) {
        defaultColumnsCount = gridColumnsCount;
        defaultDirection = gridScrollDirection;
    }
    gridColumnsCount = settings->RowsCount() > 0 ? settings->RowsCount() : *defaultColumnsCount;
    const bool isDefault = settings->ScrollDirection() == GalleryScrollDirection::Default;
    gridScrollDirection = isDefault ? defaultDirection : settings->ScrollDirection();
    ApplyGrid(*gridLayoutGroup);
    verticalScroll->Owner().SetActive(!IsHorizontal());
    horizontalScroll->Owner().SetActive(IsHorizontal());
    moneyWidget->Initialize(settings->GetCurrency()());
    rewardedVideoPrice->text = fmt::format("{}", settings->Reward());
    rewardedVideoAdvertisingButton->Initialize(RewardedVideoPlacements::Gallery);
    // Needs the column count and direction set above, and has to run before a tab is shown so that
    // the placeholders get cells.
    Fill();
    // Cells and buttons of the last visit would otherwise remain if there is no tab to open now.
    HideItems();
    buttonsContainer->SetActive(false);
    // A selected tab out of range goes to the nearest one: 5 becomes 2 if there are 3 tabs.
    if (const int count = TabsCount(); count > 0) SetActiveTab(std::clamp(settings->SelectedTab(), 0, count - 1));
}

void GalleryScreenBase::ShowTabs() {
    const int count = TabsCount();
    for (int t = 0; t < static_cast<int>(tabsToggles.size()); ++t) {
        const auto slot = static_cast<size_t>(t);
        Engine::Toggle& toggle = *tabsToggles[slot];
        toggle.Owner().SetActive(t < count);
        // The screen can be initialized again, and without this each visit would add another
        // callback to the toggle.
        toggle.Changed.Clear();
        if (t >= count) continue;
        toggle.Changed.Add({this, [this, t](bool isOn) {
                                if (isOn) OnTabChanged(t, false);
                            }});
        const GalleryTabData& tab = Tab(t);
        // Without an icon of its own, the tab keeps the template's pictures.
        if (tab.icon) tabsInactiveIcons[slot]->sprite = tabsActiveIcons[slot]->sprite = tab.icon;
        bool isAnyNew = false;
        // Only asks, without saving, so the mark stays until the tab is really opened.
        for (int k = 0; k < static_cast<int>(tab.itemsData.size()); ++k)
            isAnyNew = isAnyNew || (tab.itemsData[static_cast<size_t>(k)]->isOpened && IsNewItem(t, k, false));
        tabsNewIndicators[slot]->SetActive(isAnyNew);
    }
}

void GalleryScreenBase::ApplyGrid(Engine::LayoutGroup& grid) const {
    grid.columns = gridColumnsCount;
    const Engine::Rect& cell = gridColumnsCount <= 3 ? cellSize3Columns : cellSize4Columns;
    // Up to 4 columns the scale is 1. With 5 it is 4 / 5 = 0.8 and with 8 it is 0.5, applied to
    // spacing and cells alike.
    const float scale = 4 / std::max(static_cast<float>(gridColumnsCount), 4.0f);  // so that more than four fit, too
    grid.spacing = cell.Min() * scale;
    grid.cellSize = cell.Size() * scale;
}

// Appends placeholders to the tabs' own lists, which the host shares, so its item counts grow as
// well.
void GalleryScreenBase::Fill() {
    for (const auto& tab : settings->Data()) {
        const int count = static_cast<int>(tab->itemsData.size());
        const int page = IsHorizontal() ? PageSize() : gridColumnsCount;
        int missing = 0;
        if (tab->fillMode == GalleryFillMode::AddCount) missing = tab->fillCount;
        // Negative if the tab already has more items than that; the loop then adds nothing.
        if (tab->fillMode == GalleryFillMode::MatchCount) missing = tab->fillCount - count;
        // With a page of 9, 7 items give (9 - 7) % 9 = 2. The outer remainder turns a full page
        // into 0 instead of 9 more places.
        if (tab->fillMode == GalleryFillMode::Fit) missing = (page - count % page) % page;
        for (int i = 0; i < missing; ++i) {
            const auto placeholder = std::make_shared<GalleryItemData>();
            placeholder->isTemporal = true;
            tab->itemsData.push_back(placeholder);
        }
    }
}

void GalleryScreenBase::SetActiveTab(int index) {
    tabsToggles.at(static_cast<size_t>(index))->SetOn(true, true);
    // Forced, because the index may be the same as on the last visit although the data is new.
    OnTabChanged(index, true);
}

void GalleryScreenBase::HideItems() {
    for (const Ref<GalleryItem>& view : itemsPool) {
        // Otherwise a growth still waiting for its delay would go on in a hidden cell.
        Tweens::Kill(view->GetTransform());
        view->Owner().SetActive(false);
    }
}

void GalleryScreenBase::OnTabChanged(int index, bool forceRefresh) {
    if (index == currentTabIndex && !forceRefresh) return;
    // Must be set before the cells are built, since ShowItems and GetOrCreateItem look up the tab
    // by it.
    currentTabIndex = index;
    const GalleryTabData& tab = Tab(index);
    tabsNewIndicators[static_cast<size_t>(index)]->SetActive(false);
    HideItems();
    buttonsContainer->SetActive(tab.isButtonsVisible);
    const int count = static_cast<int>(tab.itemsData.size());
    shownItemsCount = tab.itemsData.size();
    if (IsHorizontal()) {
        // Rounds up: 10 items with a page of 9 give (10 + 8) / 9 = 2 pages, the second holding
        // only item 9.
        const int pages = (count + PageSize() - 1) / PageSize();
        horizontalScroll->Initialize(pages);
        for (int p = 0; p < pages; ++p) {
            Transform& page = *horizontalScroll->Childs()[static_cast<size_t>(p)];
            ApplyGrid(*page.GetComponent<Engine::LayoutGroup>());
            ShowItems(p * PageSize(), std::min((p + 1) * PageSize(), count), page);
        }
    } else {
        // A scroll started by ScrollTo would otherwise pull the view away from the top, which is
        // position 1.
        Tweens::Kill(verticalScroll);
        verticalScroll->SetVerticalPosition(1);
        ShowItems(0, count, gridLayoutGroup->GetTransform());
    }
    randomRewardPrice->text = fmt::format("{}", tab.randomUnlockPrice);
    CheckButtons();
}

void GalleryScreenBase::ShowItems(int first, int end, Transform& parent) {
    for (int k = first; k < end; ++k) {
        GalleryItem* view = GetOrCreateItem(k, parent, Tab(currentTabIndex).itemsData[static_cast<size_t>(k)]);
        // A closed item is not looked up, so it isn't saved as seen and still counts as new once
        // it is opened. An available one is saved here and marked this one time.
        if (view->IsAvailable() && IsNewItem(currentTabIndex, k, true)) view->ShowNewIndicator();
    }
}

GalleryItem* GalleryScreenBase::GetOrCreateItem(int index, Transform& parent, const GalleryItemDataPtr& data) {
    // Adds a single cell, which is enough only because ShowItems asks for the indices in ascending
    // order without gaps, starting at 0.
    if (index >= static_cast<int>(itemsPool.size())) itemsPool.emplace_back(Engine::Instantiate(itemPrefab.Get(), &parent));
    GalleryItem* view = itemsPool[static_cast<size_t>(index)];
    data->isClikable = data->isClikable && Tab(currentTabIndex).isItemsClikable;
    Transform& transform = view->GetTransform();
    // The same cell may have belonged to another page or to the vertical grid before.
    transform.SetParent(&parent, false);
    transform.SetSiblingIndex(index);
    view->Initialize(data, {this, [this, index](GalleryItem&) { OnItemSelected(index); }}, data->isTemporal ? temporalItemSprite : nullptr);
    view->Owner().SetActive(true);
    // Cells appear one after another: with a delay of 0.2, the cell at index 5 starts after 1.
    view->Grow(itemScaleAnimationTime).SetDelay(delayBetweenItems * static_cast<float>(index));
    return view;
}

// Returns positions in itemsData. Premium items and placeholders don't count, so a tab with
// nothing else left has no closed item.
std::vector<int> GalleryScreenBase::ClosedItems(int tab) const {
    std::vector<int> closed;
    const auto& items = Tab(tab).itemsData;
    for (size_t k = 0; k < items.size(); ++k)
        if (!items[k]->isOpened && !items[k]->isPremium && !items[k]->isTemporal) closed.push_back(static_cast<int>(k));
    return closed;
}

bool GalleryScreenBase::HasClosedItem(int tabIndex) const { return !ClosedItems(tabIndex).empty(); }

void GalleryScreenBase::CheckButtons() {
    // Both are needed: enough currency for this tab's price and something left to win.
    const bool canOpen = settings->GetCurrency()() >= Tab(currentTabIndex).randomUnlockPrice && HasClosedItem(currentTabIndex);
    randomRewardButton->interactable = canOpen;
    randomRewardButtonInactiveIndicator->SetActive(!canOpen);
    // The video button attracts attention while nothing better is available.
    if (auto* animator = rewardedVideoAdvertisingButton->GetComponentInChildren<Engine::Animator>(true))
        if (animator->GetBool("IsInviting") == canOpen) animator->SetBool("IsInviting", !canOpen);
}

void GalleryScreenBase::OnItemSelected(int index) {
    const auto& items = Tab(currentTabIndex).itemsData;
    if (index >= static_cast<int>(items.size())) return OnTabChanged(currentTabIndex, true);  // the program has removed it
    for (size_t k = 0; k < items.size(); ++k) {
        items[k]->isSelected = static_cast<int>(k) == index;
        // Items that the host added after the cells were built have no cell yet.
        if (k < shownItemsCount) itemsPool[k]->ShowSelection(items[k]->isSelected);
    }
    // Comes last, so the host finds exactly one item of the tab selected when it is called.
    settings->OnItemSelected().Call(currentTabIndex, index, items[static_cast<size_t>(index)]->customData);
}

void GalleryScreenBase::OnRandomRewardButtonClick() {
    const GalleryTabData& tab = Tab(currentTabIndex);
    // Every index drawn below needs its cell, so the view is rebuilt first if the number of items
    // has changed.
    if (tab.itemsData.size() != shownItemsCount) OnTabChanged(currentTabIndex, true);  // the program has added some
    if (settings->GetCurrency()() < tab.randomUnlockPrice) return;
    if (const std::vector<int> closed = ClosedItems(currentTabIndex); !closed.empty()) {
        const int index = closed[static_cast<size_t>(Engine::Random::Range(0, static_cast<int>(closed.size())))];
        const GalleryItemDataPtr& data = tab.itemsData[static_cast<size_t>(index)];
        GalleryItem& view = *itemsPool[static_cast<size_t>(index)];
        data->isOpened = true;
        // Selects the item, too, so the host hears OnItemSelected before the price is taken and
        // OnItemOpened after it.
        view.Open();
        view.Grow(itemScaleAnimationTime).SetEase(Engine::Ease::OutBounce);
        // Called only to save the item as seen. Open already shows the mark, which would otherwise
        // return on the next visit to the tab.
        IsNewItem(currentTabIndex, index, true);
        settings->AddCurrency()(-tab.randomUnlockPrice);
        // Read again after the payment, so the widget shows the host's own balance.
        moneyWidget->SetValueWithBounce(settings->GetCurrency()());
        ScrollTo(index);
        settings->OnItemOpened().Call(currentTabIndex, index, data->customData);
    }
    CheckButtons();
}

void GalleryScreenBase::ScrollTo(int index) {
    if (IsHorizontal()) return horizontalScroll->SetActiveIndex(index / PageSize());
    const int row = index / gridColumnsCount, last = (static_cast<int>(Tab(currentTabIndex).itemsData.size()) - 1) / gridColumnsCount;
    // 1 is the top and 0 the bottom. With 30 items in 3 columns the last row is 9, so item 14 in
    // row 4 goes to 1 - 4 / 9, about 0.56. A single row would divide by zero, hence the minimum of
    // 1.
    const float position = 1 - static_cast<float>(row) / static_cast<float>(std::max(last, 1));
    using Engine::ScrollView;
    Tweens::To(verticalScroll, &ScrollView::VerticalPosition, &ScrollView::SetVerticalPosition, position, itemScaleAnimationTime);
}

// The amount is ignored here; an override can make use of it.
void GalleryScreenBase::SendAnalyticsEvent(int) { TemplateServices::SendVideoReward(RewardedVideoPlacements::Gallery); }

void GalleryScreenBase::OnRewardedVideoButtonShow(AdActionResultType type) {
    // A video that didn't succeed pays nothing and isn't reported.
    if (type != AdActionResultType::Success) return;
    SendAnalyticsEvent(settings->Reward());
    settings->AddCurrency()(settings->Reward());
    moneyWidget->SetValueWithBounce(settings->GetCurrency()());
    moneyWidget->CreateVisualMoney(rewardedVideoAdvertisingButton->GetTransform(), 0);
    // The reward may have made the random button affordable.
    CheckButtons();
    settings->AdvertisingRewardCallback().Call(RewardedVideoPlacements::Gallery, settings->Reward());
}

void GalleryScreenBase::OnShow() {
    UiScreen::OnShow();
    // The ads service is optional, and without it the screen opens with no ad.
    if (const auto ads = General::Services::GetService<IUiAdsController>())
        ads->TryShowGalleryScreenShowInterstitial({this, &GalleryScreenBase::GalleryOpenAd_OnShow});
}

void GalleryScreenBase::OnHide() {
    UiScreen::OnHide();
    if (const auto ads = General::Services::GetService<IUiAdsController>())
        ads->TryShowGalleryScreenHideInterstitial({this, &GalleryScreenBase::GalleryHideAd_OnShow});
}

void GalleryScreenBase::OnDestroy() {
    for (const Ref<GalleryItem>& view : itemsPool)
        if (view) Tweens::Kill(view->GetTransform());
    UiScreen::OnDestroy();
}

void GalleryScreenBase::LoadReceivedItems() {
    receivedItems = CustomPrefStore::GetOrDefault<std::vector<std::vector<int>>>(ReceivedItemsKey);
}
void GalleryScreenBase::SaveReceivedItems() const { CustomPrefStore::SetObjectValue(ReceivedItemsKey, receivedItems); }

bool GalleryScreenBase::IsNewItem(int tab, int index, bool save) {
    // The saved list can be shorter than the number of tabs, as after a new tab was added or
    // before anything was saved. New entries start empty, so their items are all new.
    if (tab >= static_cast<int>(receivedItems.size())) receivedItems.resize(static_cast<size_t>(tab) + 1);
    std::vector<int>& seen = receivedItems[static_cast<size_t>(tab)];
    if (std::find(seen.begin(), seen.end(), index) != seen.end()) return false;
    // A mere question leaves the stored list alone, which is how ShowTabs can ask without using up
    // the mark.
    if (save) {
        seen.push_back(index);
        SaveReceivedItems();
    }
    return true;
}

}  // namespace Modules::UiKit
