#pragma once
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasScaler.h"
#include "game/targets/TargetDef.h"
#include "game/ua/UaService.h"

// Small parts of the scene that follow the overrides of whoever records a film, and put back what they
// changed.

namespace Mirovane {

/// Shows the game in a square as wide as the screen.
class UaSquareCamera final : public Component {
public:
    /// On both cameras.
    static void Setup();

protected:
    void OnEnable() override;

private:
    void Camera_OnUpdated(ICamera& camera);
    REFLECT(UaSquareCamera, Component)
};

/// Fits the interface into that square.
class UaSquareCanvasScaler final : public Component {
public:
    /// On both canvases.
    static void Setup();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Camera_OnUpdated(ICamera& camera);
    Ref<CanvasScaler> targetScaler;
    float widthBackup = 0;
    REFLECT(UaSquareCanvasScaler, Component)
};

/// Begins the level anew when another was chosen.
class UaUpdateLevel final : public Component {
protected:
    void OnEnable() override;

private:
    void Levels_OnUpdated(ILevels& levels);
    REFLECT(UaUpdateLevel, Component)
};

/// Puts chosen targets in the places of the level's own.
class UaChangeTargets final : public Component {
public:
    void Initialize(const std::vector<Ref<TargetDef>>& targets);

protected:
    void OnEnable() override;

private:
    void ShootingGallery_OnUpdated(IShootingGallery& shootingGallery);
    void Replace(size_t index, TargetType type);

    std::vector<Ref<TargetDef>> targetsBackup;
    std::vector<Ref<SceneObject>> newTargets;  // one place for each target
    REFLECT(UaChangeTargets, Component)
};

/// Moves the aim mark.
class UaAimOffset final : public Component {
protected:
    void OnEnable() override;

private:
    void Refresh(IShootingGallery& shootingGallery);
    Ref<Transform> transformToMove;
    REFLECT(UaAimOffset, Component, transformToMove)
};

/// Colours a graphic of the interface.
class UaGraphicColor final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Colors_OnUpdated(IColors& colors);
    Ref<Graphic> graphic;
    Color colorBackup;
    REFLECT(UaGraphicColor, Component)
};

/// Colours a wall, with everything that shares its material.
class UaWallsColor final : public Component {
protected:
    void OnWake() override { targetRenderer = GetComponent<MeshRenderer>(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Backup;
    void Colors_OnUpdated(IColors& colors);
    Ref<MeshRenderer> targetRenderer;
    std::shared_ptr<Backup> backup;
    REFLECT(UaWallsColor, Component)
};

/// Takes the interface away. Where it is the interface's camera, one still plays, but sees nothing of it.
class UaGuiRootSwitch final : public Component {
protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Gui_OnUpdated(IGui& gui);
    Ref<SceneObject> guiRoot;
    REFLECT(UaGuiRootSwitch, Component, guiRoot)
};

/// Marks where the finger is.
class UaTapPositionsPresenter final : public Component {
protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Ref<SceneObject> crossPrefab, activeCross;
    REFLECT(UaTapPositionsPresenter, Component)
};

/// Numbered colours that can be overridden.
class UaIndexedColorService final : public Object {
public:
    UaIndexedColorService(const std::string& settingsPrefix, int colorsCount);
    bool TryGetCustomColor(int index, Color& color) const { return combos.at(static_cast<size_t>(index))->TryGet(color); }
    const std::string& Label(int index) const { return labels.at(static_cast<size_t>(index)); }
    TumblerCombo<Color>& Combo(int index) { return *combos.at(static_cast<size_t>(index)); }

    Event<UaIndexedColorService&> OnSettingsUpdated;

private:
    std::vector<std::unique_ptr<TumblerCombo<Color>>> combos;
    std::vector<std::string> labels;
};

}  // namespace Mirovane
