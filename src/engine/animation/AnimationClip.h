#pragma once
#include "engine/base/Ease.h"
#include "engine/resources/Asset.h"

namespace Engine {

/// A keyframe; in JSON [time, value] or [time, value, "OutBack"]. An ease controls the interpolation from the
/// previous key to this one. Without one, the curve passes smoothly through the keys, and rests between equal ones.
struct ClipKey {
    float time = 0;
    Vector4 value{0, 0, 0, 0};  // number, vector, colour or bool
    std::optional<Ease> ease;

    static bool ReadShorthand(const nlohmann::ordered_json& json, ClipKey& key);

    REFLECT_RECORD(ClipKey, time, value, ease)
};

/// Calls a method by name on the components of the animator's object.
struct ClipEvent {
    float time = 0;
    std::string method;

    REFLECT_RECORD(ClipEvent, time, method)
};

/// A named point in time; skeletons report it through SkeletonTrack::Marked.
struct ClipMark {
    float time = 0;
    std::string name;

    REFLECT_RECORD(ClipMark, time, name)
};

/// An animation of an object and its children, played by animators and skeletons.
///
///     { "class": "Engine.AnimationClip",
///       "tracks": { "scale": [[0, 0], [0.25, 1, "OutBack"]],
///                   "Body/Arm.rotation": [[0, 0], [0.2, [0, 0, 40]], [0.5, 0]],
///                   "Fire.active": [[0, false], [0.1, true]],
///                   "Title/Engine.CanvasGroup.alpha": [[0, 0], [0.2, 1]] },
///       "events": [[0.5, "ShotEnd"]] }
///
/// Track names follow the syntax of a template's "set". Objects have position, rotation (Euler angles,
/// interpolated as numbers, so more than one full turn works), scale and active; RectTransforms also have
/// anchoredPosition and sizeDelta. A suffix like ".x" or ".a" animates a single component, except of rotations.
class AnimationClip : public Asset {
public:
    float length = 0;  // time of the last key or event unless set
    bool loops = false;
    OrderedMap<std::string, std::vector<ClipKey>> tracks;
    std::vector<ClipEvent> events;  // for animators
    std::vector<ClipMark> marks;    // for skeletons

    /// The track's value at a time. If `discrete`, it isn't interpolated, but changes at each key.
    static Vector4 Sample(const std::vector<ClipKey>& keys, float time, bool discrete = false);

    /// Sorts keys and events, and logs mistakes. Must be called for clips that are embedded in another file.
    void Prepare(std::string_view file, const std::string& location);

protected:
    void OnLoaded() override { Prepare(Path(), ""); }

    REFLECT(AnimationClip, Asset, length, loops, tracks, events, marks)
};

}  // namespace Engine
