/*
 * Converts a player's manifest to and from JSON, applies its values to the data objects and draws
 * whether the player takes part in event sampling. AbTestServiceData keeps the manifest as JSON
 * between runs: Load reads the file, Store replaces the JSON and marks it as modified, and Save
 * writes it. Values should be applied before sampling is drawn, because the percentage comes from
 * one of the filled objects.
 */
#include "platform/abtest/AbTestManifest.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/store/Files.h"
#include "framework/serialization/JsonConverter.h"

namespace AbTest {

using namespace Engine;

std::string AbTestManifest::RemoteConfigAlias() const {
    // Version "7" gives "7_default"; without configuration data the result is "hardcoded".
    return RemoteConfigData.is_null() ? DefaultGroupName : RemoteConfigVersion.value_or("") + "_default";
}

// An undecided value is written as null, which Read skips, so it is undecided again after loading.
static Json OrNull(const auto& optional) { return optional ? Json(*optional) : Json(); }

Json AbTestManifest::ToJson() const {
    return {{"ETag", ETag.empty() ? Json() : Json(ETag)},
            {"RemoteConfigVersion", OrNull(RemoteConfigVersion)},
            {"RemoteConfigData", RemoteConfigData},
            {"AbTestGroupName", AbTestGroupName},
            {"AbTestData", AbTestData},
            {"IsEventSamplingEnabled", OrNull(IsEventSamplingEnabled)},
            {"EventSamplingData", EventSamplingData},
            {"IsEventSamplingMigrated", IsEventSamplingMigrated}};
}

/// Leaves the value unchanged if the member is missing or null.
template <class T>
static void Read(const Json& json, std::string_view name, T& value) {
    // Of several members that differ only in case, the last one visited wins.
    for (const auto& [key, member] : json.items())
        if (EqualsIgnoringCase(key, name) && !member.is_null()) value = member.template get<T>();
}
template <class T>
static void Read(const Json& json, std::string_view name, std::optional<T>& value) {
    for (const auto& [key, member] : json.items())
        if (EqualsIgnoringCase(key, name) && !member.is_null()) value = member.template get<T>();
}

AbTestManifest AbTestManifest::FromJson(const Json& json) {
    // Members that are missing keep their defaults, such as the group name "hardcoded". A null
    // document has no members and gives a default manifest.
    AbTestManifest manifest;
    Read(json, "ETag", manifest.ETag);
    Read(json, "RemoteConfigVersion", manifest.RemoteConfigVersion);
    Read(json, "RemoteConfigData", manifest.RemoteConfigData);
    Read(json, "AbTestGroupName", manifest.AbTestGroupName);
    Read(json, "AbTestData", manifest.AbTestData);
    Read(json, "IsEventSamplingEnabled", manifest.IsEventSamplingEnabled);
    Read(json, "EventSamplingData", manifest.EventSamplingData);
    Read(json, "IsEventSamplingMigrated", manifest.IsEventSamplingMigrated);
    return manifest;
}

void AbTestManifest::PopulateTestsData(const IAbTestService::TestsTable& testsData) const {
    for (const std::shared_ptr<Object>& data : testsData) {
        const TypeInfo& type = TypeOfObject(*data);
        // The order matters: the group's data is read last and so wins. Each source is guarded
        // separately, so that a failure in one doesn't prevent the other from being read.
        for (const Json* values : {&RemoteConfigData, &AbTestData})
            if (values->is_object())
                Guarded("remote configuration", nullptr, [&] {
                    ReadJsonLeniently(*values, ValueRef{&type, type.fromObject(data.get())},
                                      Modules::Vessik::Serialization::ColorAndVectorConverters());
                });
    }
}

AbTestManifest::Sampling AbTestManifest::TryJoinEventsSampling(const SamplingAbTestData& samplingData) {
    if (IsEventSamplingEnabled) {
        // A stored decision normally stands. Only a stored "false" can be drawn again, if the
        // configuration allows it and that hasn't happened yet.
        const bool mayDrawAgain = !*IsEventSamplingEnabled && !IsEventSamplingMigrated && samplingData.IsSamplingMigrationAllowed;
        if (!mayDrawAgain) return {*IsEventSamplingEnabled, false};
        // Set before the draw, so the second chance is used up whatever the result.
        IsEventSamplingMigrated = true;
    }
    // At 30 percent, numbers below 30 take part; at 0 no number is drawn.
    IsEventSamplingEnabled = samplingData.SamplingDropPercent != 0 && Random::Range(0, 100) < samplingData.SamplingDropPercent;
    return {*IsEventSamplingEnabled, true};
}

std::filesystem::path AbTestServiceData::File() { return Program::DataFolder() / "ab_test_data.json"; }

std::shared_ptr<AbTestServiceData> AbTestServiceData::Load() {
    auto data = std::make_shared<AbTestServiceData>();
    const std::optional<std::string> text = Files::ReadText(File());
    if (!text) return data;
    // A failure keeps what was read before it: if the version is invalid, the manifest's data
    // isn't read and stays null.
    Guarded("ab_test_data.json", nullptr, [&] {
        const Json json = ParseJson(*text);
        if (!json.is_object()) throw FormatError("The file must contain an object");
        Read(json, "ManifestVersion", data->manifestVersion);
        Read(json, "ManifestData", data->manifestData);
    });
    return data;
}

void AbTestServiceData::Save() const {
    // An empty version is written as null and is empty again after loading.
    const Json json{{"ManifestVersion", manifestVersion.empty() ? Json() : Json(manifestVersion)}, {"ManifestData", manifestData}};
    Files::WriteText(File(), FormatJson(json));
}

IAbTestManifestInfo AbTestServiceData::GetManifestInfo() {
    const AbTestManifest manifest = AbTestManifest::FromJson(manifestData);
    return {manifest.AbTestGroupName, manifest.ETag};
}

void AbTestServiceData::Store(const AbTestManifest& manifest) {
    manifestVersion = AbTestManifest::FormatVersion;
    manifestData = manifest.ToJson();
    isModified = true;
}

}  // namespace AbTest
