#pragma once
#include "engine/tween/Tween.h"
#include "meta/IPark.h"

namespace Modules::Meta {

class ItemGroup;
class LocationLockVisual;

/// An area of a park: its items, its decorations, and the pieces that drop in when it is unlocked (the children of
/// all objects whose name ends with "_initial").
class LocationController final : public Component {
public:
    using VariantProvider = std::function<std::optional<std::string>(const std::string& itemId)>;

    const std::string& LocationId() const { return locationId; }
    const Ref<Transform>& CameraAnchor() const { return cameraAnchor; }
    const std::vector<Ref<ItemGroup>>& ItemGroups() const { return itemGroups; }
    ItemGroup* FindItemGroup(const std::string& itemId) const;
    std::vector<std::string> GetItemGroupIds() const;
    /// Shown while it is locked; null if it is unlocked from the start.
    LocationLockVisual* GetLockVisual() const;

    void InitializeLockedState(bool isLocked);
    void ShowUnlockedItemsImmediately(const VariantProvider& unlockedVariantProvider);
    TweenSequence CreateInitialRootsShowSequence();
    /// Registers the decorations below an object, if there are any.
    void InitializeDecorObjects(const Transform* root);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { PlacePieces(); }

private:
    struct Piece {
        Ref<Transform> transform;
        Vector3 position, scale;
    };
    struct InitialRoot {
        Ref<SceneObject> object;
        std::vector<Piece> pieces;
    };
    void CollectInitialRoots(Transform& transform);
    void PlacePieces();
    void OnLocationVisualUnlockStarted(const std::string& id);

    std::string locationId;
    Ref<Transform> cameraAnchor, decorRoot;
    std::vector<Ref<ItemGroup>> itemGroups;
    std::vector<InitialRoot> initialRoots;

    REFLECT(LocationController, Component, locationId, cameraAnchor, decorRoot)
};

}  // namespace Modules::Meta
