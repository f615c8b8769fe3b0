/*
 * Applies the overrides to cameras, canvases, targets, colours and the interface. The typical hook
 * saves the original value, subscribes to the OnUpdated of one override group and reads the
 * current state once, because an override may have been set before the object existed; each update
 * then chooses between the override and the saved value. UaUpdateLevel differs in that it just
 * requests a reset of the game state. The tap marker follows the pointer every frame and depends
 * on no override.
 */
#include "game/ua/UaSceneHooks.h"

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

static IUaService& Ua() { return ServicesHub::Instance().UaService(); }

// ---- a square picture

void UaSquareCamera::Setup() {
    GameManager& manager = *GameManager::Instance();
    manager.GameCamera()->Owner().AddComponent<UaSquareCamera>();
    manager.GuiCamera()->Owner().AddComponent<UaSquareCamera>();
}

void UaSquareCamera::OnEnable() {
    Listen(Ua().Camera().OnUpdated, &UaSquareCamera::Camera_OnUpdated);
    // If the picture isn't square, the viewport stays as the scene defines it until the first
    // update.
    if (Ua().Camera().IsSquare()) Camera_OnUpdated(Ua().Camera());
}

void UaSquareCamera::Camera_OnUpdated(ICamera& camera) {
    // The viewport is measured in fractions of the screen, so a height of width / height covers as
    // many pixels as the full width. On a 1080 x 1920 screen that is 0.5625, and 0.5625 * 1920 =
    // 1080.
    const float square = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    GetComponent<Engine::Camera>()->viewport = {0, 0, 1, camera.IsSquare() ? square : 1};
}

void UaSquareCanvasScaler::Setup() {
    GameManager& manager = *GameManager::Instance();
    manager.GuiRoot()->Owner().AddComponent<UaSquareCanvasScaler>();
    manager.LateGuiRoot()->Owner().AddComponent<UaSquareCanvasScaler>();
}

void UaSquareCanvasScaler::OnWake() {
    targetScaler = GetComponent<CanvasScaler>();
    // Taken on waking, because the handler called from OnEnable may already change it.
    widthBackup = targetScaler->referenceSize.x;
}

void UaSquareCanvasScaler::OnEnable() {
    Listen(Ua().Camera().OnUpdated, &UaSquareCanvasScaler::Camera_OnUpdated);
    if (Ua().Camera().IsSquare()) Camera_OnUpdated(Ua().Camera());
}

void UaSquareCanvasScaler::OnDisable() { targetScaler->referenceSize.x = widthBackup; }

void UaSquareCanvasScaler::Camera_OnUpdated(ICamera& camera) {
    // Only the width is changed, so the height remains available as the side of the square: a
    // reference of 1080 x 1920 becomes 1920 x 1920, and the width returns to 1080 when the square
    // is switched off.
    targetScaler->referenceSize.x = camera.IsSquare() ? targetScaler->referenceSize.y : widthBackup;
}

// ---- level and targets

void UaUpdateLevel::OnEnable() { Listen(Ua().Levels().OnUpdated, &UaUpdateLevel::Levels_OnUpdated); }
// LevelsImpl raises the same event for its other settings, so choosing another grindable type
// restarts the level as well.
void UaUpdateLevel::Levels_OnUpdated(ILevels&) { GameManager::Instance()->RequestGameState(GameStateType::Reset); }

void UaChangeTargets::Initialize(const std::vector<Ref<TargetDef>>& targets) {
    targetsBackup = targets;
    newTargets.assign(targets.size(), {});
    // Applies choices made before this level was loaded.
    ShootingGallery_OnUpdated(Ua().ShootingGallery());
}

// An update that arrives before Initialize does nothing, as both lists are still empty.
void UaChangeTargets::OnEnable() { Listen(Ua().ShootingGallery().OnUpdated, &UaChangeTargets::ShootingGallery_OnUpdated); }

void UaChangeTargets::ShootingGallery_OnUpdated(IShootingGallery& shootingGallery) {
    for (size_t i = 0; i < targetsBackup.size(); ++i) {
        TargetType type = TargetType::None;
        const bool isReplaced = shootingGallery.TryGetUaTarget(static_cast<int>(i), type);
        if (!isReplaced && !newTargets[i]) continue;
        // Happens even if the chosen type is the same as before, so each update rebuilds the
        // replacements.
        if (newTargets[i]) Destroy(newTargets[i].Get());
        newTargets[i] = nullptr;
        // The original is only deactivated, never destroyed here: Replace copies from it, and it
        // is shown again when the override is cleared.
        if (targetsBackup[i]) targetsBackup[i]->Owner().SetActive(!isReplaced);
        if (isReplaced) Replace(i, type);
    }
}

void UaChangeTargets::Replace(size_t index, TargetType type) {
    TargetDef* own = targetsBackup[index];
    if (!own) return;
    ServicesHub& hub = ServicesHub::Instance();
    // Needs an active level with anchors by the time a target is overridden.
    LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(*hub.LevelService().ActiveLevel());
    SceneObject* target = hub.AssetServices().Target().InstantiateTarget(type, anchors.TargetsRoot());
    target->GetTransform().SetLocalPosition(own->GetTransform().LocalPosition());
    // Everything except the type comes from the original, so the substitute keeps its index,
    // health, finish flag, distance and colour.
    target->AddComponent<TargetDef>()->Initialize(own->Index(), type, own->Health(), own->IsFinish(), own->DistanceFromStart(),
                                                  own->LevelColor());
    newTargets[index] = target;
}

