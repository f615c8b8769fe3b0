#pragma once
#include <filesystem>
#include <nlohmann/json.hpp>

#include "framework/abstraction/AbTest.h"

namespace AbTest {

using namespace Modules::General;
using Engine::Json;

/// This player's configuration: the remote configuration for all players, overridden by the data of the player's
/// test group. Stored between runs.
struct AbTestManifest {
    static constexpr const char *FormatVersion = "2.0", *MainTestDataKey = "main", *DefaultGroupName = "hardcoded";

    std::string ETag;  // of the downloaded configuration
    std::optional<std::string> RemoteConfigVersion;
    Json RemoteConfigData;  // null if there is none
    std::string AbTestGroupName = DefaultGroupName;
    Json AbTestData;
    std::optional<bool> IsEventSamplingEnabled;  // nullopt until decided
    std::vector<std::string> EventSamplingData;
    bool IsEventSamplingMigrated = false;

    /// The configuration's version under the name used in analytics.
    std::string RemoteConfigAlias() const;
    bool IsInTest() const { return AbTestGroupName != DefaultGroupName; }

    /// For players without a configuration or test group.
    static AbTestManifest CreateDefault() { return {}; }

    Json ToJson() const;
    /// Throws for invalid values.
    static AbTestManifest FromJson(const Json& json);

    /// Applies the configuration to every object, then the group's data.
    void PopulateTestsData(const IAbTestService::TestsTable& testsData) const;

    /// Stores which events are sampled, and returns them.
    const std::vector<std::string>& PopulateSamplingData(const SamplingAbTestData& samplingData) {
        return EventSamplingData = samplingData.SamplingDropEvents;
    }

    struct Sampling {
        bool isEnabled = false;    // true if this player doesn't send the listed events
        bool isJoinedNow = false;  // true if that was decided in this call
    };
    /// Decides at random whether this player takes part, once per player. If the configuration allows it, players who
    /// don't take part are drawn a second time.
    Sampling TryJoinEventsSampling(const SamplingAbTestData& samplingData);
};

/// The stored form, in "ab_test_data.json".
class AbTestServiceData final : public IAbTestServiceData {
public:
    /// Empty if the file is missing or unreadable.
    static std::shared_ptr<AbTestServiceData> Load();
    void Save() const;
    static std::filesystem::path File();

    const std::string& ManifestVersion() const override { return manifestVersion; }
    void SetManifestVersion(const std::string& value) override { manifestVersion = value; }
    const Json& ManifestData() const override { return manifestData; }
    void SetManifestData(const Json& value) override { manifestData = value; }
    bool IsModified() const override { return isModified; }
    void SetModified() override { isModified = true; }
    IAbTestManifestInfo GetManifestInfo() override;

    void Store(const AbTestManifest& manifest);

private:
    std::string manifestVersion;
    Json manifestData;
    bool isModified = false;
};

}  // namespace AbTest
