/*
 * Decides when ads may appear and starts the networks that supply them. Two tables hold the rules:
 * conditions, and placements that combine them by name. Initialize loads the conditions, then the
 * placements, and starts the networks last, once the controllers listen to them. A show request is
 * later checked against the test data and three values kept here: the number of interstitials
 * shown, the closing time of the last full-screen ad and the inactivity timer. Register adds a
 * time limit to the start, and FinishStart reports its result once.
 */
#include "ads/manager/AdvertisingManager.h"

#include <climits>

#include "engine/base/Time.h"
#include "framework/Services.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/activity/KxApplicationStateRegister.h"

namespace Modules::Advertising {

using namespace Engine;

IAdvertisingManager* AdvertisingManager::Instance() { return Services::AdvertisingManager(); }

// ---- rules

struct AdvertisingManager::Rules {
    using M = AdvertisingManager;
    static constexpr AdModule Video = AdModule::RewardedVideo, Inter = AdModule::Interstitial, Banner = AdModule::Banner;
    // First brings the daily data up to date before the daily limit reads it. Second comes before
    // the conditions that call CrossPromoAbTestData, which throws without data. The other rules in
    // this table have priority 0, and the base class gives INT_MAX to those that ask the networks.
    static constexpr int First = INT_MIN, Second = INT_MIN + 1;

    /// A condition. Those with the lowest priority value are checked first; whether a network has an ad, which
    /// takes longest, is checked last.
    struct Parameter {
        AdModule module;
        const char* name;
        bool (*isFulfilled)(M&);
        int priority = 0;
    };
    template <bool IInGameAdvertisingAbTestData::*isNeeded>
    static bool IsSwitchedOn(M& m) {
        return m.InGameAbTestData().*isNeeded;
    }

    static bool HasPersonalData(M& m) { return !m.NecessaryInfo().IsPersonalDataDeleted(); }
    // An action in the guise of a condition: the comma operator makes the result true whatever the
    // call does, so it never blocks an ad.
    static bool UpdateDay(M& m) { return m.crossPromoController.UpdateInterstitialDailyData(), true; }

    /// With a first number of 4 and an offset of 4, cross promotions replace interstitials 4, 8, 12 and so on.
    static bool IsCrossPromoTurn(M& m) {
        const ICrossPromoAdvertisingAbTestData& data = m.CrossPromoAbTestData();
        // Adding 1 gives the number of the ad about to be shown. With a first number of 2 and an
        // offset of 3, after 4 shown ads this is 4 + 1 - 2 = 3, and 3 % 3 is 0, so the fifth is a
        // cross promotion.
        const int64_t number = int64_t{m.interstitialTimesShown} + 1 - data.xPromoFirstInterstitialShowNumber();
        const int64_t offset = data.xPromoIntersititalPresentationOffset();
        // An offset of 0 leaves only the first turn, and testing it beforehand avoids a division
        // by zero. Negative numbers, before the first turn, must be excluded because -4 % 4 is
        // also 0.
        return number == 0 || (number > 0 && offset != 0 && number % offset == 0);
    }

    using A = IInGameAdvertisingAbTestData;
    static std::vector<Parameter> Parameters() {
        using namespace AdAvailabilityParameterType;
        return {
            {Video, PersonalDataNotDeleted, &HasPersonalData},
            {Banner, PersonalDataNotDeleted, &HasPersonalData},
            {Banner, MinLevelForBannerShowing,
             [](M& m) { return m.NecessaryInfo().CurrentPlayerLevel() > m.InGameAbTestData().minLevelForBannerShowing; }},

            {Inter, UpdateCrossPromoDailyData, &UpdateDay, First},
            {Inter, CrossPromoAbTestDataExist, [](M& m) { return m.crossPromoAdvertisingAbTestData != nullptr; }, Second},
            {Inter, CrossPromoPresentationOffset, &IsCrossPromoTurn},
            {Inter, CrossPromoDailyLimit,
             [](M& m) {
                 return CrossPromoController::CountInterstitialShownPerDay() < m.CrossPromoAbTestData().xPromoInterstitialMaxPerDay();
             }},

            {Inter, PersonalDataNotDeleted, &HasPersonalData},
            {Inter, DelayBetweenInterstitials,
             [](M& m) {
                 // Measured from the closing of the last full-screen ad, rewarded videos included.
                 // A delay of 60 is met from exactly 60 seconds on.
                 return (Time::UtcNow() - m.lastInterstitialShowDateTime).TotalSeconds() >= m.InGameAbTestData().delayBetweenInterstitials;
             }},
            {Inter, MinLevelForIntestitialShowing,
             [](M& m) { return m.NecessaryInfo().CurrentPlayerLevel() > m.InGameAbTestData().minLevelForInterstitialShowing; }},
            {Inter, DelayBetweenInactivityInterstitials,
             [](M& m) { return m.inactivityTimer >= m.InGameAbTestData().delayBetweenInactivityInterstitials; }},

            {Inter, GalleryOpenInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowGalleryOpenInterstitials>},
            {Inter, GalleryCloseInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowGalleryCloseInterstitials>},
            {Inter, SettingsOpenInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowSettingsOpenInterstitials>},
            {Inter, SettingsCloseInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowSettingsCloseInterstitials>},
            {Inter, AfterBackgroundInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowInterstitialAfterBackground>},
            {Inter, BeforeResultInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowInterstitialBeforeResult>},
            {Inter, AfterResultInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowInterstitialAfterResult>},
            {Inter, InGameRestartInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowInGameRestartInterstitial>},
            {Inter, NineChestInterstitialAvailable, &IsSwitchedOn<&A::isNeedShow9ChestInterstitial>},
            {Inter, InactivityInterstitialAvailable, &IsSwitchedOn<&A::isNeedShowInactivityInterstitial>},
            {Inter, InterstitialBetweenLevelSegmentsAvailable, &IsSwitchedOn<&A::isNeedShowInterstitialBetweenLevelSegments>},
        };
    }

