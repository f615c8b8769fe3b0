/*
 * Shows one promotion full screen as a succession of creatives. ShowAd turns the available files
 * into a queue of member function pointers and starts loading them, and currentQueueIndex then
 * moves on when the video ends, the player skips or opens the store, or the page closes or fails.
 * adContent is set while a promotion is open. CloseAd takes it out before anything else, so later
 * calls to OpenStore, SendImpression or CloseAd find nothing to do. The result is set on the
 * content just before the object is destroyed.
 */
#include "ads/crosspromo/InterstitialViewController.h"

#include "ads/crosspromo/CrossPromoService.h"
#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/ui/AspectRatioFitter.h"
#include "engine/video/VideoReader.h"

namespace CrossPromo {

using namespace Engine;

static void Log(const std::string& text) { CrossPromoDebug::Log(CrossPromoDebug::Tags::Interstitial, text); }
static const std::string& Version() { return CrossPromoSettings::Instance().version; }

void InterstitialViewController::OnEnable() {
    Listen(closeButton->Click, &InterstitialViewController::CloseButton_OnClick);
    Listen(skipButton->Click, &InterstitialViewController::SkipButton_OnClick);
    Listen(openStoreButton->Click, &InterstitialViewController::OpenStore);
    Listen(videoOverlayButton->Click, &InterstitialViewController::OpenStore);
    Listen(playButton->Click, &InterstitialViewController::OpenStore);
    Listen(videoPlayer->LoopPointReached, &InterstitialViewController::VideoPlayer_LoopPointReached);
    // The video's impression is tied to its real start, not to the moment ShowVideo asks for it.
    Listen(videoPlayer->VideoPlayStarted, &InterstitialViewController::SendImpression);
    Listen(webView.OnClosedWebView, &InterstitialViewController::WebView_OnClosed);
    Listen(webView.OnOpenStore, &InterstitialViewController::OpenStore);
    Listen(webView.OnErrorReceived, &InterstitialViewController::WebView_OnErrorReceived);
}

void InterstitialViewController::ShowAd(std::shared_ptr<InterstitialAdContent> content) {
    abTestData = &CrossPromoService::Instance().AbTestData();
    adContent = std::move(content);
    isClicked = false;
    needSendImpression = true;
    appNameText->text = appNameTextShadow->text = adContent->AdData->AppName;
    appNameText->color = abTestData->xPromoInterstitialAppNameColor;
    appNameTextShadow->color = abTestData->xPromoInterstitialAppNameShadowColor;
    background->color = abTestData->xPromoInterstitialBackgroundColor;
    ShowButtons(false, false);
    bannerImage->Owner().SetActive(false);
    SetActiveUiItems(false);
    // Needs abTestData and adContent, which were set above. With no usable file the queue stays
    // empty and both buttons are still hidden.
    CreateQueueOfCreatives();
    if (queue.empty()) CloseAd();  // the player couldn't close it
    else ShowCurrentCreative();
}

// ---- creatives

/// Also starts loading all of them, so that each is ready when it follows.
void InterstitialViewController::CreateQueueOfCreatives() {
    queue.clear();
    currentQueueIndex = 0;
    // The order comes from displaySequence, and a type without a file is left out. For Video,
    // PlayableAd, Banner with no page file, the queue is ShowVideo, ShowEndCard.
    for (const TypeOfCreative type : displaySequence) {
        if (type == TypeOfCreative::Video && adContent->VideoFile) {
            videoPlayer->GetComponent<VideoPlayer>()->isLooping = abTestData->xPromoInterstitialIsVideoLooped;
            videoPlayer->OpenUrl(adContent->VideoFile->Path);
            queue.push_back(&InterstitialViewController::ShowVideo);
        } else if (type == TypeOfCreative::PlayableAd && adContent->PlayableAdFile) {
            webView.Create(*Owner().GetRectTransform());
            webView.LoadFromFile(adContent->PlayableAdFile->Path);
            queue.push_back(&InterstitialViewController::ShowPlayable);
        } else if (type == TypeOfCreative::Banner && adContent->ImageFile) {
            LoadEndCard(adContent->ImageFile->Path);
            queue.push_back(&InterstitialViewController::ShowEndCard);
        }
    }
}

// The path is taken by value because the coroutine goes on after its caller has returned. Reading
// happens on a worker, so the end card may be shown before its texture arrives. If reading throws,
// the image keeps what it had, and ShowEndCard still offers the close button.
Task<> InterstitialViewController::LoadEndCard(std::filesystem::path file) {
    const Task<std::shared_ptr<Texture>> task = Workers::Run([file] { return VideoReader::ReadImage("file:" + file.string()); });
    try {
        endCard = co_await task;
        bannerImage->texture = endCard.get();
        bannerImage->color = White;
        // The casts keep the fraction: 1080 by 1920 gives 0.5625, where whole-number division
        // would give 0.
        bannerImage->GetComponent<AspectRatioFitter>()->SetRatio(static_cast<float>(endCard->Width()) /
                                                                 static_cast<float>(endCard->Height()));
    } catch (const std::exception&) {
        Log("End Card file not found by URL: " + file.string());
    }
}

void InterstitialViewController::ShowCurrentCreative() {
    if (currentQueueIndex < queue.size()) (this->*queue[currentQueueIndex])();
}

// The queued pointer itself tells which creative is current. Past the end, or once CloseAd has
// cleared the queue, the answer is false.
bool InterstitialViewController::IsPageShown() const {
    return currentQueueIndex < queue.size() && queue[currentQueueIndex] == &InterstitialViewController::ShowPlayable;
}

// Without closesAtEnd, running out of creatives leaves the last one on screen. With a queue of
// just ShowVideo, a skip moves the index from 0 to 1, shows nothing new, and the paused video
// stays with the close button from PauseVideo.
void InterstitialViewController::ShowNextCreative(bool closesAtEnd) {
    // Must be read before the index moves, as IsPageShown looks at the current entry.
    const bool isPage = IsPageShown();
    if (++currentQueueIndex < queue.size()) {
        if (isPage) webView.Hide({&webView, &AdWebView::DestroyWebView});  // it would cover the next creative
        ShowCurrentCreative();
    } else if (closesAtEnd) CloseAd();
}

void InterstitialViewController::ShowVideo() {
    SetActiveUiItems(true);
    // Skipping is offered if there is also a page or an image. Otherwise the delayed button is the
    // one that closes the promotion.
    StartButtonDelay(adContent->PlayableAdFile || adContent->ImageFile);
    if (currentQueueIndex > 0) videoPlayer->OpenUrl(adContent->VideoFile->Path);  // the previous creative has stopped it
    videoPlayer->Play();
}

void InterstitialViewController::ShowPlayable() {
    ShowButtons(false, false);
    SetActiveUiItems(false);
    StartButtonDelay(false);  // the page may never load, or have no way to close it
    // The impression is passed on as a callback here, while the end card sends it directly.
    webView.Show({this, &InterstitialViewController::SendImpression});
    videoPlayer->Stop();
}

void InterstitialViewController::ShowEndCard() {
    SetActiveUiItems(false);
    // The close button comes without a delay, so the player can leave even if the image failed to
    // load.
    ShowButtons(false, true);
    bannerImage->Owner().SetActive(true);
    videoPlayer->Stop();
    SendImpression();
}

void InterstitialViewController::VideoPlayer_LoopPointReached(AdVideoPlayer*) {
    // A looped video doesn't move on by itself. The player leaves it with the buttons that
    // StartButtonDelay brings up.
    if (abTestData->xPromoInterstitialIsVideoLooped) return;
    PauseVideo();
    ShowNextCreative(false);
    VideoPlayComplete.Raise(this);
}

void InterstitialViewController::PauseVideo() {
    ShowButtons(false, true);
    videoPlayer->Pause();
}

// Takes the same path as the end of the video, but doesn't raise VideoPlayComplete.
void InterstitialViewController::SkipButton_OnClick() {
    Log("SkipButton Pressed");
    PauseVideo();
    ShowNextCreative(false);
}

void InterstitialViewController::CloseButton_OnClick() {
    Log("CloseButton Pressed");
    CloseAd();
}

/// Skips the page: immediately if it is the current creative, otherwise when it would follow.
void InterstitialViewController::WebView_OnErrorReceived() {
    // If the failed page is the last creative, the promotion closes instead of leaving an empty
    // page. If it fails during the video in ShowVideo, ShowPlayable, ShowEndCard, its entry is
    // removed and the end card follows directly.
    if (IsPageShown()) ShowNextCreative(true);
    else std::erase(queue, &InterstitialViewController::ShowPlayable);
}

// ---- controls

void InterstitialViewController::SetActiveUiItems(bool isActive) {
    playButton->Owner().SetActive(isActive);
    openStoreButton->Owner().SetActive(isActive);
    appNameText->Owner().SetActive(isActive);
    appNameTextShadow->Owner().SetActive(isActive);
    for (SceneObject* item : videoItems) item->SetActive(isActive);
}

/// Also cancels buttons that are due to appear later.
void InterstitialViewController::ShowButtons(bool skip, bool close) {
    StopRoutine(buttonDelay);
    skipButton->Owner().SetActive(skip);
    closeButton->Owner().SetActive(close);
    closeButton->GetTransform().SetAsLastSibling();
}

// ShowButtons stops the earlier routine before buttonDelay is overwritten. In the other order its
// handle would be lost, and an outdated button could still appear.
void InterstitialViewController::StartButtonDelay(bool canSkip) {
    ShowButtons(false, false);
    buttonDelay = StartRoutine(canSkip ? ShowButtonLater(skipButton, abTestData->xPromoInterstitialSkipButtonShowDelay)
                                       : ShowButtonLater(closeButton, abTestData->xPromoInterstitialCloseButtonShowDelay));
}

Routine InterstitialViewController::ShowButtonLater(Button* button, float delay) {
    co_await RealSeconds(delay);
    button->Owner().SetActive(true);
}

// ---- tracking and closing

void InterstitialViewController::SendImpression() {
    // The content is checked first, so the flag isn't used up when no promotion is open. After a
    // video has sent the impression, the end card finds the flag false and sends none.
    if (adContent && std::exchange(needSendImpression, false))
        CrossPromoService::Instance().Tracker().TrackImpression(*adContent->AdData, adContent->Placement, Version());
}

// Shared by the store, overlay and play buttons and by the page. Each press is tracked, even a
// repeated one.
void InterstitialViewController::OpenStore() {
    if (!adContent) return;
    isClicked = true;
    CrossPromoService::Instance().Tracker().TrackClickAndOpenStore(*adContent->AdData, adContent->Placement, Version());
    if (abTestData->xPromoInterstitialCloseOnCLick) CloseAd();
    else ShowNextCreative(false);
}

void InterstitialViewController::CloseAd() {
    if (!adContent) return;
    // Destroying the owner leads to OnDestroy, which calls CloseAd again. That call finds
    // adContent null and returns, so the result is reported once. The local pointer keeps the
    // content alive until the end.
    const auto content = std::exchange(adContent, nullptr);
    // Read before the player is stopped below. A progress of 0.85 counts as watched, 0.75 doesn't
    // unless IsWatched says so. Without a player the result is false.
    const bool isWatched = videoPlayer && (videoPlayer->IsWatched() || videoPlayer->Progress() >= MinWatchedFraction);
    queue.clear();
    if (videoPlayer) videoPlayer->Stop();
    webView.DestroyWebView();
    content->SetImpressionResult({AdImpressionStatus::Ok, content->Placement, isWatched, isClicked});
    CrossPromoService::Instance().Tracker().TrackAdShow("XPROMO_INTER_SHOW", "video_shown", *content->AdData, isWatched ? "True" : "False");
    Destroy(&Owner());
}

}  // namespace CrossPromo
