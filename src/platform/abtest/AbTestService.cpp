/*
 * Starts remote configuration and gives tools access to its stored state. Register leads through
 * Initialize and InitializeAndReport to InitializeAsync, which obtains a manifest, fills the data
 * objects, decides on event sampling and saves what has changed. The callback and the event follow
 * even if that fails. The remaining functions replace or delete the stored state, format project
 * names and dump values.
 */
#include "platform/abtest/AbTestService.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/store/Files.h"
#include "framework/Services.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/abtest/ApiClient.h"

namespace AbTest {

using namespace Engine;
using Modules::General::CustomPrefStore;

static constexpr const char* TestUrlKey = "test_url_toggle_state";

static std::unique_ptr<AbTestService>& TheInstance() {
    // The holder is created on first use and never destroyed, so it doesn't depend on the order in
    // which statics are constructed and destroyed.
    static auto* instance = new std::unique_ptr<AbTestService>();
    return *instance;
}
// Only the contents are cleared; the holder and the event remain, so references to them stay
// valid.
static const Statics::Reset reset{[] {
    TheInstance() = nullptr;
    AbTestService::OnAbTestServiceInitialized().Clear();
}};

AbTestService& AbTestService::Instance() {
    if (!TheInstance()) TheInstance() = std::make_unique<AbTestService>();
    return *TheInstance();
}

Event<>& AbTestService::OnAbTestServiceInitialized() {
    static auto* event = new Event<>();
    return *event;
}

// ---- start-up

void AbTestService::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) {
    const auto settings = Require<IAbTestServiceSettings>(container, onError);
    // Without settings nothing is bound, and onComplete isn't called from here.
    if (!settings) return;
    CreateService<AbTestService>(container, this).BindTo<IAbTestService>().BindTo<IEventsSamplingService>().AsSingleton();
    Initialize(settings, onComplete);
}

void AbTestService::Initialize(std::shared_ptr<IAbTestServiceSettings> settings, Action callback) {
    // The task isn't awaited, so this may return before start-up has finished; the callback
    // reports the end.
    InitializeAndReport(std::move(settings), std::move(callback));
}

Task<> AbTestService::InitializeAndReport(std::shared_ptr<IAbTestServiceSettings> settings, Action callback) {
    try {
        co_await InitializeAsync(settings);
    } catch (const std::exception& error) {  // continue with the values read so far
        Log::Error("{}", error.what());
    }
    // Reached after a failure, too, so listeners must check IsReady to know whether the start
    // succeeded.
    callback.Call();
    OnAbTestServiceInitialized().Raise();
}

Task<> AbTestService::InitializeAsync(std::shared_ptr<IAbTestServiceSettings> settings) {
    // The status never returns to None, so an instance can be started only once, even if that
    // start failed.
    if (status != AbTestServiceStatus::None) throw InvalidOperationError("Service is already running or starting.");
    status = AbTestServiceStatus::Starting;
    testsData = settings->TestsData();
    const auto isSampling = [](const auto& data) { return dynamic_cast<const SamplingAbTestData*>(data.get()) != nullptr; };
    // Sampling data with built-in values is added if the settings have none, because the result of
    // GetTestData is dereferenced below.
    if (std::ranges::none_of(testsData, isSampling)) testsData.push_back(std::make_shared<SamplingAbTestData>());
    apiClient = settings->CreateApiClient();
    const std::shared_ptr<AbTestServiceData> serviceData = AbTestServiceData::Load();

    const CancellationSource limit(settings->ManifestRequestingTimeout() * 1000);
    AbTestManifest manifest = co_await apiClient->RequestAbTestManifestAsync(serviceData, limit.Token());
    remoteManifestModel = apiClient->RemoteManifestModel();
    // Has to precede the sampling steps: it fills the sampling object with the percentage and
    // events that they use.
    manifest.PopulateTestsData(testsData);

    const auto* samplingData = GetTestData<SamplingAbTestData>();
    blockedEventsList = manifest.PopulateSamplingData(*samplingData);
    const AbTestManifest::Sampling sampling = manifest.TryJoinEventsSampling(*samplingData);
    isBlockingEventsEnabled = sampling.isEnabled;
    // Sent once per draw, and only for players who keep sending the listed events.
    if (sampling.isJoinedNow && !sampling.isEnabled) apiClient->SendEventSamplingJoinedEvent();
    // Compares the whole manifest, so a new sampling decision is stored as well; otherwise it
    // would be drawn again at the next start.
    if (manifest.ToJson() != serviceData->ManifestData()) serviceData->Store(manifest);
    if (serviceData->IsModified()) serviceData->Save();
    status = AbTestServiceStatus::Ready;
}

