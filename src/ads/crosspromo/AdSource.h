#pragma once
#include "ads/crosspromo/AdContent.h"

namespace CrossPromo {

class InterstitialViewController;

/// Keeps one promotion of its type ready, and loads the next one while that is shown.
class IAdSource {
public:
    virtual ~IAdSource() = default;
    virtual const char* Identifier() const = 0;
    virtual CrossPromo::AdType AdType() const = 0;
    virtual bool IsShowing() const = 0;
    virtual bool IsAdAvailable() const = 0;
    /// Throws if there are no promotions of its type.
    virtual void Configure(const AdSourcesConfiguration& configuration) = 0;
    /// Replaces the promotions, but continues at the same position. Throws like Configure, and if not configured yet.
    virtual void Refresh(const AdSourcesConfiguration& configuration) = 0;
    virtual Engine::Task<> RunLoadingCycleAsync(ContentProvider& contentProvider, Engine::CancellationToken token) = 0;
    virtual void ShowAd(const std::string& placement, const ImpressionCallback& callback) = 0;
};

template <class TContent, class TData>
class CommonAdSource : public Engine::Object, public IAdSource {
public:
    using ContentPtr = std::shared_ptr<TContent>;

    bool IsShowing() const override { return currentAdContent != nullptr; }
    bool IsAdAvailable() const override { return nextAdContent != nullptr; }
    void Configure(const AdSourcesConfiguration& configuration) override { impressionQueue = QueueOf(configuration); }
    void Refresh(const AdSourcesConfiguration& configuration) override;
    Engine::Task<> RunLoadingCycleAsync(ContentProvider& contentProvider, Engine::CancellationToken token) override;
    void ShowAd(const std::string& placement, const ImpressionCallback& callback) override;

    void RaiseAdAvailableEvent();
    void RaiseAdStartedEvent();
    void RaiseAdClosedEvent(const AdImpressionResult& result);

protected:
    using Queue = AdImpressionWaterfall<TData>;

    /// Returns the promotion to show. If there is none, returns null and passes the reason to the callback.
    ContentPtr CheckoutAdContentToShow(const std::string& placement, const ImpressionCallback& callback);

    virtual const std::optional<Queue>& FindQueue(const AdSourcesConfiguration& configuration) const = 0;
    /// Returns null if the server has none of the promotion's files.
    virtual Engine::Task<ContentPtr> LoadAdContentAsync(std::shared_ptr<const TData> adData, ContentProvider* contentProvider,
                                                        Engine::CancellationToken token) = 0;
    virtual void ShowAdContent(const ContentPtr& content) = 0;

private:
    const Queue& QueueOf(const AdSourcesConfiguration& configuration) const;
    Engine::Task<ContentPtr> LoadWithRetry(std::shared_ptr<const TData> adData, ContentProvider* contentProvider,
                                           Engine::CancellationToken token);
    void OnAdClosed(const AdImpressionResult& result);
    void Log(const std::string& text) const;

    ContentPtr currentAdContent, nextAdContent;
    std::optional<Queue> impressionQueue;
};
extern template class CommonAdSource<InterstitialAdContent, InterstitialAdData>;
extern template class CommonAdSource<InGameVideoAdContent, InGameVideoAdData>;

/// Promotions that fill the whole window.
class InterstitialAdSource final : public CommonAdSource<InterstitialAdContent, InterstitialAdData> {
public:
    /// By default, the view is "InterstitialPromo/InterstitialView".
    explicit InterstitialAdSource(Engine::Ref<InterstitialViewController> viewTemplate = {}) : viewTemplate(viewTemplate) {}

    const char* Identifier() const override { return "Interstitial"; }
    CrossPromo::AdType AdType() const override { return CrossPromo::AdType::Interstitial; }

private:
    const std::optional<Queue>& FindQueue(const AdSourcesConfiguration& configuration) const override { return configuration.Interstitial; }
    Engine::Task<ContentPtr> LoadAdContentAsync(std::shared_ptr<const InterstitialAdData> adData, ContentProvider* contentProvider,
                                                Engine::CancellationToken token) override;
    Engine::Task<ContentFilePtr> LoadFileAsync(ContentProvider* contentProvider, std::string url, std::string extension,
                                               Engine::CancellationToken token);
    void ShowAdContent(const ContentPtr& content) override;

    Engine::Ref<InterstitialViewController> viewTemplate;
};

/// Promotions for the small video windows in the game's screens.
class InGameVideoAdSource final : public CommonAdSource<InGameVideoAdContent, InGameVideoAdData> {
public:
    const char* Identifier() const override { return "InGameVideo"; }
    CrossPromo::AdType AdType() const override { return CrossPromo::AdType::InGameVideo; }
    ContentPtr CheckoutAdContentToShowInternal(const std::string& placement) { return CheckoutAdContentToShow(placement, {}); }

private:
    const std::optional<Queue>& FindQueue(const AdSourcesConfiguration& configuration) const override { return configuration.InGameVideo; }
    Engine::Task<ContentPtr> LoadAdContentAsync(std::shared_ptr<const InGameVideoAdData> adData, ContentProvider* contentProvider,
                                                Engine::CancellationToken token) override;
    void ShowAdContent(const ContentPtr& content) override;
};

}  // namespace CrossPromo
