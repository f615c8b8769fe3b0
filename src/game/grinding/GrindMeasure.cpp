/*
 * Replays the grinder's path on polyhedra to derive the volumes by which progress is scored. The
 * constructor splits the body at the limit, then cuts fresh copies of both pieces with the same
 * series of planes for several starting rotations. GrinderAt supplies the plane for each time
 * step, and StepsToLine tells when it first touches the lower piece. UpdateSettings repeats this
 * for each type and stores the results in its JSON file.
 */
#include "game/grinding/GrindMeasure.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"
#include "game/base/Paths.h"
#include "game/grinding/GrindablesData.h"

namespace Mirovane {

namespace {

constexpr int Turns = 8;  // starting rotations to try
constexpr float StepSeconds = 0.02f;
/// Grinding counts as complete slightly before the line, since no player stops exactly there.
constexpr int SpareSteps = 4;
/// How much further, in degrees, players must be able to tilt an object after reaching the line.
constexpr float MinSpareAngle = 5;

const Mesh& BodyOf(GrindableType type) {
    const SceneObject& object = *Resources::Load<SceneObject>(Paths::Grindables::Get(type));
    for (const auto* renderer : object.GetComponentsInChildren<MeshRenderer>(true))
        if (renderer->Owner().Name().find("_Base") != std::string::npos) return *renderer->SharedMesh();
    throw KeyNotFoundError("There is nothing to grind in " + Paths::Grindables::Get(type));
}

float VolumeOf(const Polyhedron& body) {
    Mesh mesh;
    body.Write(mesh);
    return mesh.Volume();
}

/// Replaces a number in a settings file, and returns the previous one.
std::string ReplaceNumber(std::string& text, const std::string& field, const std::string& value) {
    const std::string name = "\"" + field + "\": ";
    if (text.find(name) == std::string::npos) throw FormatError("There is no line for " + field);
    // The value runs up to the next comma or line end, so the last field, which has no comma,
    // works as well.
    const size_t begin = text.find(name) + name.size(), end = text.find_first_of(",\n", begin);
    std::string previous = text.substr(begin, end - begin);
    text.replace(begin, end - begin, value);
    return previous;
}

}  // namespace

GrindMeasure::GrindMeasure(GrindableType type) {
    const Data::GrindablesData& data = *Data::DataHub::Instance().Grindables();
    cutOffset = data.GrinderCutOffset();
    const Mesh& mesh = BodyOf(type);
    const Bounds& bounds = mesh.Bounds();
    const Data::GrindableAssetData& settings = *data.Get(type);
    // Runs from the top down: a ratio of 0.25 on a mesh 4 high puts the limit 1 below the top.
    // Only the height matters, since both planes are horizontal.
    const Vector3 limit = Lerp(bounds.Max(), bounds.Min(), settings.GrindLimitHeightRatio());
    toCut.Load(mesh, mesh.subMeshes.size());
    // Copied before either cut, because Cut changes the polyhedron. The opposite normals then
    // leave the upper piece in one and the lower piece in the other.
    toSave = toCut;
    toCut.Cut(Plane(-Up, limit));
    toSave.Cut(Plane(Up, limit));

    // Counts the steps of a full automatic run. At 10 degrees per second each step adds 0.2
    // degrees, so a limit of 60 takes about 300 steps. The speed must not be zero, or the tilt
    // would never get there.
    int stepsToEnd = 0;
    while (TiltAt(stepsToEnd) < settings.AutoAttackAngleLimit()) ++stepsToEnd;

    volumeToCut = VolumeOf(toCut);
    for (int i = 0; i < Turns; ++i) {
        const float turn = 360.0f * static_cast<float>(i) / Turns;
        const int steps = StepsToLine(turn);
        lineAngle = std::min(lineAngle, TiltAt(steps));
        // Stops 0.08 seconds before the line. Taking the minimum lets even the least favourable of
        // the tested rotations reach full progress. With fewer than four steps to the line,
        // nothing is cut and the result is 0.
        volumeToCut = std::min(volumeToCut, VolumeCut(toCut, turn, steps - SpareSteps));
        // Adds up to twice the average loss of a full run. If that average is 3, the stored volume
        // is 6, so losing 3 counts as one half.
        volumeToSave += 2 * VolumeCut(toSave, turn, stepsToEnd) / Turns;
    }
}

float GrindMeasure::TiltAt(int step) {
    // Read once, on the first call, and kept for all later measurements.
    static const float speed = std::abs(Hc::Services::AbTestData().autoAttackAngleSpeedDegreesPerSecond);
    return static_cast<float>(step) * StepSeconds * speed;
}

/// The grinder's plane relative to the body, whose tip is just behind it.
Plane GrindMeasure::GrinderAt(float turn, int step) const {
    static const float speed = Hc::Services::AbTestData().autoRotateSpeedDegreesPerSecond;
    const float around = Radians(turn + static_cast<float>(step) * StepSeconds * speed), tilt = Radians(TiltAt(step));
    // The plane circles a body that stands still, instead of the body spinning. At tilt 0 the
    // normal is straight up; at 90 it is horizontal.
    const Vector3 normal(std::sin(tilt) * std::cos(around), std::cos(tilt), std::sin(tilt) * std::sin(around));
    return {normal, -normal * cutOffset};
}

int GrindMeasure::StepsToLine(float turn) const {
    // Works on a copy that stays whole until the first hit, which ends the loop. The bound of 90
    // degrees ends it if the plane never touches the piece.
    Polyhedron rest = toSave;
    int step = 0;
    while (TiltAt(step) < 90 && !rest.Cut(GrinderAt(turn, step))) ++step;
    return step;
}

float GrindMeasure::VolumeCut(const Polyhedron& body, float turn, int steps) const {
    Polyhedron rest = body;
    // Each plane cuts what the previous ones left, so overlapping cuts aren't counted twice.
    for (int step = 0; step < steps; ++step) rest.Cut(GrinderAt(turn, step));
    return VolumeOf(body) - VolumeOf(rest);
}

bool GrindMeasure::UpdateSettings(const std::filesystem::path& contentFolder) {
    bool succeeded = true;
    for (const GrindableType type : EnumValues<GrindableType>()) {
        if (type == GrindableType::None) continue;
        // Unlike &&, this operator still runs the call after an earlier type has failed.
        succeeded &= Guarded(EnumName(type), nullptr, [&] {
            const GrindMeasure measure(type);
            const Data::GrindableAssetData& settings = *Data::DataHub::Instance().Grindables()->Get(type);
            const auto file = contentFolder / (settings.Path() + ".json");
            std::string text = Files::ReadText(file).value();
            // Fixed decimals let an unchanged measurement match the stored text exactly.
            const std::string value = fmt::format("{:.4f}", measure.VolumeToCut());
            const std::string previous = ReplaceNumber(text, "volumeToCut", value);
            // Checked before the early return, so the warning also appears when the file is up to
            // date. With a maximum of 60 it is given above 55 degrees.
            if (measure.LineAngle() > settings.ManualMaxAttackAngle() - MinSpareAngle)
                Log::Warning("{}: reaches the line only at {:.1f} degrees; reduce grindLimitHeightRatio until that is about 45",
                             EnumName(type), measure.LineAngle());
            if (value == previous) return;
            Log::Info("{}: reaches the line at {:.1f} degrees, volumeToCut {} instead of {}", EnumName(type), measure.LineAngle(), value,
                      previous);
            // Until the final write only the text in memory changes, so a missing field throws and
            // leaves the file as it was.
            ReplaceNumber(text, "manualVolumeToSave", fmt::format("{:.3f}", 2 * measure.VolumeToSave()));
            ReplaceNumber(text, "autoRotateAndTiltVolumeToSave", fmt::format("{:.3f}", measure.VolumeToSave()));
            Files::WriteText(file, text);
        });
    }
    return succeeded;
}

}  // namespace Mirovane
