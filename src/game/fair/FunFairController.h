#pragma once
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "meta/IPark.h"
#include "meta/LocationController.h"

namespace Mirovane::FunFair {

using Modules::Meta::ItemGroup;
using Modules::Meta::LocationController;

/// Where an item stands.
struct ItemQueryData {
    std::string itemId;
    LocationController* parentLocationController;
    ItemGroup* itemGroup;
};

/// The root of the fun fair. It knows its locations, and answers its parts for the game.
class FunFairController final : public Engine::Component, public Modules::Meta::IPark {
public:
    std::optional<ItemQueryData> QueryItem(const std::string& itemId) const;
    /// None when there is no such location.
    LocationController* FindLocationController(const std::string& locationId) const;
    /// Everything looks as the player has built it, whatever was going on.
    void ShowStoredState();

    Modules::Meta::ParkEvents& Events() override;
    Modules::Meta::ParkDecorEvents& DecorEvents() override;
    Engine::Camera& ParkCamera() override;
    Engine::Transform& CameraRoot() override;
    const Modules::Meta::ScrollData& Scrolling() override;
    Engine::Transform& StartAnchor() override;
    bool IsLocationUnlocked(const std::string& locationId) override;
    void RegisterDecorObjects(const std::vector<Modules::Meta::DecorObject*>& objects) override;
    bool IsDecorItemCompleted(const std::string& locationId, const Modules::Meta::DecorItem& item) override;
    void CompleteDecorItem(const std::string& locationId, const Modules::Meta::DecorItem& item) override;
    Engine::SceneObject* InstantiateItemVfx(Modules::Meta::ItemGroupVfxType type, const std::string& shape,
                                            Engine::Transform* parent) override;
    Engine::SceneObject* InstantiateLocationUnlockVfx(Engine::Transform* parent) override;
    Engine::Transform* InstantiateTutorialFinger(Engine::Transform* parent) override;

protected:
    void OnWake() override;

private:
    std::vector<Engine::Ref<LocationController>> locationItemsControllers;
    REFLECT(FunFairController, Engine::Component)
};

}  // namespace Mirovane::FunFair
