/*
 * Holds the choices a caller makes before A/B testing starts and turns them into a client that
 * fetches the manifest. The fields and test data have to be filled in first, because
 * CreateApiClient reads them at the moment it is called.
 */
#include "platform/abtest/AbTestServiceSettings.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "framework/Services.h"
#include "platform/abtest/AbTestService.h"
#include "platform/abtest/ApiClient.h"
#include "platform/http/Servers.h"

namespace AbTest {

using namespace Engine;

AbTestServiceSettings::AbTestServiceSettings() : Endpoint(Http::Servers::Address("/v2")) {}

void AbTestServiceSettings::SetTestData(const IAbTestService::TestsTable& newData) {
    for (const std::shared_ptr<Object>& each : newData) {
        // Classes are compared exactly, so an object of a derived class is added beside one of its
        // base class instead of replacing it.
        const auto same = std::find_if(testsData.begin(), testsData.end(),
                                       [&](const auto& data) { return &TypeOfObject(*data) == &TypeOfObject(*each); });
        if (same != testsData.end()) *same = each;
        else testsData.push_back(each);
    }
}

std::shared_ptr<ApiClient::V2::IApiClient> AbTestServiceSettings::CreateApiClient() {
    if (!EventLogger) EventLogger = Modules::General::Services::AnalyticsManager();
    if (!EventLogger) Log::Warning("A/B test service requires analytics service. Please set it up before build release.");
    // A test asset path takes precedence, and Endpoint and ProjectName then have no effect.
    if (!testManifestAssetPath.empty()) return std::make_shared<ApiClient::V2::TestApiClient>(EventLogger, testManifestAssetPath);
    return std::make_shared<ApiClient::V2::WebApiClient>(EventLogger, Endpoint, AbTestServiceUtils::FormatProjectName(ProjectName));
}

}  // namespace AbTest
