#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// Lumps that melt into one smooth surface, as bones, animals and sweets ask for.
class Clay : public MeshPart {
public:
    /// A ball, a rod when it has an end, or an egg by its scale. A dent is taken away instead.
    struct Lump {
        Vector3 from{0, 0, 0};
        std::optional<Vector3> to;
        float radius = 0.3f;
        float endRadius = -1;  // the same unless given
        Vector3 scale{1, 1, 1};
        bool dent = false;
        bool mirrored = false;
        REFLECT_RECORD(Lump, from, to, radius, endRadius, scale, dent, mirrored)
    };

    std::vector<Lump> lumps;
    float blend = 0.12f;  // how far they flow into each other
    float cell = 0.07f;   // size of the faces

    /// Distance of a point from the surface, negative inside.
    float DistanceTo(const Vector3& point) const;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Clay, MeshPart, lumps, blend, cell)
};

}  // namespace Engine
