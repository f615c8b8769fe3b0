/*
 * Declares a tracker that implements the framework's cross-promotion interface and keeps the
 * attribution library out of the header. Its one piece of state is the conversion event, which
 * stays silent until Initialize has been called.
 */
#pragma once
#include "framework/abstraction/Advertising.h"

namespace CrossPromo {

/// Reports impressions and clicks of promotions to the attribution service.
class AppsFlyerCrossPromoTracker final : public Engine::Object, public Modules::General::ICrossPromoTracker {
public:
    /// The parameter with the phone's advertising id.
    static constexpr const char* AdIdentifierKey = "advertising_id";

    std::string CampaignName() override;
    // Subscribing to OnConversionDataReceived right after this call is early enough, as the notice
    // comes in a later frame.
    void Initialize() override;
    void TrackImpression(const Modules::General::ICrossPromoAdData& data, const std::string& placement,
                         const std::string& version) override;
    void TrackClickAndOpenStore(const Modules::General::ICrossPromoAdData& data, const std::string& placement,
                                const std::string& version) override;
    // isWatched may be empty and is then not sent.
    void TrackAdShow(const std::string& eventName, const std::string& status, const Modules::General::ICrossPromoAdData& data,
                     const std::string& isWatched) override;
    Engine::Event<>& OnConversionDataReceived() override { return onConversionDataReceived; }

private:
    void KxAppsFlyerManager_OnConversionDataReceived();
    Engine::Event<> onConversionDataReceived;
};

}  // namespace CrossPromo
