#pragma once
#include <filesystem>
#include <nlohmann/json.hpp>

#include "framework/abstraction/AbTest.h"

namespace AbTest {

using namespace Modules::General;
using Engine::Json;

/// What this player has: the remote configuration that all get, and the data of the group that the player once
/// drew, which stand above it. Kept between the starts.
struct AbTestManifest {
    static constexpr const char *FormatVersion = "2.0", *DefaultGroupName = "hardcoded";

    std::string ETag;  // of the download that it comes from
    std::optional<std::string> RemoteConfigVersion;
    Json RemoteConfigData;  // null when there is none
    std::string AbTestGroupName = DefaultGroupName;
    Json AbTestData;
    std::optional<bool> IsEventSamplingEnabled;  // none until it was drawn
    std::vector<std::string> EventSamplingData;
    bool IsEventSamplingMigrated = false;

    /// The configuration's version by the name that the statistics know.
    std::string RemoteConfigAlias() const;
    bool IsInTest() const { return AbTestGroupName != DefaultGroupName; }

    Json ToJson() const;
    /// Wrong values are errors.
    static AbTestManifest FromJson(const Json& json);

    /// Writes the configuration, and then the group's data, into every object.
    void PopulateTestsData(const IAbTestService::TestsTable& testsData) const;

    struct Sampling {
        bool isEnabled = false;    // this player leaves the listed events out
        bool isJoinedNow = false;  // the decision was made in this call
    };
    /// Draws once for each player, and once more where the configuration allows those to be asked again who
    /// send everything.
    Sampling TryJoinEventsSampling(const SamplingAbTestData& samplingData);
};

/// The same as it lies on the disk, in "ab_test_data.json".
class AbTestServiceData final : public IAbTestServiceData {
public:
    /// An empty one when there is no file, or none that can be read.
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
