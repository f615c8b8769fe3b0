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
    /// Seconds that the start waits for the server; 0 is without a limit.
    virtual int ManifestRequestingTimeout() const = 0;
    virtual const IAbTestService::TestsTable& TestsData() const = 0;
    virtual std::shared_ptr<ApiClient::V2::IApiClient> CreateApiClient() = 0;
};

class AbTestServiceSettings final : public Engine::Object, public IAbTestServiceSettings {
public:
    AbTestServiceSettings();
    /// The manifest comes from a text of the content.
    explicit AbTestServiceSettings(std::string testManifestAssetPath) : AbTestServiceSettings() {
        this->testManifestAssetPath = std::move(testManifestAssetPath);
    }

    std::string ProjectName;
    std::string Endpoint;  // empty when there is no server
    int RequestingTimeout = 3;
    IEventLogger* EventLogger = nullptr;  // the analytics manager when there is none
    /// One object for each class; the newest counts.
    void SetTestData(const IAbTestService::TestsTable& data);

    int ManifestRequestingTimeout() const override { return RequestingTimeout; }
    const IAbTestService::TestsTable& TestsData() const override { return testsData; }
    std::shared_ptr<ApiClient::V2::IApiClient> CreateApiClient() override;

private:
    std::string testManifestAssetPath;
    IAbTestService::TestsTable testsData;
};

}  // namespace AbTest
