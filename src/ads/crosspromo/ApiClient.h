/*
 * Declares the promotion server's client in layers: an interface for its users, a base class with
 * the connection's life cycle and download queue, and a V2 class that supplies the configuration
 * request. The base calls that request through the virtual method, so a class for another server
 * version can reuse the retries, states and downloads.
 */
#pragma once
#include "ads/crosspromo/AdSourcesConfiguration.h"
#include "platform/http/DownloadingQueue.h"

namespace CrossPromo {

// The normal round is Disconnected, Connecting, Connected, Disconnecting and back; a failed or
// cancelled attempt goes from Connecting to Disconnecting directly.
enum class ConnectionStatus { Disconnected, Connecting, Connected, Disconnecting };
REFLECT_ENUM(ConnectionStatus, Disconnected, Connecting, Connected, Disconnecting)

namespace ApiClient {

using ConfigurationPtr = std::shared_ptr<const AdSourcesConfiguration>;

/// Client for the promotion server.
class IApiClient {
public:
    virtual ~IApiClient() = default;

    // Raised after Connected. MainCycle holds the configuration during the call, so a handler that
    // needs it later should copy what it uses.
    Engine::Event<const AdSourcesConfiguration&> AdSourcesConfigurationReceived;
    Engine::Event<IApiClient*> Connected, Connecting, Disconnected, Disconnecting;

    virtual ConnectionStatus Status() const = 0;
    bool IsReady() const { return Status() == ConnectionStatus::Connected; }
    /// Requests promotions, repeatedly until the server responds.
    virtual void Connect() = 0;
    // The status may still be Disconnecting on return: Disconnected follows once the main cycle
    // has ended.
    virtual void Disconnect() = 0;
    /// Downloads one file at a time, in order of request. Throws if not connected.
    virtual Engine::Task<Http::DownloadFileResponse> DownloadFileAsync(std::string url, std::string path, std::optional<std::string> eTag,
                                                                       Engine::CancellationToken cancellationToken) = 0;
    /// Requests the promotions once. Returns null if the server reports an error.
    virtual Engine::Task<ConfigurationPtr> GetAdSourcesConfigurationAsync(Engine::CancellationToken cancellationToken) = 0;
};

class BaseApiClient : public Engine::Object, public IApiClient {
public:
    static constexpr int FirstDelay = 1000, MaxDelay = 60000;  // milliseconds

    BaseApiClient(const std::string& endpoint, const std::string& appId, const std::string& secretKey);

    ConnectionStatus Status() const override { return status; }
    void Connect() override;
    void Disconnect() override;
    Engine::Task<Http::DownloadFileResponse> DownloadFileAsync(std::string url, std::string path, std::optional<std::string> eTag,
                                                               Engine::CancellationToken cancellationToken) override;

protected:
    // Must stay declared before downloadingQueue, which is constructed from it: members are
    // initialised in order of declaration.
    const std::shared_ptr<Http::IHttpClient> httpClient;

private:
    void SetStatus(ConnectionStatus value, const Engine::Event<IApiClient*>& event);
    void StartDisconnecting();
    Engine::Task<> MainCycle(Engine::CancellationToken token);
    Engine::Task<> WatchMainCycle();
    Engine::Task<ConfigurationPtr> RequestAdSourcesConfigurationAsync(Engine::CancellationToken token);
    Engine::Task<ConfigurationPtr> TryRequest(Engine::CancellationToken token);

    ConnectionStatus status = ConnectionStatus::Disconnected;
    Http::DownloadingQueue downloadingQueue;
    // Replaced by each new connection; it cancels the main cycle and the downloads.
    Engine::CancellationSource mainCycleCancellation;
    // Empty until the first connection, which Disconnect treats like a cycle that has ended.
    Engine::Task<> mainCycle;
};

namespace V2 {

class ApiClient final : public BaseApiClient {
public:
    static constexpr const char* AdSourcesConfigurationUrl = "/promotions/v2/grouped";

    using BaseApiClient::BaseApiClient;
    Engine::Task<ConfigurationPtr> GetAdSourcesConfigurationAsync(Engine::CancellationToken cancellationToken) override;
};

}  // namespace V2
}  // namespace ApiClient
}  // namespace CrossPromo
