#pragma once
#include "framework/abstraction/AbTest.h"
#include "framework/abstraction/Analytics.h"

namespace AbTest {

using namespace Modules::General;
namespace ApiClient::V2 {
class IApiClient;
}

class IAbTestServiceSettings {
public:
    virtual ~IAbTestServiceSettings() = default;
    /// How many seconds start-up waits for the server. 0: no limit.
    virtual int ManifestRequestingTimeout() const = 0;
    virtual const IAbTestService::TestsTable& TestsData() const = 0;
    virtual std::shared_ptr<ApiClient::V2::IApiClient> CreateApiClient() = 0;
};

class AbTestServiceSettings final : public Engine::Object, public IAbTestServiceSettings {
public:
    AbTestServiceSettings();
    /// Reads the manifest from a text file in the content.
    explicit AbTestServiceSettings(std::string testManifestAssetPath) : AbTestServiceSettings() {
        this->testManifestAssetPath = std::move(testManifestAssetPath);
    }

    std::string ProjectName;              // requests Endpoint/android/ProjectName.json
    std::string Endpoint;                 // "/v2" on our server, see Http::Servers; empty if there is no server
    IEventLogger* EventLogger = nullptr;  // defaults to the analytics manager
    /// Adds data objects. An object replaces an earlier one of the same class. Register a SamplingAbTestData to choose
    /// which events only a sample of players sends: by default, these include the starts and ends of levels.
    void SetTestData(const IAbTestService::TestsTable& data);

    int ManifestRequestingTimeout() const override { return manifestRequestingTimeout; }
    void SetManifestRequestingTimeout(int seconds) { manifestRequestingTimeout = seconds; }
    const IAbTestService::TestsTable& TestsData() const override { return testsData; }
    std::shared_ptr<ApiClient::V2::IApiClient> CreateApiClient() override;

private:
    std::string testManifestAssetPath;
    int manifestRequestingTimeout = 3;
    IAbTestService::TestsTable testsData;
};

}  // namespace AbTest
