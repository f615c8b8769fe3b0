/*
 * Reads phone.json over the singleton's own values at the first request, and again at the first
 * one after a statics reset.
 */
#include "platform/desktop/PhoneSettings.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/store/Files.h"

namespace Ostrakit {

using namespace Engine;

static bool isFileRead = false;
static const Statics::Reset reset{[] { isFileRead = false; }};

const PhoneSettings& PhoneSettings::Current() {
    PhoneSettings& settings = Instance();
    // Set before reading, so a missing file isn't looked for at every call.
    if (std::exchange(isFileRead, true)) return settings;
    Guarded("phone.json", nullptr, [&] {
        if (const auto text = Files::ReadText(Program::DataFolder() / "phone.json")) ReadJson(ParseJson(*text), settings);
    });
    return settings;
}

}  // namespace Ostrakit
