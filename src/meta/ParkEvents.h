/*
 * Declares the events through which a park's shows, camera, touch input and decorations notify
 * each other, with the small records they carry. Camera events pass a world pose by value inside
 * their record, so a listener needs no access to the anchor it came from. Park events and
 * decoration events are separate classes, so a listener can depend on just one of them.
 */
#pragma once
#include "engine/base/Math.h"
#include "engine/base/Reflect.h"
#include "engine/scene/SceneObject.h"
#include "framework/events/NamedEvents.h"

namespace Modules::Meta {

using namespace Engine;

// Only pointers and references to this class are used below, so its header isn't needed here.
class DecorObject;

/// A camera pose in world space.
struct CameraAnchorInfo {
    Vector3 position;
    Quaternion rotation;

    // Copies the current pose, so the result stays the same when the transform moves later.
    static CameraAnchorInfo CreateWithTransform(const Transform& transform) { return {transform.Position(), transform.Rotation()}; }
    // Leaves the scale of the transform as it is.
    void ApplyToTransform(Transform& transform) const { transform.SetPositionAndRotation(position, rotation); }
    REFLECT_RECORD(CameraAnchorInfo, position, rotation)
};

/// Events between the parts of a park: shows, camera and free look.
class ParkEvents : public Object {
public:
    using CameraAnchorInfo = Meta::CameraAnchorInfo;
    // The pose where a camera move ends. Both constructors are implicit, so whoever raises the
    // event can pass a pose or a transform directly. A transform is read at that moment, and the
    // target doesn't follow it afterwards.
    struct CameraMoveStartInfo {
        CameraMoveStartInfo(const CameraAnchorInfo& target) : target(target) {}
        CameraMoveStartInfo(const Transform& transform) : target(CameraAnchorInfo::CreateWithTransform(transform)) {}
        CameraAnchorInfo target;
    };
    struct ItemUnlockInfo {
        std::string itemId, variantId;
    };
    // Has the same fields as ItemUnlockInfo but is a type of its own, so a preview can't be passed
    // by mistake where an unlock is expected.
    struct ItemVariantPreviewInfo {
        std::string itemId, variantId;
    };
    struct ItemUnlockForRewardedVideoInfo {
        std::string adPlacement, rewardName;
    };

    // The first name is the event to listen to, the second the function that raises it: a listener
    // registers with CameraZoomedIn, and a call of ZoomCameraIn notifies it. GAME_EVENT1 also
    // takes the type and name of the one argument.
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

/// Events about a park's decorations.
class ParkDecorEvents : public Object {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement, rewardName;
    };

    // The list arrives by reference, so a listener that needs it later has to keep its own copy.
    GAME_EVENT1(OnUpdateDecorObjects, UpdateDecorObjects, const std::vector<Ref<DecorObject>>&, objects)
    GAME_EVENT(DecorScrollRequest, RequestDecorScroll)
    GAME_EVENT1(ItemOpened, OpenItem, DecorObject*, decorObject)
    GAME_EVENT1(RewardedVideoSucceeded, SucceedRewardedVideo, const RewardedVideoSucceededInfo&, info)
};

}  // namespace Modules::Meta
