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

void AdVideoPlayer::OnUpdate() {
    if (IsPlaying())
        watchedFraction =
            std::max(watchedFraction, static_cast<float>(player->Frame()) / static_cast<float>(std::max<int64_t>(player->FrameCount(), 1)));
}

void AdVideoPlayer::OpenUrl(const std::string& path) {
    FindComponents();  // may be called during its screen's creation, before OnWake
    Stop();
    watchedFraction = 0;
    Log("OpenUrl: " + path);
    player->url = path;
    player->Prepare();
}

void AdVideoPlayer::Play() {
    if (IsPlaying()) return;
    isPlayInvoked = !IsReady();
    if (isPlayInvoked) return;
    image->SetEnabled(true);
    player->Play();
    Log("PLAY");
}

void AdVideoPlayer::Pause() {
    player->Pause();
    Log("PAUSE");
}

void AdVideoPlayer::Stop() {
    isPlayInvoked = false;
    if (image) image->SetEnabled(false);
    if (player) player->Stop();
    Log("STOP");
}

void AdVideoPlayer::VideoPlayer_PrepareCompleted(VideoPlayer*) {
    const Texture& texture = *player->GetTexture();
    image->texture = player->GetTexture();
    image->color = White;
    Log(fmt::format("OnVideoPrepareCompleted: resolution {}x{}", texture.Width(), texture.Height()));
    if (auto* fitter = GetComponent<AspectRatioFitter>())
        fitter->SetRatio(static_cast<float>(texture.Width()) / static_cast<float>(texture.Height()));
    if (isPlayInvoked) Play();
    PrepareCompleted.Raise(this);
}

void AdVideoPlayer::VideoPlayer_ErrorReceived(VideoPlayer*, const std::string& message) {
    Log("OnErrorReceived: " + message);
    Stop();
    ErrorReceived.Raise(this, message);
}

void AdVideoPlayer::VideoPlayer_LoopPointReached(VideoPlayer*) {
    watchedFraction = 1;
    LoopPointReached.Raise(this);
}

}  // namespace CrossPromo
