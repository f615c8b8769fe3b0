#pragma once
#include "engine/cutting/Sliceable.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A part of the object that the grinder can cut, at most once per frame.
class GrindableSlicer final : public Sliceable {
public:
    using Sliceable::Slice;
    /// A repeated id is reported as an empty result.
    void Slice(const Plane& plane, int id, const Callback& callback) {
        if (id == sliceId) return callback.Call({});
        sliceId = id;
        Slice(plane, callback);
    }

private:
    int sliceId = -1;
    REFLECT(GrindableSlicer, Sliceable)
};

/// Discards everything that is cut off its object.
class DestroyPositiveCutPart final : public Component, public ISlicedObjectHandler {
public:
    void ObjectSliced(SceneObject&, SceneObject*, SceneObject* positive) override { Destroy(positive); }
    bool NeedsPositive() const override { return false; }

    REFLECT(DestroyPositiveCutPart, Component)
};

}  // namespace Mirovane
