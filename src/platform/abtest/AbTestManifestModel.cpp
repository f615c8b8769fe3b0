/*
 * Reads the server's document and derives one player's manifest from it. Parse builds the model,
 * leaving a part null if it is missing or not an object. ToManifest copies the configuration and
 * draws a test group, so two calls on the same model can give different results. ToText writes the
 * model back in the form that Parse reads.
 */
#include "platform/abtest/AbTestManifestModel.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace AbTest::ApiClient::V2 {

using namespace Engine;

std::pair<std::string, Json> AbTestDataModel::GetRandomTestData() {
    // The first draw decides about taking part, the second one picks the group. At 50 percent, 0
    // to 49 take part.
    if (!data.is_object() || data.empty() || Random::Range(0, 100) >= percent) return {};
    const auto group = std::next(data.begin(), Random::Range(0, static_cast<int>(data.size())));
    // A group whose value isn't an object still counts: the player gets its name, but null as
    // data.
    return {group.key(), group->is_object() ? *group : Json()};
}

/// Finds a member by exact name, or else ignoring case; null if it is missing.
static Json Member(const Json& json, std::string_view name) {
    if (!json.is_object()) return {};
    if (const auto exact = json.find(name); exact != json.end()) return *exact;
    for (const auto& [key, value] : json.items())
        if (EqualsIgnoringCase(key, name)) return value;
    return {};
}

// Accepts versions and percentages written as numbers, too: 7 becomes "7".
static std::string TextOf(const Json& json) { return json.is_string() ? json.get<std::string>() : json.is_null() ? "" : json.dump(); }

std::shared_ptr<AbTestManifestModel> AbTestManifestModel::Parse(const std::string& text) {
    const Json json = ParseJson(text);
    if (!json.is_object()) throw FormatError("A manifest must be an object");
    auto model = std::make_shared<AbTestManifestModel>();
    if (const Json config = Member(json, "config"); config.is_object()) {
        model->remoteConfig = std::make_shared<RemoteConfigModel>();
        model->remoteConfig->SetVersion(TextOf(Member(config, "Version")));
        model->remoteConfig->SetData(Member(config, "Data"));
    }
    if (const Json test = Member(json, "ab_test"); test.is_object()) {
        model->abTest = std::make_shared<AbTestDataModel>();
        const double percent = ParseDouble(TextOf(Member(test, "percent"))).value_or(0);  // may be written as 50.0
        // Limited before the conversion, which drops fractions: 50.9 becomes 50, 250 becomes 100,
        // and -5 becomes 0.
        model->abTest->SetPercent(percent > 0 ? static_cast<int>(std::min(percent, 100.0)) : 0);
        model->abTest->SetData(Member(test, "data"));
    }
    return model;
}

std::string AbTestManifestModel::ToText() const {
    Json json{{"config", nullptr}, {"ab_test", nullptr}};
    if (remoteConfig) json["config"] = {{"Version", remoteConfig->Version()}, {"Data", remoteConfig->Data()}};
    if (abTest) json["ab_test"] = {{"percent", abTest->Percent()}, {"data", abTest->Data()}};
    return FormatJson(json);
}

AbTestManifest AbTestManifestModel::ToManifest() const {
    AbTestManifest manifest;
    if (abTest) {
        auto [name, data] = abTest->GetRandomTestData();
        // Without a name the manifest keeps its default group name, so IsInTest stays false.
        if (!name.empty()) manifest.AbTestGroupName = name;
        manifest.AbTestData = std::move(data);
    }
    if (remoteConfig) {
        if (!remoteConfig->Version().empty()) manifest.RemoteConfigVersion = remoteConfig->Version();
        manifest.RemoteConfigData = remoteConfig->Data();
    }
    return manifest;
}

}  // namespace AbTest::ApiClient::V2
