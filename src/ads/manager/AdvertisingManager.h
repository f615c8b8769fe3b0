#pragma once
#include "ads/manager/AdsRewardedVideoPlacementsController.h"
#include "ads/manager/BaseAdvertisingManager.h"
#include "ads/manager/DefaultAdvertisingTestData.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::Advertising {

/// The manager's start parameters.
class AdvertisingManagerSettings final : public Engine::Object, public IAdvertisingManagerSettings {};

/// The entry point for advertising. It also limits how often interstitials appear: the rules are in two tables
/// in AdvertisingManager.cpp, their numbers and switches in DefaultAdvertisingTestData.
///
/// If networks fail, the game starts and runs without them.
class AdvertisingManager final : public BaseAdvertisingManager, public IRegisterable {
public:
    static constexpr const char* MuteReason = "Modules.Advertising.AdvertisingManager";
    static constexpr float StartTimeout = 5;  // seconds; slower networks are used once they are ready

    /// The program's manager; null until it has started.
    static IAdvertisingManager* Instance();

    int Order() const override { return 4; }
    int ServiceId() const override { return 3; }
    void Register(IServiceContainer& services, const Engine::Action& complete, const ErrorCallback& error) override;
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>& adServices,
                    std::shared_ptr<IAdvertisingNecessaryInfo> advertisingInfo,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>& abTestData,
                    const std::vector<AdAvailabilityParameter>& adAvailabilityParameters = {},
                    const std::vector<AdPlacementModel>& advertisingPlacements = {}) override;

    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement) override;
    void UpdateInactivityTimer(float deltaTime) override;
    void ResetInactivityTimer() override { inactivityTimer = 0; }

private:
    struct Rules;

    void FinishStart(InitializationStatus status);
    void ReadAbTestData(const std::vector<std::shared_ptr<IAdvertisingAbTestData>>& abTestData);
    IAdvertisingNecessaryInfo& NecessaryInfo() const;
    const IInGameAdvertisingAbTestData& InGameAbTestData() const;
    const ICrossPromoAdvertisingAbTestData& CrossPromoAbTestData() const;

    void FillPreDefinedAvailabilityParameters() override;
    void FillPreDefinedPlacements() override;

    void Controller_OnAdShow(AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier, Text placement) override;
    void Controller_OnAdHide(AdModule module, AdActionResultType result, Text error, Text adIdentifier) override;
    void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEntered);
    void ShowBackgroundInterstitial() { TryShowAdByModule(AdModule::Interstitial, AdPlacementType::Background); }
    void AdvertisingInfo_OnPersonalDataDeletingDetect() { TryHideAdByModule(AdModule::Banner); }
    void AdvertisingInfo_OnPlayerLevelUpdate(int) { TryShowAdByModule(AdModule::Banner, AdPlacementType::DefaultPlacement); }

    IServiceContainer* container = nullptr;
    Engine::Action onComplete;
    ErrorCallback onError;

    std::shared_ptr<IAdvertisingNecessaryInfo> advertisingNecessaryInfo;
    std::shared_ptr<IInGameAdvertisingAbTestData> inGameAdvertisingAbTestData;
    std::shared_ptr<ICrossPromoAdvertisingAbTestData> crossPromoAdvertisingAbTestData;
    AdsRewardedVideoPlacementsController adsRewardedVideoPlacementsController;
    Engine::DateTime lastInterstitialShowDateTime;  // when the last full-screen ad was closed
    int interstitialTimesShown = 0;                 // since the program started
    float inactivityTimer = 0;

    REFLECT(AdvertisingManager, Engine::Object)
};

}  // namespace Modules::Advertising
