#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/InventoryItem.h"
#include "game/gui/ItemUnlockObjectFactory.h"

namespace Hc::Services {
class ISoundsService;
}

namespace Mirovane {
class LateGeometryRenderer;
class ScreenAnimations;
}  // namespace Mirovane

namespace Mirovane::Gui {

/// How a type of item is presented.
struct ItemUnlockTypeSettings {
    float cameraDistance = 10;
    Ref<AnimatorController> runtimeAnimatorController;
    REFLECT_RECORD(ItemUnlockTypeSettings, cameraDistance, runtimeAnimatorController)
};

/// Presents a new item in front of every screen: its model from the levels, rotating.
class NewItemUnlockPanel final : public Component {
public:
    /// Raised when the player has closed it and it has faded out. It destroys itself.
    Event<NewItemUnlockPanel*> PrepareClose;

    static NewItemUnlockPanel* Create(const InventoryItem& item);
    void Initialize(const InventoryItem& item);

    // Called by the show animation when the item should appear.
    void Animator_OnItemShow_Internal();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void CreateItemObject(const InventoryItem& item);
    void InitializeCommon(const ItemUnlockObject& itemObject, const ItemUnlockTypeSettings& settings, const std::string& vfxPath);
    void CloseButton_OnClick();
    void Close();

    ItemUnlockTypeSettings grinderSettings, cannonSettings, grindableSettings, targetSettings;
    Ref<Button> closeButton;
    Ref<Label> nameLabel;
    std::unique_ptr<ItemUnlockObjectFactory> objectFactory;
    ISoundsService* soundsService = nullptr;
    Ref<Transform> cameraTransform;
    Ref<ScreenAnimations> screenAnimations;
    Ref<LateGeometryRenderer> lateGeometryRenderer;
    Ref<SceneObject> itemObjectRoot;

    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewItemUnlockPanel, Component, grinderSettings, cannonSettings, grindableSettings, targetSettings, closeButton, nameLabel)
};

}  // namespace Mirovane::Gui
