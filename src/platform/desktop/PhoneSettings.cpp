#include "platform/desktop/PhoneSettings.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/store/Files.h"

namespace Ostrakit {

using namespace Engine;

static bool isChangedByPlayer = false;
static const Statics::Reset reset{[] { isChangedByPlayer = false; }};

const PhoneSettings& PhoneSettings::Current() {
    PhoneSettings& settings = Instance();
    if (std::exchange(isChangedByPlayer, true)) return settings;
    Guarded("phone.json", nullptr, [&] {
        if (const auto text = Files::ReadText(Program::DataFolder() / "phone.json")) ReadJson(ParseJson(*text), settings);
    });
    return settings;
}

}  // namespace Ostrakit
