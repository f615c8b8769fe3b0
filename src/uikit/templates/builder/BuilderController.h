/*
 * Declares the controller that supplies a park with the builder's camera, services, events and
 * effects. The base class drives the park and calls these overrides whenever it needs something
 * that belongs to the builder. The overrides mostly forward to shared services, so the only data
 * held here are the three references at the end.
 */
#pragma once
#include "meta/CharacterAnimations.h"
#include "meta/ParkController.h"
#include "meta/ShowSequence.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using Meta::LocationController;
using BuilderCharacterAnimations = Meta::CharacterAnimations;
using BuilderSequence = Meta::ShowSequence;
using BuilderSequenceStepBase = Meta::SequenceStepBase;

/// The root of the builder's park.
class BuilderController final : public Meta::ParkController {
public:
    /// The most recently created park; null if there is none.
    static BuilderController* Instance();
    SceneObject* LocationUnlockVfx() const { return locationUnlockVfx; }
    // The camera has to be assigned, because a returned reference has no way to say that it is
    // missing.
    Camera& BuilderCamera() const { return *fairCamera; }
    Transform* GameRoot() const;

    Meta::IUnlockService& Unlocks() const override;
    Meta::ParkEvents& Events() override;
    Meta::ParkDecorEvents& DecorEvents() override;
    Camera& ParkCamera() override { return *fairCamera; }
    // Not the camera's own transform but the one above it, which leads the camera while shakes
    // move it locally.
    Transform& CameraRoot() override;
    const Meta::ScrollData& Scrolling() override;
    void CompleteDecorItem(const std::string& locationId, const Meta::DecorItem& item) override;
    SceneObject* InstantiateItemVfx(Meta::ItemGroupVfxType type, const std::string& shape, Transform* parent) override;
    SceneObject* InstantiateLocationUnlockVfx(Transform* parent) override {
        // The effect is optional: without a prefab the result is null, so callers have to check
        // it.
        return locationUnlockVfx ? Instantiate(locationUnlockVfx.Get(), parent) : nullptr;
    }
    Transform* InstantiateTutorialFinger(Transform* parent) override;

protected:
    void OnWake() override;
    const std::string& FirstLocationId() const override;
    Meta::IDecorService& Decorations() const override;
    bool WasFreeLookTutorialShowed() const override;
    void StoreFreeLookTutorialShowed() override;

private:
    Ref<SceneObject> locationUnlockVfx;
    Ref<Camera> fairCamera;
    Ref<SceneObject> tutorialFinger;
    REFLECT(BuilderController, Meta::ParkController, locationUnlockVfx, fairCamera, tutorialFinger)
};

}  // namespace Modules::UiKit::Builder
