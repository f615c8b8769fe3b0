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

/// What is ground, from its template to the cannon: the head of a small tree of objects.
///
/// The head's origin is the tip, its body lies along y below it and spins under an object of its own.
/// The body comes in two parts: what is to go above the limit, what is to stay below it.
class GrindableRoot final : public Component {
public:
    /// Builds the tree and cuts the body at its limit. Called once, right after the component was added.
    void Initialize(GrindableType type);
    /// Takes over the control mode that holds now, with its components.
    void RefreshControls();

    GrindableType Type() const { return type; }
    void SetType(GrindableType value) { type = value; }
    Mirovane::GrindingMode GrindingMode() const { return grindingMode; }
    void SetGrindingMode(Mirovane::GrindingMode value) { grindingMode = value; }
    /// The grinder is at the part that should stay. False once grinding is over.
    bool IsPassingGrindLimit() const;

    /// The trail shows during the shot. Nothing happens where a template has none.
    void SetTrailActive(bool value);
    /// The far end of the body, whatever has been ground off its tip.
    Vector3 GetBottomMeshWorldPosition() const;

    /// The first active transform whose name says that it is the trail.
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
