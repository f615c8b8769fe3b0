/*
 * Describes a screen with a single gift chest: the program sets the gift's sprite, its name and
 * the callbacks, and the screen reads them through the interface. The video placement is fixed by
 * the class, so it has no setter.
 */
#pragma once
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateSetting.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

using Engine::Sprite;

class ISingleChestSettings : public IAdvertisedScreenSettings {
public:
    using ScreenHide = Engine::Delegate<void(bool isReceived)>;

    ABSTRACT_SETTING(Ref<Sprite>, GiftSprite)
    ABSTRACT_SETTING(std::string, GiftName)
    ABSTRACT_SETTING(Action, OnClaimedCallback)  // right after OnGiftOpenStart
    ABSTRACT_SETTING(ScreenHide, OnScreenHide)
    ABSTRACT_SETTING(Action, OnGiftOpenStart)
};
class SingleChestSettings final : public ISingleChestSettings {
    SETTING(Ref<Sprite>, GiftSprite)
    SETTING(std::string, GiftName)
    SETTING(Action, OnClaimedCallback)
    SETTING(ScreenHide, OnScreenHide)
    SETTING(Action, OnGiftOpenStart)
public:
    // Returns a reference into this object, so it is valid only as long as the settings are.
    const std::string& Placement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::SingleChest;
};

}  // namespace Modules::UiKit
