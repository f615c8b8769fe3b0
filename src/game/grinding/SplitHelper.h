#pragma once
#include "game/grinding/GrindableSlicer.h"

namespace Mirovane {

namespace SliceHelper {
/// Draws nothing: for meshes that are only measured.
Material* SkipRenderMaterial();
}  // namespace SliceHelper

/// Cuts bodies across their length. A ratio of 0 is the top, 1 the bottom; the positive side is above the cut.
namespace SplitHelper {
void Split(Sliceable& sliceable, float heightRatio, const Sliceable::Callback& callback);
/// The same with a copy of the mesh that nobody sees. Both pieces belong to the callback.
void CreateGrindableSplit(const SceneObject& meshObject, float heightRatio, const Sliceable::Callback& callback);
}  // namespace SplitHelper

}  // namespace Mirovane
