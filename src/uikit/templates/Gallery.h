/*
 * Declares a gallery of collectible items: the host's records, the grid cell that shows one, the
 * tabs, the settings and the screen. Records are shared between host and gallery, while cells sit
 * in a pool and can serve another record later. A tap travels from the cell through its Selected
 * callback to the screen, which reports it through the settings. Currency is read and changed only
 * through the settings' functions. What the player has seen is kept for each tab in receivedItems,
 * apart from the records.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/assets/AssetLink.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/widgets/HorizontalScroll.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

/// One thing to collect: the host's record, in which the gallery marks what becomes of it.
class GalleryItemData {
public:
    using IconCallback = Engine::Delegate<void(Sprite*)>;

    Ref<Sprite> icon;
    // The gallery sets this when the item is won by chance, and as the record is shared, the host
    // sees the change at once.
    bool isOpened = false;
    bool isPremium = false;  // always there, and never won by chance
    // Choosing an item sets this and clears it on the others of the same tab.
    bool isSelected = false;
    Engine::Any customData;   // the host's own
    // Placeholders are left out of the random draw, so no money is spent on an empty place.
    bool isTemporal = false;  // only fills the grid
    bool isClikable = true;

    // Records are held by the base type, from which a host can derive its own.
    virtual ~GalleryItemData() = default;
    // Answers before it returns, and with null if there is no icon. An override may answer later,
    // so a caller must not expect the picture to be there right after the call.
    virtual void GetIcon(const IconCallback& callback) { callback(icon); }
};
using GalleryItemDataPtr = std::shared_ptr<GalleryItemData>;

/// Its picture is loaded when it is first seen.
class GalleryItemDataWithLink final : public GalleryItemData {
public:
    General::AssetLink iconLink;
    void GetIcon(const IconCallback& callback) override;
};

/// One thing as it is seen in the grid.
class GalleryItem final : public Engine::Component, public Engine::PointerClickHandler {
public:
    using Selected = Engine::Delegate<void(GalleryItem&)>;

    bool IsAvailable() const { return isAvailable; }
    // Changes the flag alone; the backgrounds stay as they are until they are next updated.
    void SetIsAvailable(bool value) { isAvailable = value; }
    /// Tells the gallery, too.
    void SetIsSelected(bool value);
    void ShowSelection(bool isSelected);
    void Initialize(GalleryItemDataPtr newData, Selected onSelectedCallback, const Ref<Sprite>& closedSprite);
    void LoadIcon();
    void Open();
    void ShowNewIndicator() { newItemIndicator->SetActive(true); }
    void OnPointerClick(const Engine::PointerEvent& event) override;

protected:
    // The cell's animations run on its transform, so they are ended through it.
    void OnDestroy() override { Engine::Tweens::Kill(GetTransform()); }

private:
    void ShowBackgrounds();

    Ref<Image> icon;
    Ref<SceneObject> loadingIndicator, closedBackground, openedBackground, selectedBorder, premiumBackground, premiumBorder,
        premiumSelectedBorder, newItemIndicator;
    Ref<UiSoundPlayer> unlockSoundPlayer, selectedSoundPlayer;
    float scaleAnimationTime = 0.3f;
    Ref<ParticleSystem> confettiFX;
    Selected onSelected;
    // Shared, so the record stays alive while a cell shows it, even if the host removes it from
    // the tab.
    GalleryItemDataPtr data;
    Ref<Sprite> usualClosedSprite;
    // The cell's own state, separate from isOpened in the record: a premium item is available
    // without having been opened.
    bool isAvailable = false;

    REFLECT(GalleryItem, Engine::Component, icon, loadingIndicator, closedBackground, openedBackground, selectedBorder, premiumBackground,
            premiumBorder, premiumSelectedBorder, newItemIndicator, unlockSoundPlayer, selectedSoundPlayer, scaleAnimationTime, confettiFX)
};

enum class GalleryScrollDirection { Default, Horizontal, Vertical };
REFLECT_ENUM(GalleryScrollDirection, Default, Horizontal, Vertical)
/// How a tab is filled up with empty places.
enum class GalleryFillMode { None, AddCount, MatchCount, Fit };
REFLECT_ENUM(GalleryFillMode, None, AddCount, MatchCount, Fit)

struct GalleryTabData {
    Ref<Sprite> icon;
    std::vector<GalleryItemDataPtr> itemsData;
    // The least currency with which the random button works, and the amount taken for each item it
    // opens.
    int randomUnlockPrice = 0;
    GalleryFillMode fillMode = GalleryFillMode::None;
    // MatchCount fills up to this total, so 7 items with a count of 9 get 2 places, and 9 or more
    // get none. AddCount takes it as the number of places to append. Fit ignores it and completes
    // the last row or page.
    int fillCount = 0;
    bool isButtonsVisible = true;
    // False makes the tab's items unclickable, whatever their own isClikable says.
    bool isItemsClikable = true;
};
using GalleryTabs = std::vector<std::shared_ptr<GalleryTabData>>;

class IGallerySettings : public IScreenSettings {
public:
    using ItemCallback = Engine::Delegate<void(int tab, int item, const Engine::Any& customData)>;
    using RewardCallback = Engine::Delegate<void(const std::string& placement, int reward)>;

    ASKED(GalleryTabs, Data)
    ASKED(ItemCallback, OnItemOpened)
    ASKED(ItemCallback, OnItemSelected)
    ASKED(int, Reward)  // for one video
    ASKED(int, RowsCount)
    ASKED(GalleryScrollDirection, ScrollDirection)
    ASKED(std::string, Title)
    ASKED(int, SelectedTab)
    ASKED(RewardCallback, AdvertisingRewardCallback)
    ASKED(IntAction, AddCurrency)
    ASKED(IntQuery, GetCurrency)
};
// Without further input the screen keeps its own layout and title: 0 rows, the Default direction
// and an empty title all mean that nothing is overridden. Currency goes through TemplateServices,
// while the item and reward callbacks have no default.
class GallerySettings final : public IGallerySettings {
    SETTING(GalleryTabs, Data)
    SETTING(ItemCallback, OnItemOpened)
    SETTING(ItemCallback, OnItemSelected)
    SETTING(int, Reward, 0)
    SETTING(int, RowsCount, 0)
    SETTING(GalleryScrollDirection, ScrollDirection, GalleryScrollDirection::Default)
    SETTING(std::string, Title)
    SETTING(int, SelectedTab, 0)
    SETTING(RewardCallback, AdvertisingRewardCallback)
    SETTING(IntAction, AddCurrency, &TemplateServices::AddSoftCurrency)
    SETTING(IntQuery, GetCurrency, &TemplateServices::SoftCurrency)
};

/// A collection in tabs. What is closed opens by chance, for money; what is new is marked until it was seen.
class GalleryScreenBase : public UiScreen {
public:
    // Names the saved list of seen items. With another value, what players have saved would no
    // longer be found and their items would count as new again.
    static constexpr const char* ReceivedItemsKey = "gallery_received_items";
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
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
    // These two do nothing here; a derived screen can override them to learn how the ad ended.
    virtual void GalleryOpenAd_OnShow(AdActionResultType) {}
    virtual void GalleryHideAd_OnShow(AdActionResultType) {}
    virtual void OnCloseButtonClick() { TemplateServices::HideCurrentScreen(); }

private:
    void LoadReceivedItems();
    void SaveReceivedItems() const;
    // With save, the item counts as seen from then on, so a second call for it returns false.
    bool IsNewItem(int tab, int index, bool save);
    void ShowTabs();
    void ApplyGrid(Engine::LayoutGroup& grid) const;
    void ShowItems(int first, int end, Transform& parent);
    std::vector<int> ClosedItems(int tab) const;
    // at() throws std::out_of_range for an index without a tab. That includes the initial -1,
    // which turns into a huge size_t.
    GalleryTabData& Tab(int index) const { return *settings->Data().at(static_cast<size_t>(index)); }
    // A horizontal page is a square: 3 columns make 3 * 3 = 9 cells, and 4 make 16.
    int PageSize() const { return gridColumnsCount * gridColumnsCount; }
    // Anything but Horizontal counts as vertical, even Default.
    bool IsHorizontal() const { return gridScrollDirection == GalleryScrollDirection::Horizontal; }

    Ref<Button> closeButton;
    Ref<MoneyWidget> moneyWidget;
    Ref<Label> titleText;
    std::string title;
    Ref<GalleryItem> itemPrefab;
    float delayBetweenItems = 0.2f, itemScaleAnimationTime = 0.3f;
    Ref<Sprite> temporalItemSprite;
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
    // Width and height are the size of a cell.
    Engine::Rect cellSize3Columns, cellSize4Columns;  // x and y are the spacing

    // Starts at -1, which matches no tab, so the first change of tab is not mistaken for a repeat.
    int currentTabIndex = -1;
    // Slot k shows item k of the current tab. The pool can be longer than the tab, and then the
    // cells left over are hidden.
    std::vector<Ref<GalleryItem>> itemsPool;
    std::shared_ptr<IGallerySettings> settings;
    // The inner numbers are positions in the tab's itemsData, so a host has to keep the order of
    // its items between runs.
    std::vector<std::vector<int>> receivedItems;  // for each tab what the player has seen open
    std::optional<int> usualColumnsCount;
    GalleryScrollDirection usualDirection = GalleryScrollDirection::Default;

    REFLECT(GalleryScreenBase, UiScreen, closeButton, moneyWidget, titleText, title, itemPrefab, delayBetweenItems, itemScaleAnimationTime,
            temporalItemSprite, tabsToggles, tabsInactiveIcons, tabsActiveIcons, tabsNewIndicators, buttonsContainer,
            rewardedVideoAdvertisingButton, rewardedVideoPrice, randomRewardButton, randomRewardPrice, randomRewardButtonInactiveIndicator,
            gridColumnsCount, gridScrollDirection, verticalScroll, horizontalScroll, gridLayoutGroup, cellSize3Columns, cellSize4Columns)
};

}  // namespace Modules::UiKit
