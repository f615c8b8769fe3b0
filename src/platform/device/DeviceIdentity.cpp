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

/// The file's content, created on first use.
static std::string ReadOrMake(const char* name) {
    const std::filesystem::path file = Program::DataFolder() / name;
    if (const auto text = Files::ReadText(file))
        if (const auto known = Guid::Parse(Trim(*text))) return known->ToString();
    const std::string made = Random::NewGuid();
    Guarded("device identity", nullptr, [&] { Files::WriteText(file, made); });
    return made;
}

void DeviceIdentity::RequestAdvertisingIdentifier(Answer answer) {
    MainThread::Post([answer = std::move(answer)] {
        const bool isTracked = Ostrakit::PhoneSettings::Current().isAdvertisingTracked;
        answer.Call(isTracked ? ReadOrMake("advertising_id") : "", isTracked, "");
    });
}

std::string DeviceIdentity::UniqueIdentifier() { return ReadOrMake("device_id"); }

}  // namespace Modules::General
