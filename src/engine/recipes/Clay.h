#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// Rounded lumps that blend into one smooth surface (metaballs), for bones, animals and sweets.
class Clay : public MeshPart {
public:
    /// A sphere, a capsule if `to` is set, an ellipsoid if scaled. A dent is subtracted from the lumps before it.
    struct Lump {
        Vector3 from{0, 0, 0};
        std::optional<Vector3> to;
        float radius = 0.3f;
        float endRadius = -1;  // defaults to `radius`
        Vector3 scale{1, 1, 1};
        bool dent = false;
        bool mirrored = false;
        REFLECT_RECORD(Lump, from, to, radius, endRadius, scale, dent, mirrored)
    };

    std::vector<Lump> lumps;
    float blend = 0.12f;  // distance over which neighbouring surfaces blend; seams narrower than a cell are ragged
    float cell = 0.07f;   // size of the surface's faces

    /// Approximate signed distance to the surface, negative inside.
    float DistanceTo(const Vector3& point) const;

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Clay, MeshPart, lumps, blend, cell)
};

}  // namespace Engine
