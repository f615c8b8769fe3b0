#pragma once
#include "ads/crosspromo/AdSource.h"
#include "ads/crosspromo/AdVideoPlayer.h"
#include "ads/crosspromo/CrossPromoAbTestData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace CrossPromo {

class CrossPromoService;

enum class InGameVideoViewStatus { NoAdAvailable, WaitingForAdAvailable, PreparingVideoPlayer, Ready, Failed, Playing };
REFLECT_ENUM(InGameVideoViewStatus, NoAdAvailable, WaitingForAdAvailable, PreparingVideoPlayer, Ready, Failed, Playing)

/// A small window in a game screen that plays another game's video. It takes a promotion when it appears and returns
/// it when it disappears; all windows share one source. Its appearance in each placement is configured remotely.
class InGameVideoViewController final : public Engine::Component {
public:
    using Window = InGameVideoViewController*;

    // Raised in one of the next frames.
    Engine::Event<Window, bool /*isVisible*/> OnVisibilityChanged;
    Engine::Event<Window> AdReady, AdStarted, AdClicked;
    Engine::Event<Window, const AdImpressionResult&> AdClosed;  // immediately if the window is destroyed

    void Play();
    void Prepare() { PrepareAd(0, prepareAdCancellation.Token()); }
    /// Waits for a promotion and opens its video, after a delay in milliseconds.
    void PrepareAd(int preDelay, Engine::CancellationToken token);
    /// Returns the promotion. Unless the window is disappearing, it then prepares the next one.
    void CloseAd(bool isDestroying);

    InGameVideoViewStatus Status() const { return status; }
    bool IsVisible() const { return isVisible; }
    bool IsReady() const { return status == InGameVideoViewStatus::Ready; }
    bool IsPlaying() const { return status == InGameVideoViewStatus::Playing; }
    bool IsInPlacement() const;
    bool IsAdAvailable();
    /// False once the player's data was deleted.
    bool IsAdByGameSettingsAvailable() const;
    bool IsCanShow() const;

protected:
    void OnEnable() override;
    void OnDisable() override { CloseAd(true); }

private:
    void ShowAndPlay();
    void ApplyPlacementData(const InGamePlacementData& data);
    Engine::Task<> PrepareAdAsync(int preDelay, Engine::CancellationToken token);
    void RaiseAdStarted();
    void ChangeVisibility(bool visible);
    void ShowPreloader(bool visible);
    InGameVideoAdSource* AdSource();

    void OnOpenStorePressed();
    void VideoPlayer_PrepareCompleted(AdVideoPlayer*);
    void VideoPlayer_ErrorReceived(AdVideoPlayer*, const std::string& message);

    Engine::Ref<Engine::SceneObject> preloader;
    Engine::Ref<Engine::RectTransform> view, header, content, footer, playButtonTransform;
    Engine::Ref<AdVideoPlayer> videoPlayer;
    Engine::Ref<Engine::Image> background, headerBack, footerBack, buttonImage;
    Engine::Ref<Engine::Label> title, appNameText, playButtonText;
    Engine::Ref<Engine::Button> button, playButton;
    Placement placement = Placement::MainMenu;

    std::shared_ptr<InGameVideoAdContent> adContent;
    bool isClicked = false, isPlayInvoked = false, isVisible = true;
    Engine::Task<> prepareAdTask;
    Engine::CancellationSource prepareAdCancellation;
    InGameVideoViewStatus status = InGameVideoViewStatus::NoAdAvailable;

    REFLECT(InGameVideoViewController, Engine::Component, preloader, view, header, content, footer, playButtonTransform, videoPlayer,
            background, headerBack, footerBack, buttonImage, title, appNameText, playButtonText, button, playButton, placement)
};

}  // namespace CrossPromo
