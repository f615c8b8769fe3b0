#pragma once
#include <filesystem>

#include "engine/mesh/Polyhedron.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

/// Simulates grinding an object to find out how much is removed up to the limit line, and how much below it.
///
/// It spins and tilts as in the game, so that the same spiral is cut. The results are stored in the settings, so that a
/// player who stops at the line gets the full score, and one who never stops loses half of it again.
class GrindMeasure {
public:
    explicit GrindMeasure(GrindableType type);

    /// The tilt in degrees at which the grinder first touches the part that must remain.
    float LineAngle() const { return lineAngle; }
    /// In mesh units; the smallest value over all starting rotations.
    float VolumeToCut() const { return volumeToCut; }
    /// In mesh units: the loss below the line that counts as 1 if the object tilts by itself. Players who tilt it
    /// may lose twice as much.
    float VolumeToSave() const { return volumeToSave; }

    /// Measures all objects and updates the settings files of those that have changed. Returns false if one couldn't
    /// be written.
    static bool UpdateSettings(const std::filesystem::path& contentFolder);

private:
    static float TiltAt(int step);
    // `turn` is the starting rotation in degrees.
    int StepsToLine(float turn) const;
    float VolumeCut(const Polyhedron& body, float turn, int steps) const;
    Plane GrinderAt(float turn, int step) const;

    Polyhedron toCut, toSave;
    float cutOffset;
    float lineAngle = 90;
    float volumeToCut = 0;
    float volumeToSave = 0;
};

}  // namespace Mirovane
