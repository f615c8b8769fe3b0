#pragma once
#include "ads/crosspromo/AdSourcesConfiguration.h"
#include "ads/crosspromo/ContentProvider.h"

namespace CrossPromo {

using ImpressionCallback = Engine::Delegate<void(const AdImpressionResult&)>;

/// A promotion ready to be shown: its data, and its files, which stay on disk as long as this exists.
template <class T>
class AdContent {
public:
    explicit AdContent(std::shared_ptr<const T> adData) : AdData(std::move(adData)) {}

    void AddImpressionCallback(ImpressionCallback callback) { impressionCallbacks.push_back(std::move(callback)); }
    /// Reports the outcome to all callbacks, once.
    void SetImpressionResult(const AdImpressionResult& result) {
        for (const ImpressionCallback& callback : std::exchange(impressionCallbacks, {})) callback.Call(result);
    }

    const std::shared_ptr<const T> AdData;
    std::string Placement;

private:
    std::vector<ImpressionCallback> impressionCallbacks;
};

/// At least one of the files exists.
class InterstitialAdContent final : public AdContent<InterstitialAdData> {
public:
    using AdContent::AdContent;
    ContentFilePtr VideoFile, PlayableAdFile, ImageFile;
};

class InGameVideoAdContent final : public AdContent<InGameVideoAdData> {
public:
    using AdContent::AdContent;
    ContentFilePtr VideoFile;
};

}  // namespace CrossPromo
