#pragma once
#include <functional>

#include "ads/crosspromo/CrossPromoTypes.h"
#include "framework/abstraction/Advertising.h"

namespace CrossPromo {

/// A promotion with its priority.
struct PrioritizedAdData : Modules::General::ICrossPromoAdData {
    int Priority = 0;
};
struct InterstitialAdData final : PrioritizedAdData {
    std::string AppDescription, BannerPortraitUrl, BannerLandscapeUrl, PlayableAdPortraitUrl, PlayableAdLandscapeUrl;
};
struct InGameVideoAdData final : PrioritizedAdData {};

/// Returns promotions in rotation, skipping games that are already installed.
template <class T>
class AdImpressionWaterfall {
public:
    using Item = std::shared_ptr<const T>;

    /// Sorts the promotions: those with the lowest priority value come first.
    explicit AdImpressionWaterfall(std::vector<Item> items = {});
    size_t Count() const { return queue.size(); }
    const std::vector<Item>& Queue() const { return queue; }
    /// Returns null if all promoted games are already installed.
    Item GetNextItem();
    /// Replaces the promotions, but continues at the same position.
    void RefreshQueue(const AdImpressionWaterfall& other);

private:
    std::vector<Item> queue;
    int currentIndex = -1;
};
extern template class AdImpressionWaterfall<InterstitialAdData>;
extern template class AdImpressionWaterfall<InGameVideoAdData>;

/// The server's response: the promotions of each type, or nullopt if there are none.
struct AdSourcesConfiguration {
    std::optional<AdImpressionWaterfall<InterstitialAdData>> Interstitial;
    std::optional<AdImpressionWaterfall<InGameVideoAdData>> InGameVideo;

    std::vector<AdType> AffectedAdTypes() const;
    /// An invalid response is treated as one without promotions.
    static AdSourcesConfiguration Parse(const std::string& body);
};

}  // namespace CrossPromo
