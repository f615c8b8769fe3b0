#pragma once
#include "uikit/templates/GalleryItemData.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::Sprite;

enum class GalleryScrollDirection { Default, Horizontal, Vertical };
REFLECT_ENUM(GalleryScrollDirection, Default, Horizontal, Vertical)
/// How a tab is filled up with placeholders whenever the gallery is shown.
enum class GalleryFillMode {
    None,
    AddCount,    // adds `fillCount` placeholders each time
    MatchCount,  // up to `fillCount` items in all
    Fit,         // up to a full page, or a full row if it scrolls vertically
};
REFLECT_ENUM(GalleryFillMode, None, AddCount, MatchCount, Fit)

/// If it changes while the gallery is open, the player only sees that once the tab is opened again.
struct GalleryTabData {
    Ref<Sprite> icon;
    std::vector<GalleryItemDataPtr> itemsData;
    int randomUnlockPrice = 0;
    GalleryFillMode fillMode = GalleryFillMode::None;
    int fillCount = 0;
    bool isButtonsVisible = true;
    bool isItemsClikable = true;
};
using GalleryTabs = std::vector<std::shared_ptr<GalleryTabData>>;

class IGallerySettings : public IScreenSettings {
public:
    using ItemCallback = Engine::Delegate<void(int tab, int item, const Engine::Any& customData)>;
    using RewardCallback = Engine::Delegate<void(const std::string& placement, int reward)>;

    ABSTRACT_SETTING(GalleryTabs, Data)
    ABSTRACT_SETTING(ItemCallback, OnItemOpened)
    ABSTRACT_SETTING(ItemCallback, OnItemSelected)
    ABSTRACT_SETTING(int, Reward)  // for a video
    ABSTRACT_SETTING(int, RowsCount)
    ABSTRACT_SETTING(GalleryScrollDirection, ScrollDirection)
    ABSTRACT_SETTING(std::string, Title)
    ABSTRACT_SETTING(int, SelectedTab)
    ABSTRACT_SETTING(RewardCallback, AdvertisingRewardCallback)
    ABSTRACT_SETTING(IntAction, AddCurrency)
    ABSTRACT_SETTING(IntQuery, GetCurrency)
};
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

}  // namespace Modules::UiKit
