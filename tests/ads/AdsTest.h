#pragma once
#include "ads/FakeAnalytics.h"
#include "ads/manager/AdvertisingManager.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "platform/WaitingTest.h"

using Modules::General::AdActionResultType;
using Modules::General::AdModule;
using Modules::General::InitializationStatus;

/// A network's adapter with a single ad, which the test opens and closes.
template <class Base>
class FakeElement final : public Base {
public:
    using Base::Base;
    bool isAvailable = true;
    int checks = 0, shown = 0;

    bool IsInterstitialAvailable() { return Check(); }
    bool IsVideoAvailable() { return Check(); }
    bool IsBannerAvailable() { return Check(); }
    void ShowInterstitial() { ++shown; }
    void ShowInterstitial(const std::string&) { ++shown; }
    void ShowVideo(const std::string&) { ++shown; }
    void ShowBanner(const std::string&) { ++shown; }
    void HideBanner() { --shown; }

    void Open(AdActionResultType result = AdActionResultType::Success) { this->Invoke_OnAdShow(result, 0, "", "id"); }
    void Close(AdActionResultType result = AdActionResultType::Success) { this->Invoke_OnAdHide(result, "", "id"); }

private:
    bool Check() { return ++checks, isAvailable; }
};

class FakeNetwork : public Engine::Object, public Modules::General::IAdvertisingService {
public:
    explicit FakeNetwork(std::string name, InitializationStatus status = InitializationStatus::Success)
        : name(std::move(name)), status(status) {}

    template <class T>
    std::shared_ptr<FakeElement<T>> Add() {
        auto element = std::make_shared<FakeElement<T>>(this);
        modules.push_back(element);
        return element;
    }

    Engine::Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    void PreInitialize() override {}
    void SetUserConsent(bool) override {}
    void Initialize() override {
        if (!isSilent) onServiceInitialized.Raise(this, status);
    }
    bool IsSupportedByCurrentPlatform() override { return isSupported; }
    std::string ServiceName() override { return name; }
    const std::vector<std::shared_ptr<Modules::General::IEventAds>>& SupportedAdsModules() override { return modules; }

    bool isSilent = false, isSupported = true;

private:
    std::string name;
    InitializationStatus status;
    std::vector<std::shared_ptr<Modules::General::IEventAds>> modules;
    Engine::Event<IInitializable*, InitializationStatus> onServiceInitialized;
};

class FakePlayer final : public Engine::Object, public Modules::General::IAdvertisingNecessaryInfo {
public:
    bool IsPersonalDataDeleted() override { return isDeleted; }
    Engine::Event<>& OnPersonalDataDeletingDetect() override { return dataDeleted; }
    int CurrentPlayerLevel() override { return level; }
    Engine::Event<int>& OnPlayerLevelUpdate() override { return levelUpdated; }

    bool isDeleted = false;
    int level = 1;
    Engine::Event<> dataDeleted;
    Engine::Event<int> levelUpdated;
};

class AdsTest : public WaitingTest {
protected:
    AdsTest() { Modules::General::Services::CreateServiceSingleton<Modules::General::IAnalyticsManager, FakeAnalytics>(analytics); }
    std::shared_ptr<FakeAnalytics> analytics = std::make_shared<FakeAnalytics>();
};
