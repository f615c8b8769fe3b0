#pragma once
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Plays a film from a file into a texture. It is decoded beside the game, a few pictures ahead and none while
/// it stands still; a frame of the game takes over one picture at most.
///
///     player->url = "/some/film.mp4";
///     player->Prepare();  // PrepareCompleted or ErrorReceived comes in a later frame
class VideoPlayer final : public Component {
public:
    std::string url;  // a file; one without a root lies in the content
    bool isLooping = false;
    bool worksWhileHeld = false;  // for what lies over a game that stands still

    Event<VideoPlayer*> PrepareCompleted;
    Event<VideoPlayer*, const std::string&> ErrorReceived;
    /// Each time the end is reached, in a loop too.
    Event<VideoPlayer*> LoopPointReached;

    void Prepare();
    /// Begins anew once the end was reached. Does nothing before it is prepared.
    void Play();
    void Pause() { isPlaying = false; }
    /// It must be prepared again afterwards.
    void Stop();

    bool IsPrepared() const { return isPrepared; }
    bool IsPlaying() const { return isPlaying; }
    int64_t Frame() const;
    int64_t FrameCount() const;
    /// None before it is prepared for the first time.
    Texture* GetTexture() const { return texture.get(); }

    /// For the frame loop.
    static void RunAll();

protected:
    void OnDisable() override { Stop(); }

private:
    struct Reel;

    void Step();
    void FinishPreparing();
    void GoOn(double seconds);
    void TakePicture();

    std::shared_ptr<Reel> reel;  // shared with the thread that decodes it
    std::shared_ptr<Texture> texture;
    double time = 0;  // of all rounds
    int rounds = 0;   // that are over
    bool isPrepared = false, isPlaying = false;

    REFLECT(VideoPlayer, Component, url, isLooping, worksWhileHeld)
};

}  // namespace Engine