void UaAimOffset::OnEnable() { Listen(Ua().ShootingGallery().OnUpdated, &UaAimOffset::Refresh); }
void UaAimOffset::Refresh(IShootingGallery& shootingGallery) {
    // Sets the whole local position, so x and z become 0.
    transformToMove->SetLocalPosition({0, shootingGallery.GetUaAimOffset(), 0});
}

// ---- colours

void UaGraphicColor::OnWake() {
    graphic = GetComponent<Graphic>();
    colorBackup = graphic->color;
    Ua().Colors().OnUpdated.Add(this, &UaGraphicColor::Colors_OnUpdated);
    // Runs after colorBackup is filled, since it may overwrite the graphic's colour.
    Colors_OnUpdated(Ua().Colors());
}

void UaGraphicColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    graphic->color = colors.TryGetUaGraphicColor(color) ? color : colorBackup;
}

void UaGraphicColor::OnDestroy() {
    Ua().Colors().OnUpdated.Remove(this, &UaGraphicColor::Colors_OnUpdated);
    if (graphic) graphic->color = colorBackup;
}

// Walls share materials: the own colour of each is kept once, until the last of its hooks has gone.
struct UaWallsColor::Backup {
    // Reads the colour on construction, so it has to be created before any hook recolours the
    // material.
    explicit Backup(Material* material) : material(material), color(material->GetColor()) {}
    ~Backup() {
        // The material may have been destroyed before the last hook let go.
        if (material) material->SetColor(color);
    }
    const Ref<Material> material;
    const Color color;
};

void UaWallsColor::OnEnable() {
    // Holds weak pointers, so the map doesn't keep a backup alive and the hooks alone decide when
    // the colour is restored.
    static std::unordered_map<const Material*, std::weak_ptr<Backup>> backups;
    Material* material = targetRenderer->SharedMaterial();
    backup = backups[material].lock();
    // If two walls share a material, the second finds the first one's backup here. Creating its
    // own would record the forced colour as the original.
    if (!backup) backups[material] = backup = std::make_shared<Backup>(material);
    Listen(Ua().Colors().OnUpdated, &UaWallsColor::Colors_OnUpdated);
    Colors_OnUpdated(Ua().Colors());
}
// Releasing the last reference runs ~Backup, which restores the colour. While another wall still
// holds the backup, the material keeps its current colour.
void UaWallsColor::OnDisable() { backup = nullptr; }
void UaWallsColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    const bool isForced = colors.TryGetUaWallsColor(color);
    if (backup->material) backup->material->SetColor(isForced ? color : backup->color);
}

UaIndexedColorService::UaIndexedColorService(const std::string& settingsPrefix, int colorsCount) {
    for (int i = 1; i <= colorsCount; ++i) {
        labels.push_back(fmt::format("{} {}", settingsPrefix, i));
        combos.push_back(std::make_unique<TumblerCombo<Color>>(Black));
        // Captures this, so the service must stay at its address for as long as its combos can
        // raise Changed.
        combos.back()->Changed.Add([this] { OnSettingsUpdated.Raise(*this); });
    }
}

// ---- the interface

void UaGuiRootSwitch::OnStart() {
    // Stays registered until OnDestroy, where the same object and method are passed to Remove.
    Ua().Gui().OnUpdated.Add(this, &UaGuiRootSwitch::Gui_OnUpdated);
    Gui_OnUpdated(Ua().Gui());
}
void UaGuiRootSwitch::Gui_OnUpdated(IGui& gui) { guiRoot->SetActive(gui.IsGuiEnabled()); }
void UaGuiRootSwitch::OnDestroy() { Ua().Gui().OnUpdated.Remove(this, &UaGuiRootSwitch::Gui_OnUpdated); }

void UaTapPositionsPresenter::OnWake() { crossPrefab = Resources::Load<SceneObject>(Paths::Ua::Cross); }

void UaTapPositionsPresenter::OnUpdate() {
    if (!Input::PointerIsDown()) {
        // Called as an ordinary method to remove the cross when the pointer is up. The component
        // itself lives on, and without a cross the call has no effect.
        OnDestroy();
        return;
    }
    GameManager& manager = *GameManager::Instance();
    // Created in the first frame of a touch and then reused until release.
    if (!activeCross) activeCross = Instantiate(crossPrefab.Get(), &manager.GuiRoot()->GetTransform());
    Transform& cross = activeCross->GetTransform();
    cross.SetPosition(manager.GuiCamera()->ScreenToWorld(Vector3(Input::PointerPosition(), 1)));
    Vector3 place = cross.LocalPosition();
    // The conversion from screen to world brings its own depth. Clearing the local z puts the
    // cross in the plane of the interface root.
    place.z = 0;
    cross.SetLocalPosition(place);
}

void UaTapPositionsPresenter::OnDestroy() {
    if (activeCross) Destroy(activeCross.Get());
    // Cleared so that the next touch creates a new cross.
    activeCross = nullptr;
}

}  // namespace Mirovane
