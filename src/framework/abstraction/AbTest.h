/*
 * Declares how remotely configured values reach the game: plain data objects with built-in
 * defaults, the models of a downloaded manifest, and the service that joins them. The data objects
 * are kept in one list as Engine::Object pointers, and GetTestData finds one by its dynamic type,
 * so code can ask for a concrete class or for an interface it implements. Until something
 * overwrites a field, readers get the default from its initializer. A manifest model pairs test
 * data with a remote config, and SetManifest receives it together with the chosen group's name and
 * data.
 */
#pragma once
#include "engine/base/Json.h"
#include "framework/abstraction/AdTypes.h"

namespace Modules::General {
inline namespace Abstraction {

/// Base of classes that are filled by remote configuration: their public fields are named like the remote values.
/// The interfaces below derive from it virtually, since a class may implement several of them.
class IAbTestData {
public:
    virtual ~IAbTestData() = default;
};

class IAdvertisingAbTestData : public virtual IAbTestData {};

class ICrossPromoAdvertisingAbTestData : public virtual IAdvertisingAbTestData {
public:
    virtual int xPromoIntersititalPresentationOffset() const = 0;
    virtual void SetxPromoIntersititalPresentationOffset(int value) = 0;
    virtual int xPromoInterstitialMaxPerDay() const = 0;
    virtual void SetxPromoInterstitialMaxPerDay(int value) = 0;
    virtual int xPromoFirstInterstitialShowNumber() const = 0;
    virtual void SetxPromoFirstInterstitialShowNumber(int value) = 0;
};

/// An offer's state by level: the main states for the first levels, then the loop repeatedly.
struct AbTestRvSettings {
    // Read by the rule above, the defaults give None, FreeReward, None, Rewarded for the first
    // four levels. The loop then alternates, so the fifth level is Rewarded, the sixth None and
    // the seventh Rewarded again.
    std::vector<RewardedVideoShowingAdsState> RewardedMain{RewardedVideoShowingAdsState::None, RewardedVideoShowingAdsState::FreeReward,
                                                           RewardedVideoShowingAdsState::None, RewardedVideoShowingAdsState::Rewarded};
    std::vector<RewardedVideoShowingAdsState> RewardedLoop{RewardedVideoShowingAdsState::Rewarded, RewardedVideoShowingAdsState::None};
    float RewardValue = 50;
    // The macro knows only the names it is given, so a new field has to be added here as well as
    // declared.
    REFLECT_RECORD(AbTestRvSettings, RewardedMain, RewardedLoop, RewardValue)
};

struct RvPlacementAbTestData {
    std::string PlacementName;
    AbTestRvSettings RvSettings;
    REFLECT_RECORD(RvPlacementAbTestData, PlacementName, RvSettings)
};

// The settings are returned by reference, so an implementer has to own the vector; returning a
// temporary would leave callers with a dangling reference.
class IAbTestRewardSettingsData : public virtual IAdvertisingAbTestData {
public:
    virtual const std::vector<RvPlacementAbTestData>& GetRewardsSettings() = 0;
};

// Derives from IAbTestData non-virtually, which works because it is final and has a single path to
// that base. Adding one of the interfaces above would create a second IAbTestData base, and a cast
// to IAbTestData would then be ambiguous.
struct RemoteAvailabilityAbTestData final : Engine::Object, IAbTestData {
    bool IsApplicationEnabled = true;
    REFLECT(RemoteAvailabilityAbTestData, Engine::Object, IsApplicationEnabled)
};

/// Analytics events that a sample of players doesn't send.
struct SamplingAbTestData final : Engine::Object, IAbTestData {
    bool IsSamplingMigrationAllowed = false;
    int SamplingDropPercent = 95;
    // Each object gets its own copy of the default list, so changing it in one object leaves the
    // others alone.
    std::vector<std::string> SamplingDropEvents = DefaultDropEvents();

    static std::vector<std::string> DefaultDropEvents();
    REFLECT(SamplingAbTestData, Engine::Object, IsSamplingMigrationAllowed, SamplingDropPercent, SamplingDropEvents)
};

class IAbTestDataModel {
public:
    virtual ~IAbTestDataModel() = default;
    virtual int Percent() const = 0;
    virtual void SetPercent(int value) = 0;
    // Gives read access only; changes go through SetData.
    virtual const Engine::Json& Data() const = 0;
    virtual void SetData(const Engine::Json& value) = 0;
    virtual std::pair<std::string, Engine::Json> GetRandomTestData() = 0;
};

class IRemoteConfigModel {
public:
    virtual ~IRemoteConfigModel() = default;
    virtual const std::string& Version() const = 0;
    virtual void SetVersion(const std::string& value) = 0;
    virtual const Engine::Json& Data() const = 0;
    virtual void SetData(const Engine::Json& value) = 0;
};

class IAbTestManifestModel {
public:
    virtual ~IAbTestManifestModel() = default;
    virtual std::shared_ptr<IAbTestDataModel> AbTest() const = 0;
    virtual void SetAbTest(std::shared_ptr<IAbTestDataModel> value) = 0;
    virtual std::shared_ptr<IRemoteConfigModel> RemoteConfig() const = 0;
    virtual void SetRemoteConfig(std::shared_ptr<IRemoteConfigModel> value) = 0;
};

// A plain value despite its prefix: GetManifestInfo returns it by copy, so it stays valid whatever
// happens to the service data later.
struct IAbTestManifestInfo {
    std::string AbTestGroupName;
    std::string ETag;
};

class IAbTestServiceData {
public:
    virtual ~IAbTestServiceData() = default;
    virtual const std::string& ManifestVersion() const = 0;
    virtual void SetManifestVersion(const std::string& value) = 0;
    virtual const Engine::Json& ManifestData() const = 0;
    virtual void SetManifestData(const Engine::Json& value) = 0;
    virtual bool IsModified() const = 0;
    virtual IAbTestManifestInfo GetManifestInfo() = 0;
    // Takes no argument, and the interface has no call that clears the mark again.
    virtual void SetModified() = 0;
};

/// Remote configuration: fills the registered data objects according to the player's test group.
class IAbTestService {
public:
    using TestsTable = std::vector<std::shared_ptr<Engine::Object>>;

    virtual ~IAbTestService() = default;
    virtual const TestsTable& TestsData() const = 0;
    virtual void SetTestsData(const TestsTable& value) = 0;
    virtual bool ShouldUseTestUrl() const = 0;
    virtual void SetShouldUseTestUrl(bool value) = 0;
    virtual std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const = 0;
    virtual std::string GetDefaultGroupName() = 0;
    virtual std::shared_ptr<IAbTestServiceData> LoadServiceData() = 0;
    // The caller has already chosen the group: its name and data are passed separately from the
    // model.
    virtual void SetManifest(std::shared_ptr<IAbTestManifestModel> model, const std::string& groupName, const Engine::Json& groupData,
                             const std::string& eTag) = 0;
    virtual void ResetAbTestData() = 0;

    /// The first registered object of type T; throws a key-not-found error if there is none.
    template <class T>
    T* GetTestData() const {
        // List order decides when several objects match: asking for a shared base such as
        // IAdvertisingAbTestData returns the earliest one. Null entries are skipped, since a
        // dynamic_cast of null gives null. The returned pointer is never null but is not owning:
        // it is valid only while the table or another holder keeps the object, so don't delete it
        // or keep it across SetTestsData.
        for (const auto& data : TestsData())
            if (T* found = dynamic_cast<T*>(data.get())) return found;
        throw Engine::KeyNotFoundError("Test data of type '" + Engine::TypeOf<T>().FullName() + "' does not exist in the collection.");
    }
};

// The switch and the list are separate answers, so a caller has to ask for both before dropping an
// event.
class IEventsSamplingService {
public:
    virtual ~IEventsSamplingService() = default;
    virtual bool IsBlockingEventsEnabled() const = 0;
    virtual const std::vector<std::string>& BlockedEventsList() const = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
