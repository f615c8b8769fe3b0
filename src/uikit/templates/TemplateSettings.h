/*
 * Holds the data that a flow hands to its screens: menu callbacks, the stars of a result, and the
 * gallery's callbacks and options. Most of it is plain public fields, while the types for
 * advertised screens return a fixed video placement through an override.
 */
#pragma once
#include "uikit/UiBaseItem.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

/// What the ready-made screens are told by the flow that leads through them.
struct MainMenuSettings final : IScreenSettings {
    Action OnPlayClicked, OnRouletteClicked, OnBuilderClicked, OnSettingsClicked, OnShopClicked;
};

struct ResultUnlockSettings final : IScreenSettings {
    int StarsReward = 0;  // of the level that was won
};

// Carries no data.
struct RouletteSettings final : IScreenSettings {};

struct PowerMeterSettings final : IAdvertisedScreenSettings {
    // Refers to the private member, so the reference lives as long as the settings object.
    const std::string& RewardVideoPlacement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::PowerMeter;
};

struct ThreeItemShopScreenSettings final : IAdvertisedScreenSettings {
    const std::string& RewardVideoPlacement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::ThreeItemShop;
};

enum class GalleryScrollDirection { Default, Horizontal, Vertical };
REFLECT_ENUM(GalleryScrollDirection, Default, Horizontal, Vertical)

struct GallerySettings final : IScreenSettings {
    Engine::Delegate<void(int amount)> AddCurrency;
    Engine::Delegate<int()> GetCurrency;
    Engine::Delegate<void(const std::string& placement, int reward)> AdvertisingRewardCallback;
    using ItemCallback = Engine::Delegate<void(int tab, int item, const Engine::Any& customData)>;
    // The meaning of customData is up to the program: it arrives as Any, so a handler has to know
    // the type it holds.
    ItemCallback OnItemOpened, OnItemSelected;
    int Reward = 0;  // for one video
    GalleryScrollDirection ScrollDirection = GalleryScrollDirection::Default;
};

}  // namespace Modules::UiKit
