#pragma once
#include "framework/startup/IRegisterable.h"
#include "uikit/flow/DataState.h"

namespace Modules::UiKit::FlowKit {

/// Paths defined by the kit.
struct DataKey {
    static constexpr const char* Keys = "player.keys";
};

/// Values by dotted path, persisted between runs: held in memory, and in the preferences under the same path.
class IDataStateService {
public:
    virtual ~IDataStateService() = default;

    /// Reads from memory, or else from the preferences. If neither has a value, the default is returned and kept in
    /// memory.
    template <class T>
    T Get(const std::string& path, const T& defaultValue = T()) {
        return *Read(path, defaultValue).template As<T>();
    }
    /// Only looks in memory; nullopt if there is no value.
    template <class T>
    std::optional<T> TryGet(const std::string& path) {
        return State().TryGet<T>(path);
    }
    template <class T>
    void Set(const std::string& path, const T& value, bool writeToPrefs = true) {
        Write(path, value, writeToPrefs);
    }
    virtual void Remove(const std::string& path) = 0;
    virtual DataState& State() = 0;

protected:
    virtual Engine::Any Read(const std::string& path, const Engine::Any& defaultValue) = 0;
    virtual void Write(const std::string& path, const Engine::Any& value, bool writeToPrefs) = 0;
};

class DataStateService final : public Engine::Object, public IDataStateService, public General::IRegisterable {
public:
    /// The program's instance; created and registered on demand.
    static IDataStateService& Instance();

    int Order() const override { return 667; }
    int ServiceId() const override { return 667; }
    void Register(General::IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    void Remove(const std::string& path) override;
    DataState& State() override { return state; }

protected:
    Engine::Any Read(const std::string& path, const Engine::Any& defaultValue) override;
    void Write(const std::string& path, const Engine::Any& value, bool writeToPrefs) override;

private:
    DataState state;
    REFLECT(DataStateService, Engine::Object)
};

}  // namespace Modules::UiKit::FlowKit
