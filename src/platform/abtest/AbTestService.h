#pragma once
#include "engine/base/Task.h"
#include "framework/startup/IRegisterable.h"
#include "platform/abtest/AbTestServiceSettings.h"

namespace AbTest {

enum class AbTestServiceStatus { None, Starting, Ready };
REFLECT_ENUM(AbTestServiceStatus, None, Starting, Ready)

/// Remote configuration. During start-up it fills the registered data objects: the server's values override the
/// built-in ones, and values of the player's test group override both. If the server doesn't respond within a few
/// seconds, the last known values are used.
class AbTestService final : public Engine::Object, public IAbTestService, public IEventsSamplingService, public IRegisterable {
public:
    /// Raised after every attempt to start, successful or not.
    static Engine::Event<>& OnAbTestServiceInitialized();
    /// A separate instance for tools, with access to files and settings, but without data objects.
    static AbTestService& Instance();

    AbTestServiceStatus Status() const { return status; }
    bool IsReady() const { return status == AbTestServiceStatus::Ready; }
    void Initialize(std::shared_ptr<IAbTestServiceSettings> settings, Engine::Action callback);

    const TestsTable& TestsData() const override { return testsData; }
    void SetTestsData(const TestsTable& value) override { testsData = value; }
    bool ShouldUseTestUrl() const override;
    void SetShouldUseTestUrl(bool value) override;
    std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const override { return remoteManifestModel; }
    std::string GetDefaultGroupName() override;
    std::shared_ptr<IAbTestServiceData> LoadServiceData() override;
    void SetManifest(std::shared_ptr<IAbTestManifestModel> model, const std::string& groupName, const Engine::Json& groupData,
                     const std::string& eTag) override;
    /// Makes the next start a first start: the player's progress is deleted, too.
    void ResetAbTestData() override;

    bool IsBlockingEventsEnabled() const override { return isBlockingEventsEnabled; }
    const std::vector<std::string>& BlockedEventsList() const override { return blockedEventsList; }

    int Order() const override { return 2; }
    int ServiceId() const override { return 2; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

private:
    Engine::Task<> InitializeAndReport(std::shared_ptr<IAbTestServiceSettings> settings, Engine::Action callback);
    Engine::Task<> InitializeAsync(std::shared_ptr<IAbTestServiceSettings> settings);

    TestsTable testsData;
    std::shared_ptr<IAbTestManifestModel> remoteManifestModel;
    std::shared_ptr<ApiClient::V2::IApiClient> apiClient;
    std::vector<std::string> blockedEventsList;
    bool isBlockingEventsEnabled = false;
    AbTestServiceStatus status = AbTestServiceStatus::None;

    REFLECT(AbTestService, Engine::Object)
};

class AbTestServiceUtils {
public:
    /// Replaces everything not allowed in a URL by "_".
    static std::string FormatProjectName(std::string name);
    static bool IsValidProjectName(const std::string& name) { return FormatProjectName(name) == name; }
    /// For developers: appends all values under their remote names.
    static void DumpTestsData(const std::filesystem::path& file, const IAbTestService::TestsTable& data);
};

}  // namespace AbTest
