#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// The shelf with a park's trophies, the best one of each type. `Shelf`, the derived class, defines the types, their
/// places and which trophy of each type is shown.
template <class Shelf, class TrophyType>
class TrophyShelf : public Component {
public:
    /// The shelf in the scene; null if there is none.
    static Shelf* Instance() { return static_cast<Shelf*>(CurrentShelf().Get()); }

    Ref<Transform> GetCameraAnchor(const TrophyType& type) const { return Self().GetTrophyRoot(type)->cameraAnchor; }
    SceneObject* CreateTrophy(const TrophyType& type, bool isVfxOn) {
        if (isVfxOn) PlaySpawnVfx(type);
        return Instantiate(Self().ShownTrophyPrefab(type), Self().GetTrophyRoot(type)->objectAnchor);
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
        if (CurrentShelf()) throw InvalidOperationError();
        CurrentShelf() = this;
        for (const TrophyType& type : Self().TrophyTypes()) {
            const bool hasTrophy = Self().ShownTrophyPrefab(type);
            if (hasTrophy) trophySceneObjects[type] = CreateTrophy(type, false);
            Self().GetTrophyRoot(type)->FreeLookTarget()->SetActive(hasTrophy);
        }
    }
    void OnDestroy() override {
        if (CurrentShelf() != this) throw InvalidOperationError();
        CurrentShelf() = nullptr;
    }

    Ref<SceneObject> spawnVfx;

private:
    static Ref<TrophyShelf>& CurrentShelf() {
        static Ref<TrophyShelf> shelf;
        return shelf;
    }
    const Shelf& Self() const { return static_cast<const Shelf&>(*this); }

    OrderedMap<TrophyType, Ref<SceneObject>> trophySceneObjects;
};

}  // namespace Modules::Meta
