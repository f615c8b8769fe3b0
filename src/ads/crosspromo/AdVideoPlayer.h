#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "engine/video/VideoPlayer.h"

namespace CrossPromo {

/// Plays a promotion's video on the image next to it. Play can be called early; playback starts as soon as the
/// video is ready.
class AdVideoPlayer final : public Engine::Component {
public:
    Engine::Event<AdVideoPlayer*> LoopPointReached, PrepareCompleted;
    Engine::Event<AdVideoPlayer*, const std::string&> ErrorReceived;
    Engine::Event<> VideoPlayStarted, VideoPlayPaused, VideoPlayStopped;

    void OpenUrl(const std::string& path);
    void Play();
    void Pause();
    void Stop();

    bool IsPlaying() const { return player->IsPlaying(); }
    bool IsReady() const { return player->IsPrepared(); }
    /// Whether the end was reached since playback was last started. Kept after stopping.
    bool IsWatched() const { return isWatched; }
    /// The current position, from 0 to 1; 0 unless ready.
    float Progress() const;

protected:
    void OnWake() override { FindComponents(); }
    void OnEnable() override;
    void OnDestroy() override { Stop(); }

private:
    void FindComponents();
    void VideoPlayer_PrepareCompleted(Engine::VideoPlayer*);
    void VideoPlayer_ErrorReceived(Engine::VideoPlayer*, const std::string& message);
    void VideoPlayer_LoopPointReached(Engine::VideoPlayer*);

    Engine::Ref<Engine::VideoPlayer> player;
    Engine::Ref<Engine::RawImage> image;
    bool isPlayInvoked = false, isWatched = false;

    REFLECT(AdVideoPlayer, Engine::Component)
};

}  // namespace CrossPromo
