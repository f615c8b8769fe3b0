/*
 * Builds a part's shell once, in its own space, and passes MeshBuilder a matrix for each copy to
 * add to the mesh.
 */
#include "engine/recipes/MeshPart.h"

namespace Engine {

void MeshPart::Build(Mesh& mesh) const {
    if (around < 1 || around > 1000) throw FormatError("A part can have 1 to 1000 copies around the axis");
    if (scale.x * scale.y * scale.z == 0) throw FormatError("The scale must not be 0");
    MeshBuilder builder;
    builder.color = Color32(color);
    builder.material = material;
    BuildShell(builder);
    std::vector<Matrix4> transforms;
    const Matrix4 first = ComposeMatrix(position, Euler(rotation), scale);
    for (int i = 0; i < around; ++i) {
        const Matrix4 turn = ComposeMatrix({}, AngleAxis(360.0f * static_cast<float>(i) / static_cast<float>(around), Up), Vector3(1));
        // Turning comes last, so copies circle the y axis: 4 of them stand at 0, 90, 180 and 270
        // degrees. `mirrored` doubles their number.
        transforms.push_back(turn * first);
        if (mirrored) transforms.push_back(turn * ComposeMatrix({}, {}, {-1, 1, 1}) * first);
    }
    builder.Finish(mesh, transforms, crease);
}

}  // namespace Engine
