/*
 * Plays clips on a hierarchy of bones. SetAnimation builds a SkeletonTrack, which resolves the
 * clip's track names to targets in the scene once, so a frame only samples keys and writes values.
 * In each late update, all tracks first advance, which raises events, and then the poses are
 * written in the order of the track numbers. A track that is replaced or cleared gets isOver,
 * which stops it even in the middle of an update.
 */
#include "engine/animation/Skeleton.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

SkeletonTrack::SkeletonTrack(Transform& root, const AnimationClip& clip, bool loops) : clip(&clip), loops(loops) {
    for (const auto& [name, keys] : clip.tracks) {
        try {
            // Throws if the clip names something that this skeleton lacks; the other channels
            // still play. The keys are not copied, but point into the clip.
            channels.push_back({ClipTarget(root, name), &keys});
        } catch (const Error& error) {
            Log::Error("{}: tracks.{}: {}, on {}", clip.Path(), name, error.Message(), root.Owner().Name());
        }
    }
}

void SkeletonTrack::SetTime(float value) {
    time = value;
    isOver = false;
    const auto& marks = clip->marks;
    // A mark exactly at the new time is still to come: with marks at 0.2 and 0.5, SetTime(0.5)
    // selects the second, and the next Advance raises it. This needs marks in ascending order.
    nextMark = static_cast<size_t>(std::find_if(marks.begin(), marks.end(), [&](const ClipMark& mark) { return mark.time >= value; }) -
                                   marks.begin());
}

void SkeletonTrack::Advance(float seconds) {
    if (seconds <= 0 || isOver || !clip) return;
    time += seconds;
    RaiseMarks();
    // A long frame can pass the end several times: with length 1, going from 0.9 to 2.2 raises
    // Completed twice and leaves 0.2. A loop without length would never leave this one, so it ends
    // at once. Handlers can also end the track by replacing it.
    while (time >= clip->length && !isOver) {
        isOver = !loops || clip->length <= 0;
        Completed.Raise();
        if (isOver) break;
        time -= clip->length;
        nextMark = 0;
        RaiseMarks();
    }
}

void SkeletonTrack::RaiseMarks() {
    while (nextMark < clip->marks.size() && clip->marks[nextMark].time <= time) Marked.Raise(clip->marks[nextMark++].name);
}

void SkeletonTrack::ApplyPose() {
    // appliedTime starts at -1, so the pose at time 0 is written too.
    if (time == appliedTime || !clip) return;
    appliedTime = time;
    for (const Channel& channel : channels)
        channel.target.Write(AnimationClip::Sample(*channel.keys, std::min(time, clip->length), channel.target.IsDiscrete()));
}

SkeletonTrack* Skeleton::SetAnimation(int track, std::string_view name, bool loops) {
    const Ref<AnimationClip>* clip = animations.Find(name);
    if (!clip || !*clip) throw ArgumentError(fmt::format("The skeleton {} has no animation '{}'", Owner().Name(), name), "name");
    const auto started = std::make_shared<SkeletonTrack>(GetTransform(), **clip, loops);
    // The first track with this number or a higher one: either the one to replace or the place to
    // insert, which keeps the list sorted.
    const auto position = std::find_if(tracks.begin(), tracks.end(), [&](const NumberedTrack& each) { return each.index >= track; });
    if (position != tracks.end() && position->index == track) std::exchange(position->track, started)->isOver = true;
    else tracks.insert(position, {track, started});
    started->ApplyPose();
    return started.get();
}

void Skeleton::ClearTracks() {
    for (const NumberedTrack& each : tracks) each.track->isOver = true;
    tracks.clear();
}

void Skeleton::SetAttachment(std::string_view slot, std::string_view attachment) {
    const Transform* bone = FindBone(slot);
    if (!bone) throw ArgumentError(fmt::format("The skeleton {} has no slot '{}'", Owner().Name(), slot), "slot");
    for (Transform* child : bone->Children()) child->Owner().SetActive(child->Owner().Name() == attachment);
}

void Skeleton::OnLateUpdate() {
    // The copies also keep replaced tracks alive while their own handlers run. A track started by
    // a handler first advances in the next update.
    snapshot = tracks;  // event handlers may change them
    for (const NumberedTrack& each : snapshot) each.track->Advance(Time::Delta() * each.track->timeScale);
    for (const NumberedTrack& each : tracks) each.track->ApplyPose();
    snapshot.clear();
}

}  // namespace Engine
