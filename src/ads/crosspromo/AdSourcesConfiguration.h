#pragma once
#include <functional>

#include "ads/crosspromo/CrossPromoTypes.h"
#include "framework/abstraction/Advertising.h"

namespace CrossPromo {

/// One promotion, in its order among the others.
struct PrioritizedAdData : Modules::General::ICrossPromoAdData {
    int Priority = 0;
};
struct InterstitialAdData final : PrioritizedAdData {
    std::string AppDescription, BannerPortraitUrl, BannerLandscapeUrl, PlayableAdPortraitUrl, PlayableAdLandscapeUrl;
};
struct InGameVideoAdData final : PrioritizedAdData {};

/// Gives one promotion after another, round and round, and passes over the games that the player has already.
template <class T>
class AdImpressionWaterfall {
public:
    using Item = std::shared_ptr<const T>;

    /// Lower priorities come first; equal ones keep their order.
    explicit AdImpressionWaterfall(std::vector<Item> items = {});
    size_t Count() const { return queue.size(); }
    /// None when there is nothing left to promote.
    Item GetNextItem();
    /// Takes other promotions in and goes on at the same place.
    void RefreshQueue(const AdImpressionWaterfall& other);

private:
    std::vector<Item> queue;
    int currentIndex = -1;
};
extern template class AdImpressionWaterfall<InterstitialAdData>;
extern template class AdImpressionWaterfall<InGameVideoAdData>;

/// What the server offers: the promotions of each kind, none when it said nothing of them.
struct AdSourcesConfiguration {
    std::optional<AdImpressionWaterfall<InterstitialAdData>> Interstitial;
    std::optional<AdImpressionWaterfall<InGameVideoAdData>> InGameVideo;

    std::vector<AdType> AffectedAdTypes() const;
    /// An answer that makes no sense counts as one without promotions.
    static AdSourcesConfiguration Parse(const std::string& body);
};

}  // namespace CrossPromo
