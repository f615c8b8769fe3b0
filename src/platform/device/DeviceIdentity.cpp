/*
 * Hands out two generated ids, each kept in its own file of the data folder: the advertising id
 * through a posted callback, the device id directly. Both come from one helper that creates a file
 * on first use, so they stay the same while the files can be read.
 */
#include "platform/device/DeviceIdentity.h"

#include "engine/base/Guid.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/store/Files.h"
#include "platform/desktop/PhoneSettings.h"

namespace Modules::General {

using namespace Engine;

/// Returns the id stored in a file. Creates it on first use.
static std::string ReadOrCreate(const char* name) {
    const std::filesystem::path file = Program::DataFolder() / name;
    if (const auto text = Files::ReadText(file))
        if (const auto stored = Guid::Parse(Trim(*text))) return stored->ToString();
    // Also reached if the file's text isn't a valid id, which is then overwritten.
    const std::string created = Random::NewGuid();
    Guarded("device identity", nullptr, [&] { Files::WriteText(file, created); });
    return created;
}

void DeviceIdentity::RequestAdvertisingIdentifier(Callback callback) {
    MainThread::Post([callback = std::move(callback)] {
        // Read when the posted call runs, so a change made after the request still counts.
        const bool isTracked = Ostrakit::PhoneSettings::Current().isAdvertisingTracked;
        callback.Call(isTracked ? ReadOrCreate("advertising_id") : "", isTracked, "");
    });
}

std::string DeviceIdentity::UniqueIdentifier() { return ReadOrCreate("device_id"); }

}  // namespace Modules::General
