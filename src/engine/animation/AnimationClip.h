#pragma once
#include "engine/base/Ease.h"
#include "engine/resources/Asset.h"

namespace Engine {

/// A place on the way of a track, in data [time, value] or [time, value, "OutBack"]. Without an ease the
/// way bends smoothly through the keys; with one, that is how it gets to this key.
struct ClipKey {
    float time = 0;
    Vector4 value{0, 0, 0, 0};  // a number, a vector, a colour or true and false
    std::optional<Ease> ease;

    static bool ReadShort(const nlohmann::ordered_json& json, ClipKey& key);

    REFLECT_RECORD(ClipKey, time, value, ease)
};

/// A method that the clip calls when it gets there, on the components beside the animator.
struct ClipEvent {
    float time = 0;
    std::string method;

    REFLECT_RECORD(ClipEvent, time, method)
};

/// A moment with a name, of which a skeleton tells whoever listens to the clip.
struct ClipMark {
    float time = 0;
    std::string name;

    REFLECT_RECORD(ClipMark, time, name)
};

/// A movement of an object and its children, written once and played by animators and skeletons.
///
///     { "class": "Engine.AnimationClip",
///       "tracks": { "scale": [[0, 0], [0.25, 1, "OutBack"]],
///                   "Body/Arm.rotation": [[0, 0], [0.2, [0, 0, 40]], [0.5, 0]],
///                   "Fire.active": [[0, false], [0.1, true]],
///                   "Title/Engine.CanvasGroup.alpha": [[0, 0], [0.2, 1]] },
///       "events": [[0.5, "ShotEnd"]] }
///
/// Tracks are named like the fields of a template's "set". An object has position, rotation (Euler angles,
/// blended as numbers, so that more than one turn works), scale and active, a rectangle also
/// anchoredPosition and sizeDelta; ".x" or ".a" at the end moves one part alone.
class AnimationClip : public Asset {
public:
    float length = 0;  // up to the last key or event, unless given
    bool loops = false;
    OrderedMap<std::string, std::vector<ClipKey>> tracks;
    std::vector<ClipEvent> events;  // for animators
    std::vector<ClipMark> marks;    // for skeletons

    /// The value of a track at a time. A value that switches holds until its next key.
    static Vector4 Sample(const std::vector<ClipKey>& keys, float time, bool switches = false);

    /// Puts keys and events in their order and finds what is wrong: for clips that are part of another file too.
    void Prepare(std::string_view file, const std::string& place);

protected:
    void OnLoaded() override { Prepare(Path(), ""); }

    REFLECT(AnimationClip, Asset, length, loops, tracks, events, marks)
};

}  // namespace Engine
