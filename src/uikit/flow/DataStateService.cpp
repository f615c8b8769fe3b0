/*
 * Adds persistence to the in-memory tree: a read loads a path from the preferences only if memory
 * lacks it, and a write goes to the preferences, if wanted, and then to memory. The type of a
 * value decides its stored form, so Load and Save must choose alike. The shared instance comes
 * from the service container, or is created and registered there on first use.
 */
#include "uikit/flow/DataStateService.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Statics.h"
#include "engine/store/Preferences.h"
#include "framework/Services.h"

namespace Modules::UiKit::FlowKit {

using namespace Engine;
using General::Services;

// Made on first use and never destroyed, so it works whatever the order in which static objects
// are set up and torn down. A reset only clears the pointer inside.
static std::shared_ptr<IDataStateService>& Shared() {
    static auto* instance = new std::shared_ptr<IDataStateService>();
    return *instance;
}
static const Statics::Reset reset{[] { Shared() = nullptr; }};

IDataStateService& DataStateService::Instance() {
    if (!Shared()) Shared() = Services::GetService<IDataStateService>();
    if (!Shared()) {
        const auto service = std::make_shared<DataStateService>();
        Services::CreateServiceSingleton<IDataStateService, DataStateService>(service);
        Shared() = service;
    }
    return *Shared();
}

void DataStateService::Register(General::IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    // A service that is already registered stays in place; completion is reported either way.
    if (!container.GetService<IDataStateService>())
        General::CreateService<DataStateService>(container).SetImplementationInstance(this).BindTo<IDataStateService>().AsSingleton();
    onComplete.Call();
}

/// Numbers and strings are stored directly, everything else as JSON.
static Any Load(const std::string& path, const Any& defaultValue) {
    // The default's type picks the stored form, so a path must be read with the type it was saved
    // with.
    if (const int* number = defaultValue.As<int>()) return Preferences::GetInt(path, *number);
    if (const float* number = defaultValue.As<float>()) return Preferences::GetFloat(path, *number);
    if (const std::string* text = defaultValue.As<std::string>()) return Preferences::GetString(path, *text);
    const std::string json = Preferences::GetString(path);
    if (json.empty()) return defaultValue;
    Any value = Any::Make(*defaultValue.Type());
    ReadJsonLeniently(ParseJson(json), {value.Type(), value.Data()});
    return value;
}

static void Save(const std::string& path, const Any& value) {
    if (const int* number = value.As<int>()) Preferences::SetInt(path, *number);
    else if (const float* decimal = value.As<float>()) Preferences::SetFloat(path, *decimal);
    else if (const std::string* text = value.As<std::string>()) Preferences::SetString(path, *text);
    else Preferences::SetString(path, FormatJson(WriteJson({value.Type(), value.Data()})));
}

Any DataStateService::Read(const std::string& path, const Any& defaultValue) {
    // The loaded value, or the default, is now kept in memory and wins over later defaults: with
    // nothing stored, reading a path with the default 1 and then with 2 gives 1 both times. Since
    // it is stored through Set, a first read also calls the path's listeners.
    if (!state.Find(path, *defaultValue.Type())) state.Set(path, Load(path, defaultValue));
    return *state.Find(path, *defaultValue.Type());
}

void DataStateService::Write(const std::string& path, const Any& value, bool writeToPrefs) {
    // Saved before listeners are called by the next step. Without writeToPrefs, the preferences
    // keep their older value, which is what the next run loads.
    if (writeToPrefs) Save(path, value);
    state.Set(path, value);
}

void DataStateService::Remove(const std::string& path) {
    Preferences::Delete(path);
    state.Remove(path);
}

}  // namespace Modules::UiKit::FlowKit