    /// A placement with its conditions. Those of the base placement also apply.
    struct Placement {
        AdModule module;
        const char* name;
        const char* base;
        std::vector<std::string> parameters;
    };
    // A base must stand above the placements that name it, because the rows are added one by one
    // and the builder works with the controller that holds the earlier ones.
    static std::vector<Placement> Placements() {
        using namespace AdAvailabilityParameterType;
        using namespace AdPlacementType;
        // GalleryOpen, for instance, needs its own switch, through DefaultPlacement the delay and
        // the level, and through the root the personal data and an ad. NineChests builds directly
        // on the root, so neither delay nor level holds it back.
        return {
            {Banner, DefaultPlacement, "", {PersonalDataNotDeleted, MinLevelForBannerShowing, DefaultParameter}},
            {Video, DefaultPlacement, "", {PersonalDataNotDeleted, DefaultParameter}},
            {Inter,
             DefaultCrossPromoPlacement,
             "",
             {CrossPromoAbTestDataExist, UpdateCrossPromoDailyData, CrossPromoPresentationOffset, CrossPromoDailyLimit,
              DefaultCrossPromoAvailability}},
            {Inter, DefaultPlacementWithoutTimeAndMinLevelLimit, "", {PersonalDataNotDeleted}},  // also checks hasAd, see below
            {Inter,
             DefaultPlacement,
             DefaultPlacementWithoutTimeAndMinLevelLimit,
             {DelayBetweenInterstitials, MinLevelForIntestitialShowing}},
            {Inter, NineChests, DefaultPlacementWithoutTimeAndMinLevelLimit, {NineChestInterstitialAvailable}},
            {Inter, GalleryOpen, DefaultPlacement, {GalleryOpenInterstitialAvailable}},
            {Inter, GalleryClose, DefaultPlacement, {GalleryCloseInterstitialAvailable}},
            {Inter, SettingsOpen, DefaultPlacement, {SettingsOpenInterstitialAvailable}},
            {Inter, SettingsClose, DefaultPlacement, {SettingsCloseInterstitialAvailable}},
            {Inter, Background, DefaultPlacement, {AfterBackgroundInterstitialAvailable}},
            {Inter, Inactivity, DefaultPlacement, {InactivityInterstitialAvailable, DelayBetweenInactivityInterstitials}},
            {Inter, InGameRestart, DefaultPlacement, {InGameRestartInterstitialAvailable}},
            {Inter, BeforeResult, DefaultPlacement, {BeforeResultInterstitialAvailable}},
            {Inter, AfterResult, DefaultPlacement, {AfterResultInterstitialAvailable}},
            {Inter, NextLevelSegment, DefaultPlacement, {InterstitialBetweenLevelSegmentsAvailable}},
        };
    }
};

void AdvertisingManager::FillPreDefinedAvailabilityParameters() {
    BaseAdvertisingManager::FillPreDefinedAvailabilityParameters();
    // The table is a temporary that ends with the loop, so the lambda copies the function pointer
    // instead of referring to the row.
    for (const Rules::Parameter& rule : Rules::Parameters())
        availabilityParametersLib.Add(AdAvailabilityParameter(
            rule.module, rule.name, [this, isFulfilled = rule.isFulfilled](const std::string&) { return isFulfilled(*this); },
            rule.priority));
}

void AdvertisingManager::FillPreDefinedPlacements() {
    BaseAdvertisingManager::FillPreDefinedPlacements();
    const AdPlacementBuilder builder(availabilityParametersLib, adPlacementsController);
    // A due cross promotion counts as an available interstitial, because TryShowAdByModule also
    // checks the requested placement when it is about to show a cross promotion. Without this,
    // cross promotions would stop whenever no network has an interstitial. The nested check can't
    // come back here, since its placement doesn't build on the root.
    const PlacementPredicate hasAd = [this](const std::string& placement) {
        return adPlacementsController.IsAdModuleByPlacementAvailable(AdModule::Interstitial, AdPlacementType::DefaultCrossPromoPlacement) ||
               interstitialController.IsInterstitialAvailable(placement);
    };
    for (const Rules::Placement& each : Rules::Placements()) {
        // The string_view makes this compare characters; two plain pointers would compare
        // addresses. Only the root gets hasAd, and the placements built on it inherit the check.
        const bool isRoot = each.name == std::string_view(AdPlacementType::DefaultPlacementWithoutTimeAndMinLevelLimit);
        adPlacementsController.AddPlacement(
            builder.CreatePlacementSpec({each.module, each.name, each.base, each.parameters, isRoot ? hasAd : PlacementPredicate()}));
    }
}

// ---- start-up

void AdvertisingManager::Register(IServiceContainer& services, const Action& complete, const ErrorCallback& error) {
    const auto settings = Require<IAdvertisingManagerSettings>(services, error);
    if (!settings) return;
    // Also marks the start as pending until FinishStart clears it. It and the callbacks are set
    // before Initialize, so that a start which finishes during that call is still reported.
    container = &services;
    onComplete = complete;
    onError = error;
    ServicesInitializer::OnInitialized.Add(this, &AdvertisingManager::FinishStart);
    const auto onTimeout = [this] { FinishStart(InitializationStatus::Warning); };
    Scheduler::Instance().CallMethodWithDelay(this, onTimeout, StartTimeout, true);
    Initialize(settings->AdServices, settings->AdvertisingInfo, settings->AbTestData, settings->AdAvailabilityParameters,
               settings->AdvertisingPlacements);
}

void AdvertisingManager::FinishStart(InitializationStatus status) {
    // Both the initializer's event and the timeout lead here; whichever comes second finds the
    // container null and does nothing.
    if (!container) return;
    // The container is cleared before the service is created, so a nested call returns at once.
    // Binding precedes the callbacks so that they can already find the manager through Instance.
    CreateService<AdvertisingManager>(*std::exchange(container, nullptr), this).BindTo<IAdvertisingManager>().AsSingleton();
    const Action complete = TakeCallback(onComplete);
    const ErrorCallback error = TakeCallback(onError);
    // If a network fails, only its ads are missing.
    if (status == InitializationStatus::Warning || status == InitializationStatus::Failed) error.Call(this, InitializationStatus::Warning);
    else complete.Call();
}

void AdvertisingManager::Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>& adServices,
                                    std::shared_ptr<IAdvertisingNecessaryInfo> advertisingInfo,
                                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>& abTestData,
                                    const std::vector<AdAvailabilityParameter>& adAvailabilityParameters,
                                    const std::vector<AdPlacementModel>& advertisingPlacements) {
    KxApplicationStateRegister::OnApplicationEnteredBackground().Add(
        this, &AdvertisingManager::KxApplicationStateRegister_OnApplicationEnteredBackground);
    advertisingNecessaryInfo = std::move(advertisingInfo);
    NecessaryInfo().OnPersonalDataDeletingDetect().Add(this, &AdvertisingManager::AdvertisingInfo_OnPersonalDataDeletingDetect);
    NecessaryInfo().OnPlayerLevelUpdate().Add(this, &AdvertisingManager::AdvertisingInfo_OnPlayerLevelUpdate);
    ReadAbTestData(abTestData);

    std::vector<std::shared_ptr<IAdvertisingService>> supported;
    for (const auto& service : adServices)
        if (service->IsSupportedByCurrentPlatform()) supported.push_back(service);
    // The controllers subscribe to the networks' initialization here, so this must precede
    // ServicesInitializer::Initialize; a network that is ready at once would otherwise be missed.
    interstitialController.Initialize(supported, analyticsTracker);
    bannerController.Initialize(supported, analyticsTracker);
    rewardedVideoController.Initialize(supported, analyticsTracker);
    crossPromoController.Initialize(supported, analyticsTracker);

    // Conditions come before the placements that look them up by name, and the caller's own
    // entries after the predefined ones, so that the caller's placements can build on both.
    FillPreDefinedAvailabilityParameters();
    availabilityParametersLib.Add(adAvailabilityParameters);
    FillPreDefinedPlacements();
    const AdPlacementBuilder builder(availabilityParametersLib, adPlacementsController);
    for (const AdPlacementModel& model : advertisingPlacements) adPlacementsController.AddPlacement(builder.CreatePlacementSpec(model));

    ServicesInitializer::Initialize({supported.begin(), supported.end()});
}

