#pragma once
#include <fmt/format.h>

#include "engine/base/DateTime.h"
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

class RouletteUtil {
public:
    /// Formats total hours, minutes and seconds with a mask like "{:02}:{:02}:{:02}". Negative times count as 0.
    static std::string ToTotalHHMMSS(TimeSpan timeSpan, std::string_view mask) {
        if (timeSpan <= TimeSpan()) timeSpan = {};
        return fmt::format(fmt::runtime(mask), static_cast<int>(timeSpan.TotalHours()), timeSpan.Minutes(), timeSpan.Seconds());
    }
    static void SetObjectActive(SceneObject& go, bool active) {
        if (go.IsActive() != active) go.SetActive(active);
    }
};

}  // namespace Modules::Meta
