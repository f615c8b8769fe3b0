#pragma once
#include "meta/IPark.h"
#include "meta/ItemGroup.h"
#include "meta/LocationController.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using Meta::ItemGroup;
using Meta::LocationController;

/// Where an item stands.
struct ItemQueryData {
    std::string itemId;
    LocationController* parentLocationController;
    ItemGroup* itemGroup;
};

/// The root of the builder's world. It knows its locations, and answers its parts for the builder.
class BuilderController final : public Component, public Meta::IPark {
public:
    /// The world that woke last.
    static BuilderController* Instance();
    SceneObject* LocationUnlockVfx() const { return locationUnlockVfx; }
    Camera& BuilderCamera() const { return *fairCamera; }
    Transform* GameRoot() const;
    /// None when there is no such location.
    LocationController* FindLocationController(const std::string& locationId) const;
    std::optional<ItemQueryData> QueryItem(const std::string& itemId) const;
    /// Everything looks as the player has built it, whatever was going on.
    void ShowStoredState();

    Meta::ParkEvents& Events() override;
    Meta::ParkDecorEvents& DecorEvents() override;
    Camera& ParkCamera() override { return *fairCamera; }
    Transform& CameraRoot() override;
    const Meta::ScrollData& Scrolling() override;
    Transform& StartAnchor() override;
    bool IsLocationUnlocked(const std::string& locationId) override;
    void RegisterDecorObjects(const std::vector<Meta::DecorObject*>& objects) override;
    bool IsDecorItemCompleted(const std::string& locationId, const Meta::DecorItem& item) override;
    void CompleteDecorItem(const std::string& locationId, const Meta::DecorItem& item) override;
    SceneObject* InstantiateItemVfx(Meta::ItemGroupVfxType type, const std::string& shape, Transform* parent) override;
    SceneObject* InstantiateLocationUnlockVfx(Transform* parent) override { return Instantiate(locationUnlockVfx.Get(), parent); }
    Transform* InstantiateTutorialFinger(Transform* parent) override;

protected:
    void OnWake() override;

private:
    Ref<SceneObject> locationUnlockVfx;
    Ref<Camera> fairCamera;
    Ref<SceneObject> tutorialFinger;
    std::vector<Ref<LocationController>> locationItemsControllers;
    REFLECT(BuilderController, Component, locationUnlockVfx, fairCamera, tutorialFinger)
};

}  // namespace Modules::UiKit::Builder
