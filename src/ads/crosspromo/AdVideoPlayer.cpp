/*
 * Drives the engine's video player and shows its picture on the image beside it. OpenUrl starts
 * preparation; a Play made before that completes is remembered in isPlayInvoked, and the prepared
 * handler then carries it out. Play enables the image and Stop disables it, so a pause leaves it
 * visible.
 */
#include "ads/crosspromo/AdVideoPlayer.h"

#include "ads/crosspromo/CrossPromoSettings.h"
#include "engine/ui/AspectRatioFitter.h"
#include "engine/ui/RawImage.h"

namespace CrossPromo {

using namespace Engine;

static void Log(const std::string& text) { CrossPromoDebug::Log(CrossPromoDebug::Tags::VideoPlayer, text); }

void AdVideoPlayer::FindComponents() {
    player = &Owner().RequireComponent<VideoPlayer>();
    image = &Owner().RequireComponent<RawImage>();
}

void AdVideoPlayer::OnEnable() {
    Listen(player->PrepareCompleted, &AdVideoPlayer::VideoPlayer_PrepareCompleted);
    Listen(player->ErrorReceived, &AdVideoPlayer::VideoPlayer_ErrorReceived);
    Listen(player->LoopPointReached, &AdVideoPlayer::VideoPlayer_LoopPointReached);
}

float AdVideoPlayer::Progress() const {
    // The lower limit of 1 avoids dividing by zero while the frame count is 0.
    return IsReady() ? static_cast<float>(player->Frame()) / static_cast<float>(std::max<int64_t>(player->FrameCount(), 1)) : 0;
}

void AdVideoPlayer::OpenUrl(const std::string& path) {
    FindComponents();  // may be called during its screen's creation, before OnWake
    // This also drops a pending Play, so Play has to be called after OpenUrl.
    Stop();
    Log("OpenUrl: " + path);
    player->url = path;
    player->Prepare();
}

void AdVideoPlayer::Play() {
    if (IsPlaying()) return;
    isPlayInvoked = !IsReady();
    if (isPlayInvoked) return;
    // Resuming after a pause also resets this.
    isWatched = false;
    image->SetEnabled(true);
    player->Play();
    Log("PLAY");
    VideoPlayStarted.Raise();
}

void AdVideoPlayer::Pause() {
    player->Pause();
    Log("PAUSE");
    VideoPlayPaused.Raise();
}

void AdVideoPlayer::Stop() {
    isPlayInvoked = false;
    if (image) image->SetEnabled(false);
    if (player) player->Stop();
    Log("STOP");
    VideoPlayStopped.Raise();
}

void AdVideoPlayer::VideoPlayer_PrepareCompleted(VideoPlayer*) {
    const Texture& texture = *player->GetTexture();
    image->texture = player->GetTexture();
    image->color = White;
    Log(fmt::format("OnVideoPrepareCompleted: resolution {}x{}", texture.Width(), texture.Height()));
    // Divided as floats: 1080x1920 gives 0.5625, where integers would give 0.
    if (auto* fitter = GetComponent<AspectRatioFitter>())
        fitter->SetRatio(static_cast<float>(texture.Width()) / static_cast<float>(texture.Height()));
    // Comes before the event, so with a pending Play, VideoPlayStarted reaches listeners ahead of
    // PrepareCompleted.
    if (isPlayInvoked) Play();
    PrepareCompleted.Raise(this);
}

void AdVideoPlayer::VideoPlayer_ErrorReceived(VideoPlayer*, const std::string& message) {
    Log("OnErrorReceived: " + message);
    // Listeners therefore get VideoPlayStopped before ErrorReceived.
    Stop();
    ErrorReceived.Raise(this, message);
}

void AdVideoPlayer::VideoPlayer_LoopPointReached(VideoPlayer*) {
    // Set before the event, so that IsWatched is already true for its listeners.
    isWatched = true;
    LoopPointReached.Raise(this);
}

}  // namespace CrossPromo
