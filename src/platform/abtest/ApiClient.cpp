/*
 * Obtains the A/B test manifest and reconciles it with the copy saved for the player.
 * RequestAbTestManifestAsync reads the saved copy, lets the subclass download a newer one, merges
 * the two, stores the outcome and then brings the file with the last server manifest up to date.
 * The parsed server manifest stays in remoteManifestModel, which MergeManifests reads, so
 * ReadRemoteManifest has to run before it.
 */
#include "platform/abtest/ApiClient.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/resources/Resources.h"
#include "engine/resources/TextAsset.h"
#include "engine/store/Files.h"
#include "framework/log/CustomDebug.h"
#include "platform/abtest/AbTestService.h"

namespace AbTest::ApiClient::V2 {

using namespace Engine;
using Http::HttpResponseCode::NotModified;
using Http::HttpResponseCode::Ok;

std::filesystem::path ApiClient::RemoteManifestPath() { return Program::DataFolder() / "ab_test_manifest.json"; }

void ApiClient::Send(const std::string& eventName, const EventParameters& parameters) {
    if (eventLogger) eventLogger->SendEvent(eventName, parameters);
}

void ApiClient::SendJoined(const AbTestManifest& manifest, bool isDownloaded) {
    // A downloaded manifest without group data puts the player in no test, so the event carries
    // the configuration's alias in place of a group name.
    const bool hasGroupData = !manifest.AbTestData.is_null();
    Send("ab_test_join", {{"af_param_test", ""},
                          {"af_param_group", isDownloaded && !hasGroupData ? manifest.RemoteConfigAlias() : manifest.AbTestGroupName},
                          {"af_param_hc", isDownloaded ? "0" : "1"}});
}

/// An unreadable manifest is replaced by the built-in one.
std::optional<AbTestManifest> ApiClient::ReadLocalManifest(const AbTestServiceData& serviceData) {
    // Returning nothing, rather than a default manifest, lets MergeManifests adopt the download
    // whole and count it as the player's first. A parse failure below does return a default, so
    // that player is merged like a returning one and sends no join event.
    if (!serviceData.ManifestData().is_object()) return std::nullopt;
    try {
        return AbTestManifest::FromJson(serviceData.ManifestData());
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        Log::Error("Failed to parse AB Test manifest. Return default manifest.");
        return AbTestManifest::CreateDefault();
    }
}

AbTestManifest ApiClient::ReadRemoteManifest(const std::string& text) {
    // Cleared first, so that a failed parse leaves null here and not the model of an earlier
    // request.
    remoteManifestModel = nullptr;
    try {
        remoteManifestModel = AbTestManifestModel::Parse(text);
    } catch (const std::exception& error) {
        CustomDebug::LogError(std::string("[ABTest] An error has occured while parsing ABTest manifest: ") + error.what());
        // Thrown on so that the caller leaves its remoteManifest empty and falls back to the saved
        // one.
        throw;
    }
    return remoteManifestModel->ToManifest();
}

Task<AbTestManifest> ApiClient::RequestAbTestManifestAsync(std::shared_ptr<AbTestServiceData> serviceData, CancellationToken token) {
    if (serviceData->ManifestVersion() != AbTestManifest::FormatVersion) {
        serviceData->SetManifestVersion("");
        serviceData->SetManifestData({});
        serviceData->SetModified();
    }
    std::optional<AbTestManifest> localManifest = ReadLocalManifest(*serviceData);
    std::optional<AbTestManifest> remoteManifest;
    // With the saved ETag, the server can answer NotModified without a body if nothing has
    // changed.
    const std::string localETag = localManifest ? localManifest->ETag : "";
    Download download;
    // After a timeout, an error or a response code other than Ok, remoteManifest stays empty. The
    // player then keeps the saved manifest, and gets the default one only if there is none.
    try {
        download = co_await DownloadManifestAsync(localETag, token);
        if (download.responseCode == Ok) remoteManifest = ReadRemoteManifest(download.text);
    } catch (const CancelledError&) {
        Log::Warning("Failed to request AB Test manifest due to timeout. Return default manifest.");
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        Log::Error("Failed to parse AB Test manifest. Return default manifest.");
    }

    bool isChanged = remoteManifest && MergeManifests(localManifest, *remoteManifest, download.eTag.value_or(""));
    // MergeManifests fills an empty localManifest, so it is still empty here only if there was
    // neither a saved nor a downloaded manifest.
    if (!localManifest) {
        localManifest.emplace();
        SendJoined(*localManifest, false);
        isChanged = true;
    }
    if (isChanged) serviceData->Store(*localManifest);
    Guarded("ab_test_manifest.json", nullptr, [&] {
        // A new manifest overwrites the file. After NotModified there was no body to parse, so the
        // model comes from the file instead. With any other result the file is left alone.
        if (remoteManifest) Files::WriteText(RemoteManifestPath(), remoteManifestModel->ToText());
        else if (download.responseCode == NotModified) LoadRemoteManifest();
    });
    co_return *localManifest;
}

/// The server only sends a manifest that has changed, so the last one is stored.
void ApiClient::LoadRemoteManifest() {
    if (const auto text = Files::ReadText(RemoteManifestPath())) remoteManifestModel = AbTestManifestModel::Parse(*text);
}

/// Players keep their test group and its data if the test still contains the group, and the new manifest's draw has
/// picked any group with data. So if the test's percentage is below 100, some players leave it with each new manifest.
bool ApiClient::MergeManifests(std::optional<AbTestManifest>& localManifest, const AbTestManifest& remoteManifest,
                               const std::string& eTag) {
    if (!localManifest) {
        localManifest = remoteManifest;
        localManifest->ETag = eTag;
        SendJoined(*localManifest, true);
        // The assignment records the first download for IsInitalState and also tells the caller
        // that there is something to store.
        return isInitalState = true;
    }
    if (localManifest->IsInTest()) {
        // Say the player is in group A. If the new draw picked B with data and the test still
        // lists A, the player stays in A with the data already saved. If the draw gave no data, or
        // A is no longer listed, the player leaves.
        const bool staysInTest =
            !remoteManifest.AbTestData.is_null() && remoteManifestModel->AbTest()->Data().contains(localManifest->AbTestGroupName);
        if (!staysInTest) {
            // Leaving starts again from an empty manifest, which drops the group and its data. The
            // event sampling choice is carried over because it doesn't depend on the test.
            AbTestManifest withoutTest;
            withoutTest.EventSamplingData = localManifest->EventSamplingData;
            withoutTest.IsEventSamplingEnabled = localManifest->IsEventSamplingEnabled;
            localManifest = std::move(withoutTest);
            Send("ab_test_exit");
        }
    }
    const std::optional<std::string> previousVersion = localManifest->RemoteConfigVersion;
    // Only the configuration is taken over from the server here. The group drawn in remoteManifest
    // is ignored, so a player who already has a manifest doesn't enter a test through a later one.
    localManifest->RemoteConfigData = remoteManifest.RemoteConfigData;
    localManifest->RemoteConfigVersion = remoteManifest.RemoteConfigVersion;
    localManifest->ETag = eTag;
    if (localManifest->RemoteConfigVersion != previousVersion) Send("config_change", {{"version", localManifest->RemoteConfigAlias()}});
    // This is true even if the version is the same, because the new ETag has to be saved for the
    // next request.
    return true;
}

WebApiClient::WebApiClient(IEventLogger* eventLogger, const std::string& endpoint, std::string projectName)
    : ApiClient(eventLogger), httpClient(endpoint), projectName(std::move(projectName)) {}

Task<ApiClient::Download> WebApiClient::DownloadManifestAsync(std::string eTag, CancellationToken token) {
    Download download;
    // The response code stays -1, which the caller takes for neither a new nor an unchanged
    // manifest.
    if (httpClient.Endpoint().empty()) co_return download;
    const std::string folder = AbTestService::Instance().ShouldUseTestUrl() ? "/test/android/" : "/android/";
    // For the project name "test", the path is /android/test.json, or /test/android/test.json with
    // the test URL.
    const auto request = httpClient.Get(folder + projectName + ".json");
    request->IfNonMatch(eTag);
    const auto operation = request->AddUniformRepeater();
    const Http::HttpGetResponse response = co_await operation->SendAsync(token);
    download.responseCode = response.ResponseCode;
    download.text = response.Body;
    download.eTag = response.ETag();
    co_return download;
}

Task<ApiClient::Download> TestApiClient::DownloadManifestAsync(std::string, CancellationToken token) {
    co_await Delay(1000, token);
    Download download;
    // The passed ETag is ignored and none is returned, so the asset is parsed on each request. A
    // missing asset gives BadRequest, which the caller treats like a failed download.
    const auto* text = Resources::Load<TextAsset>(assetPath);
    download.responseCode = text ? Ok : Http::HttpResponseCode::BadRequest;
    if (text) download.text = text->text;
    co_return download;
}

}  // namespace AbTest::ApiClient::V2
