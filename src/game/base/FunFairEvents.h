#pragma once
#include "game/base/CameraAnchorInfo.h"
#include "game/base/GameEvent.h"

namespace Mirovane::FunFair {
class DecorObject;
}

namespace Mirovane::Services::Events {

/// The fun fair: its shows, its camera and its free look.
class FunFairEvents final : public Object {
public:
    struct CameraMoveStartInfo {
        explicit CameraMoveStartInfo(const CameraAnchorInfo& target) : target(target) {}
        explicit CameraMoveStartInfo(const Transform& transform) : target(CameraAnchorInfo::CreateWithTransform(transform)) {}
        CameraAnchorInfo target;
    };
    struct ItemUnlockInfo {
        std::string itemId, variantId;
    };
    struct ItemVariantPreviewInfo {
        std::string itemId, variantId;
    };
    struct ItemUnlockForRewardedVideoInfo {
        std::string adPlacement, rewardName;
    };

    GAME_EVENT(FunFairShowed, ShowFunFair)
    GAME_EVENT1(CameraMoveStarted, StartCameraMove, const CameraMoveStartInfo&, startInfo)
    GAME_EVENT(CameraMoveFinished, FinishCameraMove)
    GAME_EVENT1(CameraMovedImmediately, ImmediateCameraMove, const CameraAnchorInfo&, anchorInfo)
    GAME_EVENT1(CameraFreeLookSetActive, SetCameraFreeLookActive, bool, isActive)
    GAME_EVENT(ContinueButtonRequested, RequestContinueButton)
    GAME_EVENT(CloseButtonRequested, RequestCloseButton)
    GAME_EVENT1(ItemUnlockPanelRequested, RequestItemUnlockPanel, const std::string&, itemId)
    GAME_EVENT1(LocationVisualUnlockStarted, StartUnlockLocationVisual, const std::string&, locationId)
    GAME_EVENT1(LocationVisualUnlockFinished, FinishUnlockLocationVisual, const std::string&, locationId)
    GAME_EVENT1(ItemPreviewStarted, StartItemPreview, const std::string&, itemId)
    GAME_EVENT1(ItemVariantPreviewed, PreviewItemVariant, const ItemVariantPreviewInfo&, variantPreviewInfo)
    GAME_EVENT1(ItemUnlocked, UnlockItem, const ItemUnlockInfo&, unlockInfo)
    GAME_EVENT1(ItemUnlockedForRewardedVideo, UnlockItemForRewardedVideo, const ItemUnlockForRewardedVideoInfo&, unlockInfo)
    GAME_EVENT(ContinueClicked, ClickContinue)
    GAME_EVENT(CloseClicked, ClickClose)
    GAME_EVENT(TouchBegan, BeginTouch)
    GAME_EVENT(TouchEnded, EndTouch)
    GAME_EVENT(HidePreparing, PrepareHide)
    GAME_EVENT(NewUnlockShowFinished, FinishNewUnlockShow)
    GAME_EVENT(CameraZoomedIn, ZoomCameraIn)
    GAME_EVENT(CameraZoomedOut, ZoomCameraOut)
    GAME_EVENT(TrophyAppeared, AppearTrophy)
    GAME_EVENT1(FreeLookTutorialRequested, RequestFreeLookTutorial, Transform*, lookAt)
};

/// Decorations bought for the fun fair.
class FunFairDecorEvents final : public Object {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement, rewardName;
    };

    GAME_EVENT1(OnUpdateDecorObjects, UpdateDecorObjects, const std::vector<Ref<FunFair::DecorObject>>&, objects)
    GAME_EVENT(DecorScrollRequest, RequestDecorScroll)
    GAME_EVENT1(ItemOpened, OpenItem, FunFair::DecorObject*, decorObject)
    GAME_EVENT1(RewardedVideoSucceeded, SucceedRewardedVideo, const RewardedVideoSucceededInfo&, info)
};

}  // namespace Mirovane::Services::Events
