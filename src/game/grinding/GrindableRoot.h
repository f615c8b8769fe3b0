#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/SkinTypes.h"
#include "game/ua/IUaService.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

class GrindLimitBlink;

/// The object that is ground and then shot: the head of a small hierarchy.
///
/// The head's origin is the tip, and the body extends along y below it:
///
///     Grindable_root_*           the head, with this component and those for limit, progress and controls
///         Auto_rotation_root_*   spins, if the control mode does that automatically
///             *_Base             the body, in two parts: above the limit is to be removed, below it must remain
///             Blink_*            detects when the grinder touches the part that must remain
class GrindableRoot final : public Component {
public:
    /// Creates the hierarchy and cuts the body at its limit. Call it once, right after adding the component.
    void Initialize(GrindableType type);
    /// Switches to the current control mode and its components.
    void RefreshControls();

    GrindableType Type() const { return type; }
    void SetType(GrindableType value) { type = value; }
    Mirovane::GrindingMode GrindingMode() const { return grindingMode; }
    void SetGrindingMode(Mirovane::GrindingMode value) { grindingMode = value; }
    /// Whether the player tilts it with a stick; otherwise, it tilts by itself.
    bool IsSteered() const { return grindingMode != Mirovane::GrindingMode::AutoRotateAndTilt; }
    /// True while the grinder is at the part that must remain. Always false after grinding.
    bool IsPassingGrindLimit() const;

    /// The trail is visible during the shot. No-op if the template has none.
    void SetTrailActive(bool value);
    /// The rear end of the body, which doesn't depend on what has been ground off.
    Vector3 GetBottomMeshWorldPosition() const;

    /// Finds the first active transform named as the trail.
    static Transform* FindTrail(const SceneObject& object);
    template <class T>
    static void DestroyComponentIfNeeded(SceneObject& object) {
        if (T* component = object.GetComponent<T>()) DestroyNow(component);
    }
    template <class T>
    static T& GetOrAddComponent(SceneObject& object) {
        T* component = object.GetComponent<T>();
        return component ? *component : *object.AddComponent<T>();
    }

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info);
    void Input_OnUpdated(IInput&) { RefreshControls(); }
    MeshRenderer& PrepareBody(SceneObject& body);

    IGameEventService* gameEventService = nullptr;
    IUaService* uaService = nullptr;
    std::optional<UaAbResolver> uaAbResolver;
    bool isGrindingOver = false;
    GrindableType type = GrindableType::None;
    Mirovane::GrindingMode grindingMode = Mirovane::GrindingMode::None;
    Ref<SceneObject> trailRoot;
    Ref<Transform> autoRotationRoot;
    Ref<GrindLimitBlink> grindLimitBlink;
    Ref<MeshRenderer> meshFilterToCut, meshFilterToSave;

    REFLECT(GrindableRoot, Component, isGrindingOver, type, grindingMode, trailRoot, autoRotationRoot, grindLimitBlink, meshFilterToCut,
            meshFilterToSave)
};

}  // namespace Mirovane