// One object may implement several of the interfaces, hence separate tests rather than a chain of
// else. For in-game and cross promotion data the last object wins, while reward settings are
// merged from all.
void AdvertisingManager::ReadAbTestData(const std::vector<std::shared_ptr<IAdvertisingAbTestData>>& abTestData) {
    AdsRewardedVideoPlacementsController::Settings rewards;
    for (const auto& data : abTestData) {
        if (auto inGame = std::dynamic_pointer_cast<IInGameAdvertisingAbTestData>(data)) {
            analyticsTracker.SetAdvertisingAvailabilityEventInfo({inGame, &inGame->advertisingAvailabilityEventInfo});
            inGameAdvertisingAbTestData = std::move(inGame);
        }
        if (const auto rewarded = std::dynamic_pointer_cast<IAbTestRewardSettingsData>(data)) {
            for (const RvPlacementAbTestData& each : rewarded->GetRewardsSettings()) {
                // A placement may have reward settings only once across all the data.
                if (rewards.Contains(each.PlacementName)) throw ArgumentError("The placement already has settings", each.PlacementName);
                rewards[each.PlacementName] = each.RvSettings;
            }
        }
        if (auto crossPromo = std::dynamic_pointer_cast<ICrossPromoAdvertisingAbTestData>(data))
            crossPromoAdvertisingAbTestData = std::move(crossPromo);
    }
    adsRewardedVideoPlacementsController = AdsRewardedVideoPlacementsController(std::move(rewards));
}

