#pragma once
#include "platform/abtest/AbTestManifest.h"

namespace AbTest::ApiClient::V2 {

using namespace AbTest;

/// The configuration for all players.
class RemoteConfigModel final : public IRemoteConfigModel {
public:
    const std::string& Version() const override { return version; }
    void SetVersion(const std::string& value) override { version = value; }
    const Json& Data() const override { return data; }
    void SetData(const Json& value) override { data = value; }

private:
    std::string version;
    Json data;
};

/// The current A/B test: groups with their data, and the percentage of players who take part.
class AbTestDataModel final : public IAbTestDataModel {
public:
    int Percent() const override { return percent; }
    void SetPercent(int value) override { percent = value; }
    const Json& Data() const override { return data; }
    void SetData(const Json& value) override { data = value; }
    /// Picks a random group, all equally likely; an empty name if the player doesn't take part.
    std::pair<std::string, Json> GetRandomTestData() override;

private:
    int percent = 0;
    Json data;
};

/// The document on the server, the same for all players:
///
///     { "config": { "Version": "7", "Data": { "levelRewardTickets": 50 } },
///       "ab_test": { "percent": 50, "data": { "a": { ... }, "b": { ... } } } }
class AbTestManifestModel final : public IAbTestManifestModel {
public:
    /// Throws for any other document.
    static std::shared_ptr<AbTestManifestModel> Parse(const std::string& text);
    std::string ToText() const;

    std::shared_ptr<IAbTestDataModel> AbTest() const override { return abTest; }
    void SetAbTest(std::shared_ptr<IAbTestDataModel> value) override { abTest = std::dynamic_pointer_cast<AbTestDataModel>(value); }
    std::shared_ptr<IRemoteConfigModel> RemoteConfig() const override { return remoteConfig; }
    void SetRemoteConfig(std::shared_ptr<IRemoteConfigModel> value) override {
        remoteConfig = std::dynamic_pointer_cast<RemoteConfigModel>(value);
    }

    /// For a new player: also draws the test group.
    AbTestManifest ToManifest() const;

private:
    std::shared_ptr<RemoteConfigModel> remoteConfig;
    std::shared_ptr<AbTestDataModel> abTest;
};

}  // namespace AbTest::ApiClient::V2
