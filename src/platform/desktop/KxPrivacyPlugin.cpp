#include <sys/utsname.h>

#include "engine/base/Statics.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/PluginClass.h"

// The phone's location and package data.

namespace Ostrakit {

static std::atomic<bool> isLocationReceived{false};
static const Engine::Statics::Reset reset{[] { isLocationReceived = false; }};

static void RequestLocation(const std::string& /*publisherId*/, float /*limit*/, Callback<bool> done) {
    const bool isInEea = PhoneSettings::Current().isInEea;
    isLocationReceived = true;
    done(isInEea);
}

static const PluginClass location{
    "KxEeaLocationManager",
    {{"KxEEALocationManagerRequestLocation", &RequestLocation},
     {"KxEEALocationManagerIsLocationInEEAOrUknown", [] { return !isLocationReceived || PhoneSettings::Current().isInEea; }},
     {"KxEEALocationManagerIsLocationReceived", [] { return isLocationReceived.load(); }}}};

static const PluginClass utilities{"Utilities",
                                   {{"UtilitiesGetMetaDataInt", [](const std::string&) { return PhoneSettings::Current().splashMode; }}}};

static std::string SystemRelease() {
    utsname system{};
    uname(&system);
    return system.release;
}

/// A system class of the phone. RELEASE is a static field there, simulated as a method without arguments.
static const PluginClass version{"android.os.Build$VERSION", {{"RELEASE", &SystemRelease}}};

}  // namespace Ostrakit
