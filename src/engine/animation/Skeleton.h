#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipTarget.h"

namespace Engine {

/// A clip playing on one track of a skeleton, until another clip takes the track.
class SkeletonTrack final : public Object {
public:
    /// Raised at each mark of the clip, with the mark's name.
    Event<const std::string&> Marked;
    /// Raised at the end of the clip, and after every loop.
    Event<> Completed;
    float timeScale = 1;

    SkeletonTrack(Transform& root, const AnimationClip& clip, bool loops);
    float Time() const { return time; }
    /// Jumps there without raising the marks in between.
    void SetTime(float value);

private:
    friend class Skeleton;
    struct Channel {
        ClipTarget target;
        const std::vector<ClipKey>* keys;
    };

    void Advance(float seconds);
    void RaiseMarks();
    void ApplyPose();

    Ref<const AnimationClip> clip;
    std::vector<Channel> channels;
    bool loops;
    bool isOver = false;
    float time = 0;
    float appliedTime = -1;
    size_t nextMark = 0;
};

/// A hierarchy of bones that several clips can animate at once, each on its own track.
///
///     { "class": "Engine.Skeleton", "animations": { "hit": "Animations/PowerMeter/Hit1" } }
///
/// The bones are the objects below it, named by path. Some are slots: of a slot's children, the attachments, at
/// most one is visible. Higher tracks are applied later. A finished clip holds its last pose. Tracks only write
/// their values while their time changes, so other code may change them after that.
class Skeleton final : public Component {
public:
    bool HasAnimation(std::string_view name) const { return animations.Contains(name); }
    /// Replaces the track's current clip and applies the first pose. Throws if there is no such animation.
    SkeletonTrack* SetAnimation(int track, std::string_view name, bool loops);
    /// Stops all clips, without changing the pose.
    void ClearTracks();

    /// Null if there is no such bone.
    Transform* FindBone(std::string_view name) const { return name.empty() ? nullptr : GetTransform().Find(name); }
    /// Hides all children of the slot except this one. With an empty name it hides all.
    void SetAttachment(std::string_view slot, std::string_view attachment);

protected:
    void OnLateUpdate() override;

private:
    struct NumberedTrack {
        int index;
        std::shared_ptr<SkeletonTrack> track;
    };

    OrderedMap<std::string, Ref<AnimationClip>> animations;
    std::vector<NumberedTrack> tracks;    // sorted by index
    std::vector<NumberedTrack> snapshot;  // only used during an update; kept to avoid allocations

    REFLECT(Skeleton, Component, animations)
};

}  // namespace Engine
