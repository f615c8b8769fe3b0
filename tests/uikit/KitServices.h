/*
 * Stands in for the sound and advertising services, so that kit code runs without audio or ad
 * networks. Constructing a fake registers it under its interface; the code under test then finds
 * it through the services, and the test steers it by public fields and reads back the recorded
 * calls. Methods that the recording does not need do nothing or return empty values.
 */
#pragma once
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "framework/abstraction/ISoundManager.h"

/// Fakes of the services that the kit uses. They record how they are called.
namespace KitTest {

using namespace Modules::General;

class Sounds final : public Engine::Object, public ISoundManager {
public:
    // ContainsSound searches this same string, so clearing it between steps also forgets which
    // sounds were added.
    std::string calls;  // "+key " for an added sound, "key " for a played one
    bool isSoundOn = true, isMusicOn = true;

    Sounds() { Services::CreateServiceSingleton<ISoundManager, Sounds>(this); }

    bool IsSoundEnabled() override { return isSoundOn; }
    void SetIsSoundEnabled(bool value) override { isSoundOn = value; }
    bool IsMusicEnabled() override { return isMusicOn; }
    void SetIsMusicEnabled(bool value) override { isMusicOn = value; }
    void AddSound(const std::string& key, Engine::AudioClip*, bool, int) override { calls += "+" + key + " "; }
    // The plus and the trailing space delimit the key: after adding "tap" the string holds "+tap
    // ", which matches "tap" but not "ta". A played sound has no plus, so playing does not count
    // as adding.
    bool ContainsSound(const std::string& key) override { return calls.find("+" + key + " ") != std::string::npos; }
    // The comma operator records the key first and then yields nullptr, so callers get no wrapper
    // to control playback with. The callback is dropped without being called.
    AudioSourceWrapperPtr Play(const std::string& key, SoundCallback) override { return calls += key + " ", nullptr; }

    void SetIsMutedGlobally(bool) override {}
    // Unlike the AudioClip overload this records nothing, so ContainsSound stays false for sounds
    // added from a config.
    void AddSound(const std::string&, ISoundConfig*, bool, int) override {}
    // Neither this method nor the positional Play below leaves a trace in `calls`; a test that
    // expects them there has to extend the fake.
    AudioSourceWrapperPtr AddSoundAndPlay(const std::string&, Engine::AudioClip*, SoundCallback) override { return nullptr; }
    AudioSourceWrapperPtr Play(const std::string&, const Engine::Vector3&, SoundCallback) override { return nullptr; }
    void Pause(const AudioSourceWrapperPtr&, const Reason&) override {}
    void PauseAll(const Reason&) override {}
    void Unpause(const AudioSourceWrapperPtr&, const Reason&) override {}
    void UnpauseAll(const Reason&) override {}
    void Mute(const AudioSourceWrapperPtr&, const Reason&) override {}
    void MuteAll(const Reason&) override {}
    void Unmute(const AudioSourceWrapperPtr&, const Reason&) override {}
    void UnmuteAll(const Reason&) override {}
    bool Stop(const AudioSourceWrapperPtr&) override { return false; }
    void StopAll() override {}
    void SetMuted(const AudioSourceWrapperPtr&, bool, const Reason&) override {}
    void SetMutedAll(bool, const Reason&) override {}
    void ToggleSoundAvailability(bool) override {}
};

/// Completes each request immediately with `result`.
class Ads final : public Engine::Object, public IAdvertisingManager {
public:
    // Read at the moment of the request, so a test sets it before triggering the ad.
    AdActionResultType result = AdActionResultType::Success;
    // Affects just the availability query. TryShowAdByModule does not look at it and reports
    // `result` even when this is false.
    bool isAvailable = false;
    RewardedVideoPlacementSettings settings;
    std::string requestedPlacements;  // each followed by a space

    Ads() { Services::CreateServiceSingleton<IAdvertisingManager, Ads>(this); }

    // Records the placement before calling back, so code run by the callback already sees it. The
    // callback runs before this method returns, which means the caller's state must be ready for
    // the answer when it makes the request.
    void TryShowAdByModule(AdModule, const std::string& placement, AdCallback callback) override {
        requestedPlacements += placement + " ";
        callback.Call(result);
    }
    bool IsAdModuleByPlacementAvailable(AdModule, const std::string&) override { return isAvailable; }
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string&) override { return settings; }

    // The fake itself raises none of these events; the outcome of a request arrives through its
    // callback alone.
    Engine::Event<InitializationStatus>& OnInitialized() override { return initialized; }
    // Respond, show and hide share one event object, so raising it through one accessor reaches
    // the subscribers of the other two as well.
    Engine::Event<AdModule, AdActionResultType>& OnAdRespond() override { return respond; }
    Engine::Event<AdModule, AdActionResultType>& OnAdShow() override { return respond; }
    Engine::Event<AdModule, AdActionResultType>& OnAdHide() override { return respond; }
    Engine::Event<AdModule>& OnAdClick() override { return click; }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>&, std::shared_ptr<IAdvertisingNecessaryInfo>,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>&, const std::vector<AdAvailabilityParameter>&,
                    const std::vector<AdPlacementModel>&) override {}
    void TryHideAdByModule(AdModule, AdCallback) override {}
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}
    void LockAd(AdModule, const std::string&) override {}
    void UnlockAd(AdModule, const std::string&) override {}
    std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() override { return {}; }
    bool IsFullScreenAdShowing() override { return false; }

private:
    Engine::Event<InitializationStatus> initialized;
    Engine::Event<AdModule, AdActionResultType> respond;
    Engine::Event<AdModule> click;
};

}  // namespace KitTest
