#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipTarget.h"

namespace Engine {

/// One clip on its way along a track of a skeleton. It ends when another takes the track.
class SkeletonTrack final : public Object {
public:
    /// It has come to a mark of its clip, whose name is told.
    Event<const std::string&> Marked;
    /// It has come to its end; a clip that loops tells each round.
    Event<> Completed;
    float timeScale = 1;

    SkeletonTrack(Transform& root, const AnimationClip& clip, bool loops);
    float Time() const { return time; }
    /// Puts it there, past marks that nobody hears.
    void SetTime(float value);

private:
    friend class Skeleton;
    struct Channel {
        ClipTarget target;
        const std::vector<ClipKey>* keys;
    };

    void Advance(float seconds);
    void TellMarks();
    void Show();

    Ref<const AnimationClip> clip;
    std::vector<Channel> channels;
    bool loops;
    bool isOver = false;
    float time = 0;
    float shownTime = -1;
    size_t nextMark = 0;
};

/// A figure of bones that several clips move at once, each on a track of its own.
///
///     { "class": "Engine.Skeleton", "animations": { "hit": "Animations/PowerMeter/Hit1" } }
///
/// The bones are the objects below it, named by their paths. Some of them are slots: of their children,
/// the attachments, one is seen or none. Higher tracks move later. A clip holds its last pose, and while
/// its time stands still its values are left to others.
class Skeleton final : public Component {
public:
    bool HasAnimation(std::string_view name) const { return animations.Contains(name); }
    /// Puts an animation on a track, in place of the one before. It poses at once.
    SkeletonTrack* SetAnimation(int track, std::string_view name, bool loops);
    /// Everything stays where it is.
    void ClearTracks();

    /// None when there is no such bone.
    Transform* FindBone(std::string_view name) const { return name.empty() ? nullptr : GetTransform().Find(name); }
    /// No name, no attachment.
    void SetAttachment(std::string_view slot, std::string_view attachment);

protected:
    void OnLateUpdate() override;

private:
    struct NumberedTrack {
        int index;
        std::shared_ptr<SkeletonTrack> track;
    };

    OrderedMap<std::string, Ref<AnimationClip>> animations;
    std::vector<NumberedTrack> tracks;  // by their numbers
    std::vector<NumberedTrack> walk;

    REFLECT(Skeleton, Component, animations)
};

}  // namespace Engine