template <class T>
static T& Required(const std::shared_ptr<T>& data, const char* message) {
    if (!data) throw NotImplementedError(message);
    return *data;
}

IAdvertisingNecessaryInfo& AdvertisingManager::NecessaryInfo() const {
    return Required(advertisingNecessaryInfo, "Empty value for advertisingNecessaryInfo. You should call Initialize before use them.");
}
const IInGameAdvertisingAbTestData& AdvertisingManager::InGameAbTestData() const {
    return Required(inGameAdvertisingAbTestData, "Empty value for inGameAdvertisingAbTestData.");
}
const ICrossPromoAdvertisingAbTestData& AdvertisingManager::CrossPromoAbTestData() const {
    return Required(crossPromoAdvertisingAbTestData, "Empty value for advertisingAbTestData.");
}

// ---- showing ads

RewardedVideoPlacementSettings AdvertisingManager::GetPlacementSettings(const std::string& placement) {
    return adsRewardedVideoPlacementsController.GetPlacementSettings(placement, NecessaryInfo().CurrentPlayerLevel());
}

// Expects the time since the previous call. With a limit of 30 and steps of 0.5, the 60th call
// after a reset is the first to meet the timer condition.
void AdvertisingManager::UpdateInactivityTimer(float deltaTime) {
    static const std::string placement = AdPlacementType::Inactivity;
    inactivityTimer += deltaTime;
    // Checked here although TryShowAdByModule checks again: a refusal also runs the callback,
    // which would reset the timer on every call, so that it would never reach the limit. Past this
    // point any result, even NoInternet, restarts the wait.
    if (IsAdModuleByPlacementAvailable(AdModule::Interstitial, placement))
        TryShowAdByModule(AdModule::Interstitial, placement, {this, [this](AdActionResultType) { inactivityTimer = 0; }});
}

void AdvertisingManager::Controller_OnAdShow(AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier,
                                             Text placement) {
    BaseAdvertisingManager::Controller_OnAdShow(module, result, delay, error, adIdentifier, placement);
    if (!IsFullScreen(module) || result != AdActionResultType::Success) return;
    if (module == AdModule::Interstitial) ++interstitialTimesShown;
    if (ISoundManager* sounds = Services::SoundManager()) sounds->MuteAll(MuteReason);
}

void AdvertisingManager::Controller_OnAdHide(AdModule module, AdActionResultType result, Text error, Text adIdentifier) {
    if (IsFullScreen(module)) {
        // The delay runs from the closing, so a long ad doesn't use it up. It is set before the
        // base class raises its event, as a handler's next request is already checked against it.
        lastInterstitialShowDateTime = Time::UtcNow();
        if (ISoundManager* sounds = Services::SoundManager()) sounds->UnmuteAll(MuteReason);
    }
    BaseAdvertisingManager::Controller_OnAdHide(module, result, error, adIdentifier);  // last, since handlers may request the next ad
}

// Only the return to the foreground leads to an ad, which is requested through the Scheduler and
// not inside the state event.
void AdvertisingManager::KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEntered) {
    if (!isEntered) Scheduler::Instance().CallMethodWithDelay(this, {this, &AdvertisingManager::ShowBackgroundInterstitial}, 0);
}

}  // namespace Modules::Advertising
