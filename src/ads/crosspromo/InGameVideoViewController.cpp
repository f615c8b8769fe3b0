/*
 * Plays a promotion video in a window inside the game and reports how it went. OnEnable checks the
 * conditions and calls Play, which remembers the wish if no video is ready. PrepareAdAsync polls
 * the source until it can check out content, then opens the file in the player; when that is
 * prepared, VideoPlayer_PrepareCompleted leads back to Play. CloseAd ends the impression, passes
 * on its result and, unless the window is going away, prepares the next video. The status field
 * ties these steps together and makes late or repeated calls harmless to the sequence.
 */
#include "ads/crosspromo/InGameVideoViewController.h"

#include <cmath>

#include "ads/crosspromo/CrossPromoService.h"
#include "engine/base/Text.h"
#include "engine/net/Internet.h"
#include "platform/http/TaskExtensions.h"

namespace CrossPromo {

using namespace Engine;
using Http::TaskExtensions;
using ViewStatus = InGameVideoViewStatus;

// The pauses between looks for the source and for its content, and the wait before preparing again
// after CloseAd.
static constexpr int SourceInterval = 100, ContentInterval = 250, FailureDelay = 100;  // milliseconds
static constexpr float MinWatchedFraction = 0.8f;

static CrossPromoService& PromoService() { return CrossPromoService::Instance(); }
static const std::string& Version() { return CrossPromoSettings::Instance().version; }

// ---- availability

bool InGameVideoViewController::IsInPlacement() const { return PromoService().AbTestData().crossPromoInGameSettings.Contains(placement); }

// Null until CrossPromoService has created its sources, which is why PrepareAdAsync waits for it.
InGameVideoAdSource* InGameVideoViewController::AdSource() {
    return dynamic_cast<InGameVideoAdSource*>(PromoService().GetAdSource(AdType::InGameVideo));
}

bool InGameVideoViewController::IsAdAvailable() {
    // In these states the window already holds its content, so it counts as available even if the
    // source has nothing more to give.
    if (status == ViewStatus::PreparingVideoPlayer || status == ViewStatus::Ready) return true;
    const InGameVideoAdSource* source = AdSource();
    return source && source->IsAdAvailable();
}

bool InGameVideoViewController::IsAdByGameSettingsAvailable() const { return !PromoService().GameData().IsPersonalDataDeleted(); }

bool InGameVideoViewController::IsCanShow() const {
    // Must come first: the getters used below dereference pointers that are set during
    // initialisation.
    if (!PromoService().IsInitialized() || !Internet::IsReachable()) return false;
    // The start level itself is included: with a start level of 5, a player at level 4 sees
    // nothing and one at level 5 does.
    return IsAdByGameSettingsAvailable() && IsInPlacement() &&
           PromoService().GameData().CurrentPlayerLevel() >= PromoService().AbTestData().xPromoInGameStartLevel;
}

void InGameVideoViewController::OnEnable() {
    if (!IsCanShow()) return ChangeVisibility(false);
    // A new source is needed each time, because CloseAd cancels the old one when the window goes
    // away.
    prepareAdCancellation = CancellationSource();
    ShowPreloader(true);
    ShowAndPlay();
    Listen(button->Click, &InGameVideoViewController::OnOpenStorePressed);
    Listen(playButton->Click, &InGameVideoViewController::OnOpenStorePressed);
    Listen(videoPlayer->PrepareCompleted, &InGameVideoViewController::VideoPlayer_PrepareCompleted);
    Listen(videoPlayer->ErrorReceived, &InGameVideoViewController::VideoPlayer_ErrorReceived);
    // IsCanShow has made sure that the placement is present, so Find's result can be dereferenced;
    // the entry itself may still be null.
    const auto& data = *PromoService().AbTestData().crossPromoInGameSettings.Find(placement);
    if (data) ApplyPlacementData(*data);
    else CrossPromoDebug::Log("InGamePlacementData is null for placement: " + EnumName(placement));
}

void InGameVideoViewController::ShowAndPlay() {
    if (IsAdAvailable()) Play();
    else ChangeVisibility(false);
}

// ---- appearance

/// "#" with 3, 4, 6 or 8 digits, or one of the sixteen basic HTML colour names.
static std::optional<Color> ParseColor(std::string text) {
    static const OrderedMap<std::string, uint32_t> names{
        {"white", 0xFFFFFF},  {"silver", 0xC0C0C0}, {"gray", 0x808080},    {"black", 0x000000}, {"red", 0xFF0000},  {"maroon", 0x800000},
        {"yellow", 0xFFFF00}, {"olive", 0x808000},  {"lime", 0x00FF00},    {"green", 0x008000}, {"aqua", 0x00FFFF}, {"teal", 0x008080},
        {"blue", 0x0000FF},   {"navy", 0x000080},   {"fuchsia", 0xFF00FF}, {"purple", 0x800080}};
    // Names are matched in any case, so "Red" and "red" are the same.
    if (const uint32_t* named = names.Find(ToLower(text))) return Color::Hex(*named);
    if (!text.starts_with('#')) return std::nullopt;
    if (text.size() == 4 || text.size() == 5) {
        std::string doubled;
        // Each digit of a short form is doubled: "#F80" becomes FF8800 and "#F80C" becomes
        // FF8800CC.
        for (const char digit : text.substr(1)) doubled += {digit, digit};
        text = doubled;
    }
    return Color::Parse(text);
}

static Color ConvertToColor(const std::string& text) {
    const std::optional<Color> color = ParseColor(text);
    if (!color) CrossPromoDebug::Log("Unable to convert " + text + " to MotorEngine.Color");
    // A bad colour in the settings is logged and replaced by Clear, so the rest of the layout is
    // still applied.
    return color.value_or(Clear);
}

static void SetTextData(Label& label, const CrossPromoTextData& data) {
    label.style.size = static_cast<float>(data.size);
    label.style.alignment = data.alignment;
    label.color = ConvertToColor(data.color);
    // An empty text keeps what the label already shows.
    if (!data.text.empty()) label.text = data.text;
}

void InGameVideoViewController::ApplyPlacementData(const InGamePlacementData& data) {
    view->SetSizeDelta(data.windowSize);
    view->SetLocalRotation(Quaternion(Vector3(0, 0, glm::radians(data.windowRotation))));
    if (!std::isinf(data.windowPosition.x) || !std::isinf(data.windowPosition.y)) view->SetAnchoredPosition(data.windowPosition);
    content->SetOffsets(data.windowOffsetMin, data.windowOffsetMax);
    header->SetSizeDelta({0, data.headerHeight});
    footer->SetSizeDelta({0, data.footerHeight});
    playButtonTransform->SetSizeDelta(data.buttonSize);
    headerBack->color = ConvertToColor(data.headerColor);
    footerBack->color = ConvertToColor(data.footerColor);
    buttonImage->color = ConvertToColor(data.buttonColor);
    background->color = ConvertToColor(data.backgroundColor);
    SetTextData(*title, data.header);
    SetTextData(*appNameText, data.footer);
    SetTextData(*playButtonText, data.buttonText);
}

void InGameVideoViewController::ShowPreloader(bool visible) {
    if (preloader) preloader->SetActive(visible);
}

void InGameVideoViewController::ChangeVisibility(bool visible) {
    // Nothing happens unless the state changes, so listeners aren't told twice. The posted action
    // reads isVisible when it runs, so they get the state of that moment.
    if (std::exchange(isVisible, visible) == visible) return;
    content->Owner().SetActive(visible);
    background->Owner().SetActive(visible);
    if (OnVisibilityChanged.Count() > 0)
        TaskExtensions::PostToOnMotorThread(Action(this, [this] { OnVisibilityChanged.Raise(this, isVisible); }));
}

// ---- playback

void InGameVideoViewController::PrepareAd(int preDelay, CancellationToken token) {
    // Both tests are needed: during the first delays of PrepareAdAsync the status is still
    // NoAdAvailable, and only the unfinished task shows that preparation is under way.
    if (status != ViewStatus::NoAdAvailable || (!prepareAdTask.IsEmpty() && !prepareAdTask.IsCompleted())) return;
    prepareAdTask = PrepareAdAsync(preDelay, std::move(token));
}

Task<> InGameVideoViewController::PrepareAdAsync(int preDelay, CancellationToken token) {
    if (preDelay > 0) co_await Delay(preDelay, token);
    while (!AdSource()) co_await Delay(SourceInterval, token);
    for (;;) {
        token.ThrowIfCancelled();  // the delay may have ended in the frame in which the window was hidden
        status = ViewStatus::WaitingForAdAvailable;
        InGameVideoAdSource& source = *AdSource();
        // Checking out can also yield null, in which case the loop tries again after
        // ContentInterval.
        adContent = source.IsAdAvailable() ? source.CheckoutAdContentToShowInternal(EnumName(placement)) : nullptr;
        if (adContent) break;
        co_await Delay(ContentInterval, token);  // still loading, or taken by another window
    }
    // Set before the file is opened, because VideoPlayer_PrepareCompleted ignores the player in
    // any other state.
    status = ViewStatus::PreparingVideoPlayer;
    ChangeVisibility(true);
    videoPlayer->Owner().SetActive(true);
    videoPlayer->OpenUrl(adContent->VideoFile->Path);
}

void InGameVideoViewController::VideoPlayer_PrepareCompleted(AdVideoPlayer*) {
    // Drops an answer that arrives after CloseAd has reset the status.
    if (status != ViewStatus::PreparingVideoPlayer) return;
    status = ViewStatus::Ready;
    if (isPlayInvoked) ShowAndPlay();
    if (AdReady.Count() > 0) TaskExtensions::PostToOnMotorThread(Action(this, [this] { AdReady.Raise(this); }));
}

// Runs twice if the video isn't ready: the first call sets isPlayInvoked and starts preparing, and
// the second, from VideoPlayer_PrepareCompleted, finds it ready, clears the flag and plays.
void InGameVideoViewController::Play() {
    if (IsPlaying()) return;
    isPlayInvoked = !IsReady();
    if (isPlayInvoked) return Prepare();
    // The window is reused, so the click of an earlier video must not count for this one.
    isClicked = false;
    appNameText->text = adContent->AdData->AppName;
    ChangeVisibility(true);
    ShowPreloader(false);
    status = ViewStatus::Playing;
    RaiseAdStarted();
    videoPlayer->Play();
}

// The source and the tracker are told at once, while listeners of AdStarted hear of it through the
// posted action.
void InGameVideoViewController::RaiseAdStarted() {
    AdSource()->RaiseAdStartedEvent();
    PromoService().Tracker().TrackImpression(*adContent->AdData, EnumName(placement), Version());
    PromoService().Tracker().TrackAdShow("XPROMO_WINDOW_SHOW", "video_shown", *adContent->AdData);
    TaskExtensions::PostToOnMotorThread(Action(this, [this] { AdStarted.Raise(this); }));
}

void InGameVideoViewController::OnOpenStorePressed() {
    if (!adContent) return;
    isClicked = true;
    PromoService().Tracker().TrackClickAndOpenStore(*adContent->AdData, EnumName(placement), Version());
    TaskExtensions::PostToOnMotorThread(Action(this, [this] { AdClicked.Raise(this); }));
    // ChangeVisibility leaves adContent and the status alone, so the click still reaches the
    // result in CloseAd.
    if (PromoService().AbTestData().xPromoInGameCloseOnClick) ChangeVisibility(false);
}

void InGameVideoViewController::VideoPlayer_ErrorReceived(AdVideoPlayer*, const std::string&) {
    if (!adContent) return;
    status = ViewStatus::Failed;
    // Tracked before CloseAd, which gives up adContent. Failed is a passing state, since CloseAd
    // sets NoAdAvailable.
    PromoService().Tracker().TrackAdShow("XPROMO_WINDOW_SHOW", "Failed", *adContent->AdData);
    CloseAd(false);
}

// With isDestroying the pending preparation is cancelled and nothing new is started; otherwise the
// next video is prepared after FailureDelay.
void InGameVideoViewController::CloseAd(bool isDestroying) {
    isPlayInvoked = false;
    status = ViewStatus::NoAdAvailable;
    if (isDestroying) {
        prepareAdCancellation.Cancel();
        prepareAdTask = {};  // it ends later, but the window may be shown again in the same frame
    }
    // Taking the content out of the field ensures that a second call doesn't report the same
    // impression again.
    if (const auto shown = std::exchange(adContent, nullptr)) {
        // Read before the player is stopped. A progress of 0.83 counts as watched, one of 0.75
        // doesn't, unless the player itself says so.
        const bool isWatched = videoPlayer->IsWatched() || videoPlayer->Progress() > MinWatchedFraction;
        videoPlayer->Stop();
        ChangeVisibility(false);
        const AdImpressionResult result{AdImpressionStatus::Ok, shown->Placement, isWatched, isClicked};
        shown->SetImpressionResult(result);
        const Action raiseClosed(this, [this, result] { AdClosed.Raise(this, result); });
        if (Owner().IsDestroying()) raiseClosed();  // later, it wouldn't be called any more
        else TaskExtensions::PostToOnMotorThread(raiseClosed);
    }
    if (!isDestroying) PrepareAd(FailureDelay, prepareAdCancellation.Token());
}

}  // namespace CrossPromo