// ---- for tools

std::string AbTestService::GetDefaultGroupName() { return AbTestManifest::DefaultGroupName; }
std::shared_ptr<IAbTestServiceData> AbTestService::LoadServiceData() { return AbTestServiceData::Load(); }

bool AbTestService::ShouldUseTestUrl() const { return CustomPrefStore::GetBool(TestUrlKey); }
void AbTestService::SetShouldUseTestUrl(bool value) { CustomPrefStore::SetBool(TestUrlKey, value, true); }

void AbTestService::SetManifest(std::shared_ptr<IAbTestManifestModel> model, const std::string& groupName, const Json& groupData,
                                const std::string& eTag) {
    // Starts from an empty manifest, so the sampling decision is stored as undecided.
    AbTestManifest manifest;
    manifest.AbTestGroupName = groupName;
    manifest.AbTestData = groupData;
    manifest.ETag = eTag;
    if (const auto config = model ? model->RemoteConfig() : nullptr) {
        manifest.RemoteConfigData = config->Data();
        manifest.RemoteConfigVersion = config->Version();
    }
    const std::shared_ptr<AbTestServiceData> serviceData = AbTestServiceData::Load();
    serviceData->Store(manifest);
    serviceData->Save();
    // Changes this instance's objects only; the instance for tools has none unless SetTestsData
    // has provided them.
    manifest.PopulateTestsData(testsData);
}

void AbTestService::ResetAbTestData() {
    std::error_code ignored;
    // With an error code, a file that can't be removed doesn't throw, and the preferences are
    // still deleted.
    std::filesystem::remove(AbTestServiceData::File(), ignored);
    CustomPrefStore::DeleteAll();
}

std::string AbTestServiceUtils::FormatProjectName(std::string name) {
    // In UTF-8, the bytes after a character's first one have the top bits 10. "Café 2" loses the
    // second byte of "é" and then becomes "Caf__2".
    std::erase_if(name, [](char c) { return (c & 0xC0) == 0x80; });  // leaves one byte of each character
    for (char& c : name) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '-';
        if (!isPlain) c = '_';
    }
    return name;
}

/// Adds all members. Arrays get the elements that they don't contain yet.
static void Merge(Json& all, const Json& added) {
    for (const auto& [key, value] : added.items()) {
        // A new key is created as null, so it takes the last branch and receives a copy. There, a
        // later value also replaces an earlier one of the same name.
        Json& member = all[key];
        if (member.is_object() && value.is_object()) {
            Merge(member, value);
        } else if (member.is_array() && value.is_array()) {
            for (const Json& each : value)
                if (std::find(member.begin(), member.end(), each) == member.end()) member.push_back(each);
        } else {
            member = value;
        }
    }
}

void AbTestServiceUtils::DumpTestsData(const std::filesystem::path& file, const IAbTestService::TestsTable& data) {
    // An object from the start, so that an empty table is written as an object rather than null.
    Json all = Json::object();
    for (const std::shared_ptr<Object>& each : data) {
        const TypeInfo& type = TypeOfObject(*each);
        Merge(all, WriteJson(ValueRef{&type, type.fromObject(each.get())}));
    }
    // Each call adds another document after the earlier ones.
    Files::AppendText(file, FormatJson(all, 2));
}

}  // namespace AbTest
