#include "engine/recipes/MeshPart.h"

namespace Engine {

void MeshPart::Build(Mesh& mesh) const {
    if (around > 1000) throw FormatError("A part can have at most 1000 copies around the axis");
    MeshBuilder builder;
    builder.color = Color32(color);
    builder.material = material;
    Make(builder);
    std::vector<Matrix4> places;
    const Matrix4 own = ComposeMatrix(position, Euler(rotation), scale);
    for (int i = 0; i < around; ++i) {
        const Matrix4 turn = ComposeMatrix({}, AngleAxis(360.0f * static_cast<float>(i) / static_cast<float>(around), Up), Vector3(1));
        places.push_back(turn * own);
        if (mirrored) places.push_back(turn * ComposeMatrix({}, {}, {-1, 1, 1}) * own);
    }
    builder.Finish(mesh, places, crease);
}

}  // namespace Engine
