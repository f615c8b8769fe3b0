/*
 * Builds the panel, places the item's model in front of the camera and removes both again. For a
 * loaded panel, Create calls Initialize, which sets the name, builds the model through
 * CreateItemObject and starts the show animation. The model stays inactive until that animation
 * calls Animator_OnItemShow_Internal, which also makes closing possible. A click plays the hide
 * animation, after which Close raises PrepareClose and destroys the panel. The model and its
 * renderer hang under the game root instead of the panel, so OnDestroy has to remove them
 * separately.
 */
#include "game/gui/NewItemUnlockPanel.h"

#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/camera/LateGeometryRenderer.h"
#include "game/gui/ItemTitle.h"
#include "game/gui/PrizePanel.h"
#include "game/gui/RoomDissolve.h"
#include "game/gui/ScreenAnimations.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane::Gui {

NewItemUnlockPanel* NewItemUnlockPanel::Create(const InventoryItem& item) {
    auto* panel = CreatePrizePanel<NewItemUnlockPanel>(Paths::Screens::NewItemUnlockPanel, item);
    if (!panel->Owner().IsActive())
        Tweens::Sequence(panel).Then(&NewItemUnlockPanel::Close);  // not now, since the caller must subscribe first
    return panel;
}

void NewItemUnlockPanel::OnWake() {
    objectFactory = std::make_unique<ItemUnlockObjectFactory>(ServicesHub::Instance().AssetServices());
    soundsService = &ServicesHub::Instance().Sounds();
    cameraTransform = &CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->GetTransform();
    screenAnimations = GetComponent<ScreenAnimations>();
    // Closing stays impossible until the item has appeared, so the hide animation can't be started
    // in the middle of the show animation.
    closeButton->SetEnabled(false);
}

void NewItemUnlockPanel::OnEnable() { Listen(closeButton->Click, &NewItemUnlockPanel::CloseButton_OnClick); }

void NewItemUnlockPanel::Initialize(const InventoryItem& item) {
    if (item.ItemType() == InventoryItemType::None) throw ArgumentOutOfRangeError("itemEnum");
    nameLabel->text = TitleOf(item);
    // If the model can't be loaded, the panel shows the name only.
    Guarded("Model of a new item", this, [&] { CreateItemObject(item); });
    screenAnimations->Show();
}

void NewItemUnlockPanel::CreateItemObject(const InventoryItem& item) {
    const std::string vfx = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_" + EnumName(item.ItemType());
    switch (item.ItemType()) {
        case InventoryItemType::Grinder:
            return InitializeCommon(objectFactory->Create(item.AsGrinderSkin()), grinderSettings, vfx);
        case InventoryItemType::Cannon:
            return InitializeCommon(objectFactory->Create(item.AsCannonSkin()), cannonSettings, vfx);
        case InventoryItemType::Grindable:
            return InitializeCommon(objectFactory->Create(item.AsGrindable()), grindableSettings, vfx);
        case InventoryItemType::Target:
            return InitializeCommon(objectFactory->Create(item.AsTarget()), targetSettings, vfx);
        // Not reached from Initialize, which throws for None before the model is built.
        case InventoryItemType::None:
            break;
    }
}

void NewItemUnlockPanel::InitializeCommon(const ItemUnlockObject& itemObject, const ItemUnlockTypeSettings& settings,
                                          const std::string& vfxPath) {
    Transform& wrapper = itemObject.sceneObject->GetTransform();
    const std::string& name = itemObject.sceneObject->Name();
    // The model stands cameraDistance units along the view direction, 10 by default, and is turned
    // like the camera transform. The root below copies this pose before it becomes the model's
    // ancestor.
    wrapper.SetPositionAndRotation(cameraTransform->Position() + cameraTransform->Forward() * settings.cameraDistance,
                                   cameraTransform->Rotation());

    Transform* gameRoot = GameManager::Instance()->GameRoot();
    itemObjectRoot = SceneObject::Create(name + "_root", gameRoot);
    Transform& root = itemObjectRoot->GetTransform();
    root.SetPositionAndRotation(wrapper.Position(), wrapper.Rotation());
    // Guarded separately, so that a missing effect doesn't cost the panel its model. The effect
    // hangs on the root and not on the animation root, so it doesn't follow the model's animation.
    Guarded("Effect of a new item", this, [&] {
        Instantiate(Resources::Load<SceneObject>(vfxPath), &root)->GetTransform().SetLocalPosition(itemObject.bottomLocalPosition);
    });

    SceneObject* animationRoot = SceneObject::Create(name + "_animation_root", &root);
    wrapper.SetParent(&animationRoot->GetTransform());
    auto* animator = animationRoot->AddComponent<Animator>();
    animator->SetController(settings.runtimeAnimatorController);
    // Applies the controller's first pose immediately, before the renderer is created.
    animator->Update(0);

    lateGeometryRenderer = LateGeometryRenderer::Create(itemObjectRoot);
    lateGeometryRenderer->GetTransform().SetParent(gameRoot);
    itemObjectRoot->SetActive(false);
}

void NewItemUnlockPanel::Animator_OnItemShow_Internal() {
    // Empty if the model couldn't be built. The sound and the close button must still follow, or
    // the player couldn't leave the panel.
    if (itemObjectRoot) itemObjectRoot->SetActive(true);
    soundsService->Play(Sounds::AudioKeys::Ui::UnlockedNewItem);
    closeButton->SetEnabled(true);
}

void NewItemUnlockPanel::CloseButton_OnClick() {
    // A second click during the hide animation would start it again.
    closeButton->SetEnabled(false);
    screenAnimations->Hide({this, [this](ScreenAnimations&) { Close(); }});
}

void NewItemUnlockPanel::Close() {
    RoomDissolve::Begin();
    PrepareClose.Raise(this);
    Destroy(&Owner());
}

void NewItemUnlockPanel::OnDestroy() {
    Destroy(itemObjectRoot);
    if (lateGeometryRenderer) Destroy(&lateGeometryRenderer->Owner());
}

}  // namespace Mirovane::Gui
