/*
 * Turns the server's JSON response into one rotation of promotions per ad type and picks the next
 * promotion to load. Parse fills the models, the read functions convert each promotion or drop it
 * if it lacks usable art, and the rest are sorted by priority. GetNextItem then walks round that
 * order from currentIndex, the position of the last promotion returned, and RefreshQueue swaps the
 * list under that position.
 */
#include "ads/crosspromo/AdSourcesConfiguration.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "ads/crosspromo/CrossPromoSettings.h"
#include "ads/crosspromo/CrossPromoUtils.h"
#include "engine/base/Json.h"

namespace CrossPromo {

using namespace Engine;

namespace {

// The JSON format of the response.

struct ArtItemModel {
    std::string ContentType, LandscapeContentName, LandscapeUrl, PortraitContentName, PortraitUrl, Text;
    REFLECT_RECORD(ArtItemModel, ContentType, LandscapeContentName, LandscapeUrl, PortraitContentName, PortraitUrl, Text)
};

struct PromotionModel {
    std::string AppBundleId, AppName, AppDeepLink, StoreId, AppStoreUrl;
    int Priority = 0;
    std::string CampainId, CampaignName, PromotionId, PromotionName, AfClickLookback, AfViewthroughLookback, MediaSource, CurrentAppId;
    std::vector<ArtItemModel> Arts;
    REFLECT_RECORD(PromotionModel, AppBundleId, AppName, AppDeepLink, StoreId, AppStoreUrl, Priority, CampainId, CampaignName, PromotionId,
                   PromotionName, AfClickLookback, AfViewthroughLookback, MediaSource, CurrentAppId, Arts)
};

struct AdSourcesConfigurationModel {
    std::vector<PromotionModel> xPromo_Inter, xPromo_Window;
    REFLECT_RECORD(AdSourcesConfigurationModel, xPromo_Inter, xPromo_Window)
};

// The video art supplies the content names as well as the video addresses, so all of these are
// empty for a promotion without one.
template <class T>
std::shared_ptr<T> ReadCommon(const PromotionModel& promotion, const ArtItemModel& video) {
    auto data = std::make_shared<T>();
    data->AppId = promotion.AppBundleId;
    data->AppName = promotion.AppName;
    data->StoreId = promotion.StoreId;
    data->StoreUrl = promotion.AppStoreUrl;
    data->DeepLink = promotion.AppDeepLink;
    data->VideoPortraitUrl = video.PortraitUrl;
    data->VideoLandscapeUrl = video.LandscapeUrl;
    data->Priority = promotion.Priority;
    data->CampaignName = promotion.CampaignName;
    data->CampainId = promotion.CampainId;
    data->PromotionId = promotion.PromotionId;
    data->PromotionName = promotion.PromotionName;
    data->ClickLookbackPeriod = promotion.AfClickLookback;
    data->ViewthroughLookbackPeriod = promotion.AfViewthroughLookback;
    data->MediaSource = promotion.MediaSource;
    data->PortraitContentName = video.PortraitContentName;
    data->LandscapeContentName = video.LandscapeContentName;
    data->CurrentAppId = promotion.CurrentAppId;
    return data;
}

// Takes the first art of each kind. A missing kind gives an empty model, whose empty addresses
// make the source skip that file; only a promotion with none of the three kinds is dropped.
std::shared_ptr<const InterstitialAdData> ReadInterstitial(const PromotionModel& promotion) {
    bool hasAny = false;
    const auto find = [&](const char* type) {
        const auto found =
            std::find_if(promotion.Arts.begin(), promotion.Arts.end(), [&](const auto& art) { return art.ContentType == type; });
        if (found == promotion.Arts.end()) return ArtItemModel();
        hasAny = true;
        return *found;
    };
    const ArtItemModel image = find("IMAGE"), video = find("VIDEO"), page = find("PLAYABLE");
    if (!hasAny) return nullptr;
    auto data = ReadCommon<InterstitialAdData>(promotion, video);
    data->AppDescription = video.Text;
    data->BannerPortraitUrl = image.PortraitUrl;
    data->BannerLandscapeUrl = image.LandscapeUrl;
    data->PlayableAdPortraitUrl = page.PortraitUrl;
    data->PlayableAdLandscapeUrl = page.LandscapeUrl;
    return data;
}

// Looks at the first art alone: a list of IMAGE, VIDEO gives null although it contains a video.
std::shared_ptr<const InGameVideoAdData> ReadInGameVideo(const PromotionModel& promotion) {
    if (promotion.Arts.empty() || promotion.Arts.front().ContentType != "VIDEO") return nullptr;
    return ReadCommon<InGameVideoAdData>(promotion, promotion.Arts.front());
}

template <class T>
std::optional<AdImpressionWaterfall<T>> ReadQueue(const std::vector<PromotionModel>& promotions,
                                                  std::shared_ptr<const T> (*read)(const PromotionModel&)) {
    std::vector<std::shared_ptr<const T>> items;
    for (const PromotionModel& promotion : promotions)
        if (auto data = read(promotion)) items.push_back(std::move(data));
    // Configure and Refresh recognize a type without promotions by the missing value, so an empty
    // queue wouldn't make them throw.
    if (items.empty()) return std::nullopt;
    return AdImpressionWaterfall<T>(std::move(items));
}

}  // namespace

template <class T>
AdImpressionWaterfall<T>::AdImpressionWaterfall(std::vector<Item> items) : queue(std::move(items)) {
    // Stable, so promotions of equal priority keep the server's order.
    std::stable_sort(queue.begin(), queue.end(), [](const Item& a, const Item& b) { return a->Priority < b->Priority; });
}

template <class T>
typename AdImpressionWaterfall<T>::Item AdImpressionWaterfall<T>::GetNextItem() {
    const int count = static_cast<int>(queue.size());
    for (int i = 1; i <= count; ++i) {
        // Starts after the last promotion returned and wraps: with 3 items and currentIndex 1, it
        // tries 2, 0 and 1. The last try is the same promotion again, so a single available one
        // repeats. The initial -1 leads to index 0.
        const int index = (currentIndex + i) % count;
        const Item& item = queue[static_cast<size_t>(index)];
        // Without a deep link there is no check, so such a promotion is never skipped.
        if (!item->DeepLink.empty() && CrossPromoUtils::IsApplicationInstalled(item->DeepLink)) continue;
        currentIndex = index;
        return item;
    }
    // The next call then starts at the front again.
    if (count > 0) currentIndex = -1;
    return nullptr;
}

template <class T>
void AdImpressionWaterfall<T>::RefreshQueue(const AdImpressionWaterfall& other) {
    queue = other.queue;
    // The position is kept, not the promotion. Index 4 in a new list of 3 becomes 1, so item 2 is
    // tried next. An index of -1 stays -1, or becomes 0 in a list of one, where the same item
    // follows either way.
    if (!queue.empty()) currentIndex %= static_cast<int>(queue.size());
}

template class AdImpressionWaterfall<InterstitialAdData>;
template class AdImpressionWaterfall<InGameVideoAdData>;

std::vector<AdType> AdSourcesConfiguration::AffectedAdTypes() const {
    std::vector<AdType> types;
    if (Interstitial) types.push_back(AdType::Interstitial);
    if (InGameVideo) types.push_back(AdType::InGameVideo);
    return types;
}

AdSourcesConfiguration AdSourcesConfiguration::Parse(const std::string& body) {
    try {
        AdSourcesConfigurationModel model;
        ReadJsonLeniently(ParseJson(body), model);
        return {ReadQueue(model.xPromo_Inter, &ReadInterstitial), ReadQueue(model.xPromo_Window, &ReadInGameVideo)};
    } catch (const std::exception&) {
        CrossPromoDebug::LogCurrentException();
        // One error discards both types, so Configure and Refresh then throw for either source.
        return {};
    }
}

}  // namespace CrossPromo
