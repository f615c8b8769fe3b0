/*
 * Makes the fun fair a park of its own by overriding the hooks of the shared controller. Cameras,
 * scrolling, targets and sequences need no changes, so they are only aliases. An alias is not a
 * new type: an overload can't tell FunFairScrollZone from ScrollZone.
 */
#pragma once
#include "game/base/Game.h"
#include "meta/CameraScrollController.h"
#include "meta/FreeLookCameraController.h"
#include "meta/FreeLookTarget.h"
#include "meta/ParkController.h"
#include "meta/ScrollZone.h"
#include "meta/ShowSequence.h"

namespace Mirovane::FunFair {

// The same as in other parks.
using FunFairFreeLookCameraController = Modules::Meta::FreeLookCameraController;
using FunFairCameraScrollController = Modules::Meta::CameraScrollController;
using FunFairFreeLookTarget = Modules::Meta::FreeLookTarget;
using FunFairScrollZone = Modules::Meta::ScrollZone;
using FunFairSequence = Modules::Meta::ShowSequence;
using FunFairSequenceStepBase = Modules::Meta::SequenceStepBase;

/// The root of the fun fair; connects its parts to the game.
class FunFairController final : public Modules::Meta::ParkController {
public:
    Modules::Meta::IUnlockService& Unlocks() const override;
    Modules::Meta::ParkEvents& Events() override;
    Modules::Meta::ParkDecorEvents& DecorEvents() override;
    Engine::Camera& ParkCamera() override;
    Engine::Transform& CameraRoot() override;
    // The reference leads into the fair's data asset and is valid only as long as that asset is.
    // The same holds for FirstLocationId.
    const Modules::Meta::ScrollData& Scrolling() override;
    Engine::SceneObject* InstantiateItemVfx(Modules::Meta::ItemGroupVfxType type, const std::string& shape,
                                            Engine::Transform* parent) override;
    Engine::SceneObject* InstantiateLocationUnlockVfx(Engine::Transform* parent) override;
    Engine::Transform* InstantiateTutorialFinger(Engine::Transform* parent) override;

protected:
    const std::string& FirstLocationId() const override;
    Modules::Meta::IDecorService& Decorations() const override;
    // Reads the flag that StoreFreeLookTutorialShowed writes; both must use the same preferences
    // key.
    bool WasFreeLookTutorialShowed() const override;
    void StoreFreeLookTutorialShowed() override;

private:
    REFLECT(FunFairController, Modules::Meta::ParkController)
};

}  // namespace Mirovane::FunFair
