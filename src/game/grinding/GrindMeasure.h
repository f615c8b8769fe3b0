#pragma once
#include <filesystem>

#include "engine/mesh/Polyhedron.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

/// Grinds a kind of thing for the settings alone, without a level: what goes until the grinder is at the line.
///
/// It spins and tilts as fast as in the game, so that the same spiral is cut. The result is `volumeToCut` in the
/// settings of the kind: who lifts the finger at the line has done all there is to do.
class GrindMeasure {
public:
    explicit GrindMeasure(GrindableType type);

    /// The tilt in degrees at which the grinder first touches what is to stay.
    float LineAngle() const { return lineAngle; }
    /// However the thing was turned when the finger came down, in mesh units.
    float VolumeToCut() const { return volumeToCut; }

    /// Measures all kinds and writes what has changed into their files. False when one could not be written.
    static bool UpdateSettings(const std::filesystem::path& contentFolder);

private:
    static float TiltAt(int step);
    int StepsToLine(float turn) const;
    float VolumeCut(float turn, int steps) const;
    Plane GrinderAt(float turn, int step) const;

    Polyhedron toCut, toSave;
    float cutOffset;
    float lineAngle = 90;
    float volumeToCut = 0;
};

}  // namespace Mirovane
