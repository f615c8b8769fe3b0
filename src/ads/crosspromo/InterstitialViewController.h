/*
 * Holds the state of one full-screen promotion and the steps that run it. The widgets and the
 * order of creatives are reflected fields, while the content arrives through ShowAd, which has to
 * be called before the button and video handlers can work. Each creative is a method of type Show,
 * and the handlers for buttons, video and page decide when the next one is called or the promotion
 * closes.
 */
#pragma once
#include "ads/crosspromo/AdContent.h"
#include "ads/crosspromo/AdVideoPlayer.h"
#include "ads/crosspromo/AdWebView.h"
#include "ads/crosspromo/CrossPromoAbTestData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"

namespace CrossPromo {

// None matches no branch when the queue is built, so it adds nothing.
enum class TypeOfCreative { None, Video, PlayableAd, Banner };
REFLECT_ENUM(TypeOfCreative, None, Video, PlayableAd, Banner)

/// A full-screen promotion: a video, a web page and an end card in succession. The game keeps running
/// underneath. It can always be closed, even if parts are missing.
class InterstitialViewController final : public Engine::Component {
public:
    // Progress from which the video counts as watched, even if the player doesn't report it as
    // such.
    static constexpr float MinWatchedFraction = 0.8f;

    /// Raised when the video has ended, unless it is repeated.
    Engine::Event<InterstitialViewController*> VideoPlayComplete;

    // Keeps a share of the content until closing. An instance serves one promotion, because
    // closing destroys its owner, possibly within this call if there is nothing to show.
    void ShowAd(std::shared_ptr<InterstitialAdContent> content);

protected:
    void OnEnable() override;
    // Reports the result if the object is removed from outside. After a normal close it does
    // nothing.
    void OnDestroy() override { CloseAd(); }

private:
    using Show = void (InterstitialViewController::*)();

    void CreateQueueOfCreatives();
    void ShowCurrentCreative();
    bool IsPageShown() const;
    void ShowNextCreative(bool closesAtEnd);
    void ShowVideo();
    void ShowPlayable();
    void ShowEndCard();
    Engine::Task<> LoadEndCard(std::filesystem::path file);
    void PauseVideo();
    void CloseAd();

    void SetActiveUiItems(bool isActive);
    void ShowButtons(bool skip, bool close);
    Engine::Routine ShowButtonLater(Engine::Button* button, float delay);
    void StartButtonDelay(bool canSkip);

    void SendImpression();
    void OpenStore();

    void CloseButton_OnClick();
    void SkipButton_OnClick();
    void VideoPlayer_LoopPointReached(AdVideoPlayer*);
    void WebView_OnClosed() { ShowNextCreative(true); }
    void WebView_OnErrorReceived();

    Engine::Ref<AdVideoPlayer> videoPlayer;
    Engine::Ref<Engine::Button> closeButton, skipButton, openStoreButton, videoOverlayButton, playButton;
    Engine::Ref<Engine::RawImage> bannerImage;
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::Label> appNameText, appNameTextShadow;
    std::vector<Engine::Ref<Engine::SceneObject>> videoItems;  // visible only during the video
    // A type listed twice is also queued twice.
    std::vector<TypeOfCreative> displaySequence;

    // Null until ShowAd sets it. StartButtonDelay and the loop handler read it without a check.
    const ICrossPromoAbTestData* abTestData = nullptr;
    std::shared_ptr<InterstitialAdContent> adContent;
    // Owns the texture, as bannerImage is given just a raw pointer.
    std::shared_ptr<Engine::Texture> endCard;
    AdWebView webView;
    std::vector<Show> queue;
    // May reach or pass the queue's size, which means that no creative follows.
    size_t currentQueueIndex = 0;
    Engine::RoutineHandle buttonDelay;
    bool isClicked = false;
    bool needSendImpression = false;

    REFLECT(InterstitialViewController, Engine::Component, videoPlayer, closeButton, skipButton, openStoreButton, videoOverlayButton,
            playButton, bannerImage, background, appNameText, appNameTextShadow, videoItems, displaySequence)
};

}  // namespace CrossPromo
