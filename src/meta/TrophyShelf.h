#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// The shelf with a park's trophies, the best one of each kind. `Shelf`, the game's own class, defines the
/// kinds, their places and which trophy of each kind is shown.
template <class Shelf, class TrophyType>
class TrophyShelf : public Component {
public:
    /// The one in the scene.
    static Shelf* Instance() { return static_cast<Shelf*>(TheShelf().Get()); }

    Transform* GetCameraAnchor(const TrophyType& type) const { return Self().GetTrophyRoot(type)->cameraAnchor; }
    SceneObject* CreateTrophy(const TrophyType& type, bool isVfxOn) {
        if (isVfxOn) PlaySpawnVfx(type);
        return Instantiate(Self().ShownTrophy(type), Self().GetTrophyRoot(type)->objectAnchor);
    }
    /// Takes ownership of the trophy, keeping its world pose, and destroys the previous one.
    void ReplaceTrophy(const TrophyType& type, SceneObject* trophyGo) {
        Ref<SceneObject>& current = trophySceneObjects[type];
        if (current == trophyGo) return;
        Destroy(current);
        current = trophyGo;
        trophyGo->GetTransform().SetParent(Self().GetTrophyRoot(type)->objectAnchor);
        Self().GetTrophyRoot(type)->FreeLookTarget()->SetActive(true);
    }
    void PlaySpawnVfx(const TrophyType& type) { Destroy(Instantiate(spawnVfx.Get(), Self().GetTrophyRoot(type)->objectAnchor), 2); }

protected:
    void OnWake() override {
        if (TheShelf()) throw InvalidOperationError("There is a trophy shelf already");
        TheShelf() = this;
        for (const TrophyType& type : Self().TrophyTypes()) {
            const bool stands = Self().ShownTrophy(type);
            if (stands) trophySceneObjects[type] = CreateTrophy(type, false);
            Self().GetTrophyRoot(type)->FreeLookTarget()->SetActive(stands);
        }
    }
    void OnDestroy() override {
        if (TheShelf() != this) throw InvalidOperationError("This is not the trophy shelf");
        TheShelf() = nullptr;
    }

    Ref<SceneObject> spawnVfx;

private:
    static Ref<TrophyShelf>& TheShelf() {
        static Ref<TrophyShelf> shelf;
        return shelf;
    }
    const Shelf& Self() const { return static_cast<const Shelf&>(*this); }

    OrderedMap<TrophyType, Ref<SceneObject>> trophySceneObjects;
};

}  // namespace Modules::Meta
