#pragma once
#include "engine/cutting/Sliceable.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A part of a ground object that the grinder cuts, once a frame at most.
class GrindableSlicer final : public Sliceable {
public:
    using Sliceable::Slice;
    /// A slice with the id of the last one is reported as none.
    void Slice(const Plane& plane, int id, const Callback& callback) {
        if (id == sliceId) return callback.Call({});
        sliceId = id;
        Slice(plane, callback);
    }

private:
    int sliceId = -1;
    REFLECT(GrindableSlicer, Sliceable)
};

/// Throws away whatever is cut off its object.
class DestroyPositiveCutPart final : public Component, public ISlicedObjectHandler {
public:
    void ObjectSliced(SceneObject&, SceneObject*, SceneObject* positive) override { Destroy(positive); }
    bool NeedsPositive() const override { return false; }

    REFLECT(DestroyPositiveCutPart, Component)
};

}  // namespace Mirovane
