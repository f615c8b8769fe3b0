#pragma once
#include "framework/abstraction/Analytics.h"
#include "platform/abtest/AbTestManifestModel.h"
#include "platform/http/HttpClient.h"

namespace AbTest::ApiClient::V2 {

/// Downloads the server's manifest and merges it with the player's.
class IApiClient {
public:
    virtual ~IApiClient() = default;
    /// Always returns a manifest, even if it is the built-in one. Marks the data as modified if it has to be saved.
    virtual Engine::Task<AbTestManifest> RequestAbTestManifestAsync(std::shared_ptr<AbTestServiceData> serviceData,
                                                                    Engine::CancellationToken cancellationToken) = 0;
    virtual void SendEventSamplingJoinedEvent() = 0;
    /// True if the player has just received the first downloaded manifest.
    virtual bool IsInitalState() const = 0;
    virtual std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const = 0;
};

/// Base class of the clients, which differ in where the manifest comes from.
class ApiClient : public Engine::Object, public IApiClient {
public:
    explicit ApiClient(IEventLogger* eventLogger) : eventLogger(eventLogger) {}

    Engine::Task<AbTestManifest> RequestAbTestManifestAsync(std::shared_ptr<AbTestServiceData> serviceData,
                                                            Engine::CancellationToken cancellationToken) override;
    void SendEventSamplingJoinedEvent() override { Send("analytics_join"); }
    bool IsInitalState() const override { return isInitalState; }
    std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const override { return remoteManifestModel; }

protected:
    struct Download {
        int responseCode = -1;
        std::string text;
        std::optional<std::string> eTag;
    };
    virtual Engine::Task<Download> DownloadManifestAsync(std::string eTag, Engine::CancellationToken cancellationToken) = 0;

private:
    static std::filesystem::path RemoteManifestPath();
    void Send(const std::string& eventName, const EventParameters& parameters = {});
    void SendJoined(const AbTestManifest& manifest, bool isDownloaded);
    std::optional<AbTestManifest> ReadLocalManifest(const AbTestServiceData& serviceData);
    AbTestManifest ReadRemoteManifest(const std::string& text);
    void LoadRemoteManifest();
    bool MergeManifests(std::optional<AbTestManifest>& localManifest, const AbTestManifest& remoteManifest, const std::string& eTag);

    IEventLogger* const eventLogger;  // may be null
    std::shared_ptr<AbTestManifestModel> remoteManifestModel;
    bool isInitalState = false;
};

class WebApiClient final : public ApiClient {
public:
    WebApiClient(IEventLogger* eventLogger, const std::string& endpoint, std::string projectName);

protected:
    Engine::Task<Download> DownloadManifestAsync(std::string eTag, Engine::CancellationToken cancellationToken) override;

private:
    Http::MotorHttpClient httpClient;
    const std::string projectName;
};

/// Reads the manifest from a text file in the content.
class TestApiClient final : public ApiClient {
public:
    explicit TestApiClient(IEventLogger* eventLogger, std::string assetPath = "ab_manifest_test")
        : ApiClient(eventLogger), assetPath(std::move(assetPath)) {}

protected:
    Engine::Task<Download> DownloadManifestAsync(std::string eTag, Engine::CancellationToken cancellationToken) override;

private:
    const std::string assetPath;
};

}  // namespace AbTest::ApiClient::V2
