/*
 * Connects the promotion server, the content cache and the ad sources. Initialize creates the API
 * client, then the content provider, then one director for each source, and connects once the
 * campaign is known. Each configuration that arrives is given to the matching sources, whose
 * directors then start loading through the shared content provider. Showing an ad is left to the
 * source of its type, and the sources report back through the Raise methods, which post the events
 * instead of raising them at once.
 */
#include "ads/crosspromo/CrossPromoService.h"

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "framework/Services.h"
#include "platform/http/TaskExtensions.h"

namespace CrossPromo {

using namespace Engine;
using Http::TaskExtensions;

// A function static is created at first use, so the order in which source files are initialised
// doesn't matter. The pointer is never deleted, so it can still be used while other statics are
// destroyed at exit.
static std::shared_ptr<CrossPromoService>& TheService() {
    static auto* service = new std::shared_ptr<CrossPromoService>();
    return *service;
}
// After a reset, the next call of Instance() looks up or creates a service again.
static const Statics::Reset reset{[] { TheService() = nullptr; }};

CrossPromoService& CrossPromoService::Instance() {
    // A registered service takes precedence; otherwise one is created here. The result is kept, so
    // a service registered later isn't picked up until the reset.
    if (!TheService()) TheService() = Modules::General::Services::GetService<CrossPromoService>();
    if (!TheService()) TheService() = std::make_shared<CrossPromoService>();
    return *TheService();
}

std::filesystem::path CrossPromoService::GetCachePath() { return Program::DataFolder() / "xpromo-cache"; }

// ---- initialisation

template <class T>
static T Required(T value, const char* name) {
    if (!value) throw NullReferenceError(fmt::format("Failed to initialize cross-promo service due {} is null.", name));
    return value;
}

void CrossPromoService::Initialize(ICrossPromoSettings& settings, std::shared_ptr<IAdvertisingNecessaryInfo> info,
                                   std::shared_ptr<ICrossPromoAbTestData> data, std::shared_ptr<ICrossPromoTracker> newTracker) {
    // A set apiClient marks the service as initialised. It is assigned after the other
    // dependencies have been checked, so if one is null and this throws, Initialize can be called
    // again.
    if (apiClient) return CrossPromoDebug::Log("Cross-promo service is already initialized.");
    cancellation = CancellationSource();
    gameData = Required(std::move(info), "to IAdvertisingNecessaryInfo");
    abTestData = Required(std::move(data), "to ICrossPromoAbTestData");
    tracker = Required(std::move(newTracker), "to CrossPromoTracker");
    tracker->Initialize();
    apiClient = Required(settings.CreateApiClient(), "ApiClient");
    contentProvider = std::make_unique<ContentProvider>(GetCachePath(), apiClient);
    if (!contentProvider->IsReady()) return CrossPromoDebug::Log("Content provider is not ready.");

    // Subscribed before connecting, so that the first configuration isn't missed. Until the
    // directors below exist, GetAdSource finds nothing and ShowAd answers NotSupported.
    apiClient->AdSourcesConfigurationReceived.Add(this, &CrossPromoService::OnAdSourcesConfigurationReceived);
    apiClient->Disconnecting.Add(this, &CrossPromoService::OnDisconnecting);
    adSourceDirectors.push_back(std::make_unique<AdSourceDirector>(std::make_shared<InterstitialAdSource>()));
    adSourceDirectors.push_back(std::make_unique<AdSourceDirector>(std::make_shared<InGameVideoAdSource>()));
    // The request includes the campaign through which the player found the game, so wait until it is known.
    if (!tracker->CampaignName().empty()) apiClient->Connect();
    else tracker->OnConversionDataReceived().Add(this, &CrossPromoService::Tracker_OnConversionDataReceived);
}

void CrossPromoService::Tracker_OnConversionDataReceived() {
    // Unsubscribed first, so that further conversion data doesn't connect again.
    tracker->OnConversionDataReceived().Remove(this, &CrossPromoService::Tracker_OnConversionDataReceived);
    apiClient->Connect();
}

// ---- connection

CrossPromo::ConnectionStatus CrossPromoService::ConnectionStatus() const {
    return apiClient ? apiClient->Status() : CrossPromo::ConnectionStatus::Disconnected;
}
void CrossPromoService::Connect() {
    if (apiClient) apiClient->Connect();
}
void CrossPromoService::Disconnect() {
    if (apiClient) apiClient->Disconnect();
}

// Only the types named in the configuration are touched: if it affects just Interstitial, the
// in-game video source keeps its settings and its loading cycle isn't started again.
void CrossPromoService::OnAdSourcesConfigurationReceived(const AdSourcesConfiguration& configuration) {
    CrossPromoDebug::Log("[CrossPromoService] Ad sources configuration data received.");
    for (const AdType type : configuration.AffectedAdTypes()) {
        for (const auto& director : adSourceDirectors) {
            if (director->AdSource->AdType() != type) continue;
            CrossPromoDebug::Log("[CrossPromoService] Received data for ad source of type: " + EnumName(type));
            director->AdSource->Configure(configuration);
            director->StartLoadingCycle(*contentProvider);
        }
    }
}

// Unlike a configuration that the server sends by itself, this one refreshes all sources, whatever
// types it affects. Standard exceptions are logged and don't reach the caller that awaits the
// task.
Task<> CrossPromoService::ReloadWaterfall() {
    if (!apiClient) co_return;
    CrossPromoDebug::Log(CrossPromoDebug::Tags::CrossPromoService, "ReloadWaterfall.");
    try {
        // OnDisconnecting cancels this token, so a request still under way doesn't outlive the
        // connection.
        const ApiClient::ConfigurationPtr configuration = co_await apiClient->GetAdSourcesConfigurationAsync(cancellation.Token());
        if (!configuration) co_return;
        for (const auto& director : adSourceDirectors) {
            director->AdSource->Refresh(*configuration);
            director->StartLoadingCycle(*contentProvider);
        }
    } catch (const std::exception&) {
        CrossPromoDebug::LogCurrentException();
    }
}

// Saves the cache's context before loading is stopped. The content provider exists here, because
// Initialize subscribes this handler only after creating it.
void CrossPromoService::OnDisconnecting(ApiClient::IApiClient*) {
    CrossPromoDebug::Log("[CrossPromoService] Disconnecting.");
    contentProvider->SaveContext(true);
    cancellation.Cancel();
    for (const auto& director : adSourceDirectors) director->ShutdownLoadingCycle();
}

// ---- promotions

IAdSource* CrossPromoService::GetAdSource(AdType adType) const {
    for (const auto& director : adSourceDirectors)
        if (director->AdSource->AdType() == adType) return director->AdSource.get();
    return nullptr;
}

bool CrossPromoService::IsAdAvailable(AdType adType) const {
    const IAdSource* source = GetAdSource(adType);
    return source && source->IsAdAvailable();
}

void CrossPromoService::ShowAd(AdType adType, const std::string& placement, const ImpressionCallback& callback) {
    // Without a source the callback is answered at once, with the placement, so the caller still
    // learns the outcome.
    if (IAdSource* source = GetAdSource(adType)) source->ShowAd(placement, callback);
    else callback.Call({AdImpressionStatus::NotSupported, placement});
}

void CrossPromoService::RaiseAdAvailableEvent(AdType adType) {
    TaskExtensions::PostToOnMotorThread(Action(this, [this, adType] { AdAvailable.Raise(adType); }));
}
void CrossPromoService::RaiseAdStartedEvent(AdType adType) {
    TaskExtensions::PostToOnMotorThread(Action(this, [this, adType] { AdStarted.Raise(adType); }));
}
void CrossPromoService::RaiseAdClosedEvent(AdType adType, const AdImpressionResult& result) {
    // The result is captured by value, because the caller's reference may no longer be valid when
    // the action runs.
    TaskExtensions::PostToOnMotorThread(Action(this, [this, adType, result] { AdClosed.Raise(adType, result); }));
}

}  // namespace CrossPromo
