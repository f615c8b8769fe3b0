/*
 * Keeps one downloaded promotion in reserve per source and hands it over when an ad is to be
 * shown. The loading cycle takes promotions from the rotation, downloads their files and fills
 * nextAdContent; a checkout moves that to currentAdContent, and the emptied slot makes the cycle
 * load another. The promotion counts as showing until its impression result is set, which clears
 * currentAdContent through OnAdClosed. Configure has to come before Refresh and before the cycle,
 * which otherwise ends at once.
 */
#include "ads/crosspromo/AdSource.h"

#include "ads/crosspromo/CrossPromoService.h"
#include "ads/crosspromo/CrossPromoSettings.h"
#include "ads/crosspromo/InterstitialViewController.h"
#include "engine/base/Program.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "platform/http/TaskExtensions.h"

namespace CrossPromo {

using namespace Engine;
using Http::TaskExtensions;

// ReadyInterval separates the checks of whether a loaded promotion has been taken; FailureDelay is
// the pause after a promotion that couldn't be loaded. RetryDelays holds the wait before each
// download attempt, so its length is the number of attempts.
static constexpr int ReadyInterval = 1000, FailureDelay = 2000, RetryDelays[] = {0, 1000, 2000};  // milliseconds

template <class C, class D>
void CommonAdSource<C, D>::Log(const std::string& text) const {
    CrossPromoDebug::Log(std::string("[") + Identifier() + "] " + text);
}

// ---- loading

template <class C, class D>
const AdImpressionWaterfall<D>& CommonAdSource<C, D>::QueueOf(const AdSourcesConfiguration& configuration) const {
    const std::optional<Queue>& found = FindQueue(configuration);
    if (!found) throw NullReferenceError(std::string("There are no promotions for ") + Identifier());
    return *found;
}

template <class C, class D>
void CommonAdSource<C, D>::Refresh(const AdSourcesConfiguration& configuration) {
    // Looked up first, so that if the new configuration has no promotions of this type, the
    // exception leaves the old queue as it was.
    const Queue& fresh = QueueOf(configuration);
    if (!impressionQueue) throw NullReferenceError(std::string("Not configured yet: ") + Identifier());
    impressionQueue->RefreshQueue(fresh);
}

// Loads whenever nextAdContent is empty, until the token is cancelled or GetNextItem finds nothing
// left to promote. The coroutine keeps only the address of contentProvider, which must therefore
// outlive it.
template <class C, class D>
Task<> CommonAdSource<C, D>::RunLoadingCycleAsync(ContentProvider& contentProvider, CancellationToken token) {
    if (!impressionQueue || impressionQueue->Count() == 0) {
        Log("Shutdown loading cycle. Impression queue is empty.");
        co_return;
    }
    ContentProvider* const provider = &contentProvider;
    bool isFinished = false;
    while (!token.IsCancelled() && !isFinished) {
        if (IsAdAvailable()) {
            co_await TaskExtensions::DelayWithoutException(ReadyInterval, token);
            continue;
        }
        const std::shared_ptr<const D> adData = impressionQueue->GetNextItem();
        isFinished = !adData;
        if (isFinished) {
            Log("Impression queue is empty.");
            continue;
        }
        try {
            // An exception skips the assignment, so nextAdContent stays null and the code below
            // waits before going on to the next promotion.
            nextAdContent = co_await LoadWithRetry(adData, provider, token);
        } catch (const std::exception&) {  // already logged
        }
        if (nextAdContent) {
            Log("next ad content is available");
            RaiseAdAvailableEvent();
        } else {
            co_await TaskExtensions::DelayWithoutException(FailureDelay, token);
        }
    }
    Log("Exit from loading cycle.");
    nextAdContent = nullptr;  // the current promotion remains until its view closes it
    // The loop can end on cancellation without an exception, since its delays don't throw, so the
    // caller learns of it here.
    token.ThrowIfCancelled();
}

// With the delays 0, 1000 and 2000, the second attempt waits 1 second after the first failure and
// the third 2 seconds after the second; a third failure throws. An answer without files is
// returned as null and not retried, since only exceptions lead to another attempt.
template <class C, class D>
Task<std::shared_ptr<C>> CommonAdSource<C, D>::LoadWithRetry(std::shared_ptr<const D> adData, ContentProvider* contentProvider,
                                                             CancellationToken token) {
    for (const int delay : RetryDelays) {
        try {
            if (delay > 0) co_await Delay(delay, token);
            co_await TaskExtensions::WaitForInternetReachableAsync(token);
            const ContentPtr content = co_await LoadAdContentAsync(adData, contentProvider, token);
            if (!content) Log("The server has none of this promotion's files.");
            co_return content;
        } catch (const CancelledError&) {
            Log("Cancel to download ad content.");
            throw;
        } catch (const std::exception&) {
            Log("Failed to download ad content.");
        }
    }
    throw Error("Failed to request ad content.");
}

// ---- showing

template <class C, class D>
std::shared_ptr<C> CommonAdSource<C, D>::CheckoutAdContentToShow(const std::string& placement, const ImpressionCallback& callback) {
    if (IsShowing() || !IsAdAvailable()) {
        callback.Call({IsShowing() ? AdImpressionStatus::Busy : AdImpressionStatus::NotAvailable, placement});
        return nullptr;
    }
    currentAdContent = std::exchange(nextAdContent, nullptr);
    currentAdContent->Placement = placement;
    // Added before the caller's callback and so called first: by the time the caller hears of the
    // result, IsShowing is already false and another ad can be shown if one is loaded.
    currentAdContent->AddImpressionCallback({this, &CommonAdSource::OnAdClosed});
    if (callback) currentAdContent->AddImpressionCallback(callback);
    return currentAdContent;
}

template <class C, class D>
void CommonAdSource<C, D>::ShowAd(const std::string& placement, const ImpressionCallback& callback) {
    // This local reference keeps the promotion and its files alive even if ShowAdContent reports a
    // result immediately, which clears currentAdContent.
    const ContentPtr content = CheckoutAdContentToShow(placement, callback);
    if (!content) return;
    RaiseAdStartedEvent();
    ShowAdContent(content);
}

template <class C, class D>
void CommonAdSource<C, D>::RaiseAdAvailableEvent() {
    CrossPromoService::Instance().RaiseAdAvailableEvent(AdType());
}
template <class C, class D>
void CommonAdSource<C, D>::RaiseAdStartedEvent() {
    CrossPromoService::Instance().RaiseAdStartedEvent(AdType());
}
template <class C, class D>
void CommonAdSource<C, D>::RaiseAdClosedEvent(const AdImpressionResult& result) {
    CrossPromoService::Instance().RaiseAdClosedEvent(AdType(), result);
}

template <class C, class D>
void CommonAdSource<C, D>::OnAdClosed(const AdImpressionResult& result) {
    Log("ShowAdResult: " + result.ToString() + ".");
    // Cleared before the event, so that listeners find the source free. Nothing else ends the
    // showing state, so whoever shows a promotion must set its result, or later requests are
    // answered with Busy.
    currentAdContent = nullptr;
    RaiseAdClosedEvent(result);
}

// The template methods are defined here, and the header declares these instantiations extern.
// Another type of content needs a line in both places.
template class CommonAdSource<InterstitialAdContent, InterstitialAdData>;
template class CommonAdSource<InGameVideoAdContent, InGameVideoAdData>;

// ---- interstitials and in-game videos

Task<std::shared_ptr<InterstitialAdContent>> InterstitialAdSource::LoadAdContentAsync(std::shared_ptr<const InterstitialAdData> adData,
                                                                                      ContentProvider* contentProvider,
                                                                                      CancellationToken token) {
    // Read once, before the first wait, so the three files match in orientation even if the screen
    // turns during the download. A square screen counts as landscape.
    const bool isPortrait = Screen::Width() < Screen::Height();
    const auto content = std::make_shared<InterstitialAdContent>(adData);
    content->VideoFile =
        co_await LoadFileAsync(contentProvider, isPortrait ? adData->VideoPortraitUrl : adData->VideoLandscapeUrl, "mp4", token);
    content->PlayableAdFile =
        co_await LoadFileAsync(contentProvider, isPortrait ? adData->PlayableAdPortraitUrl : adData->PlayableAdLandscapeUrl, "html", token);
    content->ImageFile =
        co_await LoadFileAsync(contentProvider, isPortrait ? adData->BannerPortraitUrl : adData->BannerLandscapeUrl, "jpg", token);
    if (!content->VideoFile && !content->PlayableAdFile && !content->ImageFile) co_return nullptr;
    co_return content;
}

Task<ContentFilePtr> InterstitialAdSource::LoadFileAsync(ContentProvider* contentProvider, std::string url, std::string extension,
                                                         CancellationToken token) {
    // A promotion may lack some kinds of art; null lets the others still load.
    if (url.empty()) {
        CrossPromoDebug::Log(CrossPromoDebug::Tags::AdSource,
                             fmt::format("Cross-Promo Type:[{}] Extension:[{}] Url is null.", Identifier(), extension));
        co_return nullptr;
    }
    co_return co_await contentProvider->RequestFileAsync(url, extension, Identifier(), token);
}

void InterstitialAdSource::ShowAdContent(const ContentPtr& content) {
    CrossPromoDebug::Log(CrossPromoDebug::Tags::Interstitial, "Show interstitial '" + content->AdData->PromotionName + "'");
    if (!viewTemplate) viewTemplate = Resources::Load<InterstitialViewController>("InterstitialPromo/InterstitialView");
    // Reporting through the content runs OnAdClosed, which frees the source again; just returning
    // would leave it Busy.
    if (!viewTemplate || Program::IsQuitting()) return content->SetImpressionResult({AdImpressionStatus::NotSupported, content->Placement});
    Instantiate(viewTemplate.Get())->ShowAd(content);
    CrossPromoService::Instance().ReloadWaterfall();
}

Task<std::shared_ptr<InGameVideoAdContent>> InGameVideoAdSource::LoadAdContentAsync(std::shared_ptr<const InGameVideoAdData> adData,
                                                                                    ContentProvider* contentProvider,
                                                                                    CancellationToken token) {
    const std::string url = adData->VideoPortraitUrl.empty() ? adData->VideoLandscapeUrl : adData->VideoPortraitUrl;
    const auto content = std::make_shared<InGameVideoAdContent>(adData);
    content->VideoFile = co_await contentProvider->RequestFileAsync(url, "mp4", Identifier(), token);
    if (!content->VideoFile) co_return nullptr;
    co_return content;
}

// Videos for in-game windows are handed out by CheckoutAdContentToShowInternal, which raises no
// started event; whoever takes one must set its impression result.
void InGameVideoAdSource::ShowAdContent(const ContentPtr&) {
    throw InvalidOperationError("Cannot show ad of this type by direct invokation.");
}

}  // namespace CrossPromo
