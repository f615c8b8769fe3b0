#pragma once
#include "game/grinding/GrindableSlicer.h"

namespace Mirovane {

namespace SliceHelper {
/// A material that draws nothing, for meshes used only for measuring.
Material* SkipRenderMaterial();
}  // namespace SliceHelper

/// Cuts bodies across their length. A height ratio of 0 is the top, 1 the bottom; the positive side is above the cut.
namespace SplitHelper {
void Split(Sliceable& sliceable, float heightRatio, const Sliceable::Callback& callback);
/// Splits an invisible copy of the mesh. The callback takes ownership of both pieces, which can't be cut again.
void CreateGrindableSplit(const SceneObject& meshObject, float heightRatio, const Sliceable::Callback& callback);
}  // namespace SplitHelper

}  // namespace Mirovane
