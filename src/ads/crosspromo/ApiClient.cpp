/*
 * Connects to the promotion server, fetches the promotion configuration and downloads files while
 * connected. Connect starts MainCycle, which retries until it has a configuration, reports
 * Connected and then hands the configuration out. WatchMainCycle waits for that cycle and turns a
 * failure or cancellation into a disconnect. The cycle's cancellation source stays in use after
 * the cycle has ended: downloads are linked to it, so Disconnect also stops those made long after
 * the configuration arrived.
 */
#include "ads/crosspromo/ApiClient.h"

#include "ads/crosspromo/CrossPromoService.h"
#include "ads/crosspromo/CrossPromoSettings.h"
#include "ads/crosspromo/CrossPromoUtils.h"
#include "engine/render/Screen.h"
#include "platform/device/HashUtilities.h"
#include "platform/http/TaskExtensions.h"

namespace CrossPromo::ApiClient {

using namespace Engine;
using Tags = CrossPromoDebug::Tags;

BaseApiClient::BaseApiClient(const std::string& endpoint, const std::string& appId, const std::string& secretKey)
    : httpClient(std::make_shared<Http::MotorHttpClient>(endpoint)), downloadingQueue(httpClient) {
    // Unless both parts are given, no authorization is set. The token is the Base64 form of the
    // two joined by a colon, as HTTP basic authentication requires.
    if (!appId.empty() && !secretKey.empty())
        httpClient->SetBasicAuthorizationToken(Modules::General::HashUtilities::ToBase64(appId + ":" + secretKey));
}

// The status changes before the event, so handlers see the new value and may call Connect or
// Disconnect themselves; callers must therefore check the status again afterwards. An exception
// from a handler is logged here and can't interrupt the transition.
void BaseApiClient::SetStatus(ConnectionStatus value, const Event<IApiClient*>& event) {
    status = value;
    try {
        event.Raise(this);
    } catch (const std::exception&) {
        CrossPromoDebug::LogCurrentException();
    }
}

void BaseApiClient::Connect() {
    if (status == ConnectionStatus::Disconnecting) throw InvalidOperationError("Cannot perform connect while disconnecting.");
    if (status != ConnectionStatus::Disconnected) return;
    SetStatus(ConnectionStatus::Connecting, Connecting);
    if (status != ConnectionStatus::Connecting) return;  // a handler has disconnected it
    // A cancelled source stays cancelled, so a new connection needs a fresh one.
    mainCycleCancellation = CancellationSource();
    mainCycle = MainCycle(mainCycleCancellation.Token());
    WatchMainCycle();
}

// A cycle that succeeds leaves the client connected. After a cancellation or an error,
// StartDisconnecting does nothing if Disconnect has already begun, and the status check keeps
// Disconnected from being raised a second time.
Task<> BaseApiClient::WatchMainCycle() {
    try {
        co_await mainCycle;
        co_return;
    } catch (const CancelledError&) {
    } catch (const std::exception&) {
        CrossPromoDebug::LogCurrentException();
    }
    StartDisconnecting();
    if (status == ConnectionStatus::Disconnecting) SetStatus(ConnectionStatus::Disconnected, Disconnected);
}

Task<> BaseApiClient::MainCycle(CancellationToken token) {
    downloadingQueue.SetExecutionCancellationToken(token);
    const ConfigurationPtr configuration = co_await RequestAdSourcesConfigurationAsync(token);
    // Connected comes before the configuration, because handlers of the latter may start
    // downloads, and DownloadFileAsync throws unless the status is Connected.
    if (status == ConnectionStatus::Connecting) SetStatus(ConnectionStatus::Connected, Connected);
    AdSourcesConfigurationReceived.Raise(*configuration);
}

// Cancellation passes through, to end the retry loop; other errors are logged and become null,
// which the loop treats as a failed attempt.
Task<ConfigurationPtr> BaseApiClient::TryRequest(CancellationToken token) {
    try {
        co_return co_await GetAdSourcesConfigurationAsync(token);
    } catch (const CancelledError&) {
        throw;
    } catch (const std::exception&) {
        CrossPromoDebug::LogCurrentException();
    }
    co_return nullptr;
}

Task<ConfigurationPtr> BaseApiClient::RequestAdSourcesConfigurationAsync(CancellationToken token) {
    // The waits are 1, 2, 4, 8, 16 and 32 seconds, then 60 each time, since 64 exceeds MaxDelay.
    for (int delay = FirstDelay;; delay = std::min(delay * 2, MaxDelay)) {
        co_await Http::TaskExtensions::WaitForInternetReachableAsync(token);
        ConfigurationPtr configuration = co_await TryRequest(token);
        if (configuration) co_return configuration;
        CrossPromoDebug::Log("Failed to get cross-promo promotion data.");
        co_await Delay(delay, token);
    }
}

void BaseApiClient::StartDisconnecting() {
    if (status != ConnectionStatus::Connecting && status != ConnectionStatus::Connected) return;
    mainCycleCancellation.Cancel();
    SetStatus(ConnectionStatus::Disconnecting, Disconnecting);
}

void BaseApiClient::Disconnect() {
    StartDisconnecting();
    // If the cycle is still running, WatchMainCycle completes this once it has ended.
    const bool hasEnded = mainCycle.IsEmpty() || mainCycle.IsCompleted();
    if (status == ConnectionStatus::Disconnecting && hasEnded) SetStatus(ConnectionStatus::Disconnected, Disconnected);
}

Task<Http::DownloadFileResponse> BaseApiClient::DownloadFileAsync(std::string url, std::string path, std::optional<std::string> eTag,
                                                                  CancellationToken cancellationToken) {
    if (!IsReady()) throw InvalidOperationError("Connection is not ready.");
    // Either the caller or a disconnect can cancel the download.
    const CancellationSource linked = CancellationSource::Linked({mainCycleCancellation.Token(), cancellationToken});
    const auto request = std::make_shared<Http::DownloadFileRequest>(url, path, eTag, linked.Token());
    downloadingQueue.Enqueue(request);
    const Task<Http::DownloadFileResponse> task = request->Task();
    co_return co_await task;
}

static constexpr const char* AdvertisingIdKey = "advertising_id";

Task<ConfigurationPtr> V2::ApiClient::GetAdSourcesConfigurationAsync(CancellationToken cancellationToken) {
    // Turns the callback into something that can be awaited. The callback holds its own copy of
    // the source, so it doesn't refer to this coroutine's variables.
    const TaskSource<std::optional<std::string>> identifier;
    CrossPromoUtils::RequestAdvertisingIdentifier([identifier](const std::optional<std::string>& id) { identifier.SetResult(id); });
    const std::optional<std::string> advertisingId = co_await identifier.GetTask();
    const std::string campaign = CrossPromoService::Instance().Tracker().CampaignName();
    CrossPromoDebug::Log(Tags::ApiClient, "Campaign Name: " + campaign);
    CrossPromoDebug::Log(Tags::ApiClient, "IDFV: ");  // only some phones have one
    CrossPromoDebug::Log(Tags::ApiClient, std::string("Id key: ") + AdvertisingIdKey);
    const auto request = httpClient->Get(AdSourcesConfigurationUrl);
    request->SetParameter("countryCode", "US")
        .SetParameter("width", Screen::Width())
        .SetParameter("height", Screen::Height())
        .SetParameter("uaCampaignName", campaign)
        .SetParameter("idfv", "")
        .SetParameter("idKey", AdvertisingIdKey)
        .SetParameter("idValue", advertisingId);
    const Http::HttpGetResponse response = co_await request->SendAsync(cancellationToken);
    CrossPromoDebug::Log(Tags::ApiClient,
                         fmt::format("GetAdSourcesConfigurationAsync: rc = {}; body = {}", response.ResponseCode, response.Body));
    // A null result makes RequestAdSourcesConfigurationAsync wait and try again.
    if (response.ResponseCode != Http::HttpResponseCode::Ok) co_return nullptr;
    co_return std::make_shared<AdSourcesConfiguration>(AdSourcesConfiguration::Parse(response.Body));
}

}  // namespace CrossPromo::ApiClient
