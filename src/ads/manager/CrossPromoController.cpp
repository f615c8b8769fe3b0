/*
 * Keeps the daily count of cross-promo interstitials and the time of the day's first one in
 * CustomPrefStore, so both are read from there on each use. Checking and showing first let an
 * expired day reset the count; Show then raises it, and the show event stamps the start time when
 * the count is 1.
 */
#include "ads/manager/CrossPromoController.h"

#include "engine/base/Time.h"
#include "framework/prefs/CustomPrefStore.h"

namespace Modules::Advertising {

using namespace Engine;

static constexpr std::string_view CountKey = "interstitialTimesShown", FirstKey = "interstitialFirstShown";

static int64_t Now() { return Time::UtcNow().UnixSeconds(); }

int CrossPromoController::CountInterstitialShownPerDay() { return CustomPrefStore::GetInt(CountKey); }
int CrossPromoController::FirstInterstitialShownDataInSeconds() { return CustomPrefStore::GetInt(FirstKey, -1); }

void CrossPromoController::UpdateInterstitialDailyData() {
    if (CountInterstitialShownPerDay() == 0) return;
    // The day ends only after more than 86400 seconds: at exactly 86400 the count stays, at 86401
    // it becomes 0. FirstKey keeps its old value until the next first ad overwrites it.
    if (Now() - FirstInterstitialShownDataInSeconds() > SecondsPerDay) CustomPrefStore::SetInt(CountKey, 0);
}

CrossPromoController::Info* CrossPromoController::IsInterstitialAvailable(const std::string& placement) {
    UpdateInterstitialDailyData();
    return FindAvailable(placement, false);
}

void CrossPromoController::ShowInterstitial(const std::string& placement, const AdCallback& callback) {
    UpdateInterstitialDailyData();
    ShowFullScreen(placement, callback, false);
}

void CrossPromoController::Show(CrossPromoModuleImplementor& element) {
    // Counted before the network is called, because AdvertisingService_OnAdShow recognises the
    // day's first ad by a count of 1.
    CustomPrefStore::SetInt(CountKey, CountInterstitialShownPerDay() + 1);
    element.ShowInterstitial();
}

void CrossPromoController::AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay,
                                                       Text error, Text adIdentifier) {
    AdvertisingControllerBase::AdvertisingService_OnAdShow(service, module, result, delay, error, adIdentifier);
    if (CountInterstitialShownPerDay() == 1) CustomPrefStore::SetInt(FirstKey, static_cast<int>(Now()));
}

}  // namespace Modules::Advertising
