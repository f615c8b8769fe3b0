/*
 * Declares a tabbed gallery screen whose items are pooled and laid out in a grid that scrolls
 * vertically or horizontally. The settings supply the tabs, while the toggles of the template
 * limit how many of them can be reached. The methods share the settings, the index of the current
 * tab, the item pool and the lists of items already seen. The inline helpers read the settings
 * unchecked, so these must be set before a tab is looked up or counted. Derived classes change
 * single steps by overriding the virtual methods.
 */
#pragma once
#include <optional>

#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "uikit/UiScreen.h"
#include "uikit/templates/GalleryItem.h"
#include "uikit/templates/GallerySettings.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/widgets/HorizontalScroll.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

/// A collection with tabs. Locked items are unlocked at random, for money; new ones are marked until seen.
class GalleryScreenBase : public UiScreen {
public:
    static constexpr const char* ReceivedItemsKey = "gallery_received_items";
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnDestroy() override;
    void OnShow() override;
    void OnHide() override;
    virtual void SetActiveTab(int index);
    virtual void Fill();
    virtual GalleryItem* GetOrCreateItem(int index, Transform& parent, const GalleryItemDataPtr& data);
    virtual bool HasClosedItem(int tabIndex) const;
    virtual void CheckButtons();
    virtual void SendAnalyticsEvent(int rewardValue);
    virtual void OnItemSelected(int index);
    virtual void OnRandomRewardButtonClick();
    virtual void OnRewardedVideoButtonShow(AdActionResultType type);
    virtual void OnTabChanged(int index, bool forceRefresh);
    // Does nothing by default, so a derived class can override it without calling the base.
    virtual void GalleryOpenAd_OnShow(AdActionResultType) {}
    virtual void GalleryHideAd_OnShow(AdActionResultType) {}
    virtual void OnCloseButtonClick() { TemplateServices::Hide(*this); }
    void LoadReceivedItems();
    void SaveReceivedItems() const;
    /// Whether the player hasn't seen this unlocked item yet. With `save` it counts as seen from now on.
    bool IsNewItem(int tab, int index, bool save);

private:
    void ShowTabs();
    void ApplyGrid(Engine::LayoutGroup& grid) const;
    void HideItems();
    void ShowItems(int first, int end, Transform& parent);
    std::vector<int> ClosedItems(int tab) const;
    /// Scrolls an item into view.
    void ScrollTo(int index);
    // Gives a reference into the settings' own data, not a copy, so a change made through it
    // reaches everyone who shares that tab. An index outside the data makes at() throw.
    GalleryTabData& Tab(int index) const { return *settings->Data().at(static_cast<size_t>(index)); }
    /// Tabs without a toggle can't be reached.
    int TabsCount() const { return static_cast<int>(std::min(settings->Data().size(), tabsToggles.size())); }
    // A page has as many rows as columns: 9 items with 3 columns, 16 with 4.
    int PageSize() const { return gridColumnsCount * gridColumnsCount; }
    // Default counts as vertical here, because only an explicit Horizontal passes the test.
    bool IsHorizontal() const { return gridScrollDirection == GalleryScrollDirection::Horizontal; }

    Ref<Button> closeButton;
    Ref<MoneyWidget> moneyWidget;
    Ref<Label> titleText;
    std::string title;
    Ref<GalleryItem> itemPrefab;
    float delayBetweenItems = 0.2f, itemScaleAnimationTime = 0.3f;
    Ref<Sprite> temporalItemSprite;
    // Their number caps TabsCount: five tabs in the settings with three toggles give 3, so tabs 3
    // and 4 are left out.
    std::vector<Ref<Engine::Toggle>> tabsToggles;
    std::vector<Ref<Image>> tabsInactiveIcons, tabsActiveIcons;
    std::vector<Ref<SceneObject>> tabsNewIndicators;
    Ref<SceneObject> buttonsContainer;
    Ref<RewardedVideoAdvertisingButton> rewardedVideoAdvertisingButton;
    Ref<Label> rewardedVideoPrice;
    Ref<Button> randomRewardButton;
    Ref<Label> randomRewardPrice;
    Ref<SceneObject> randomRewardButtonInactiveIndicator;
    int gridColumnsCount = 3;
    GalleryScrollDirection gridScrollDirection = GalleryScrollDirection::Vertical;
    Ref<Engine::ScrollView> verticalScroll;
    Ref<HorizontalScroll> horizontalScroll;
    Ref<Engine::LayoutGroup> gridLayoutGroup;
    Engine::Rect cellSize3Columns, cellSize4Columns;  // x and y are the spacing

    // -1 means that no tab is chosen yet. It must not reach Tab, where the cast to size_t turns it
    // into a huge index and at() throws.
    int currentTabIndex = -1;
    size_t shownItemsCount = 0;
    std::vector<Ref<GalleryItem>> itemsPool;
    std::shared_ptr<IGallerySettings> settings;
    std::vector<std::vector<int>> receivedItems;  // by tab: unlocked items that the player has seen
    // Empty until a count is stored, which keeps "nothing stored" apart from any real number.
    std::optional<int> defaultColumnsCount;
    GalleryScrollDirection defaultDirection = GalleryScrollDirection::Default;

    REFLECT(GalleryScreenBase, UiScreen, closeButton, moneyWidget, titleText, title, itemPrefab, delayBetweenItems, itemScaleAnimationTime,
            temporalItemSprite, tabsToggles, tabsInactiveIcons, tabsActiveIcons, tabsNewIndicators, buttonsContainer,
            rewardedVideoAdvertisingButton, rewardedVideoPrice, randomRewardButton, randomRewardPrice, randomRewardButtonInactiveIndicator,
            gridColumnsCount, gridScrollDirection, verticalScroll, horizontalScroll, gridLayoutGroup, cellSize3Columns, cellSize4Columns)
};

}  // namespace Modules::UiKit
