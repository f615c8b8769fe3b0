/*
 * Builds a readable label from the description, followed in brackets by the size and orientation
 * if they restrict the image.
 */
#include "host/utilities/PlatformSplash.h"

#include "engine/base/Text.h"

namespace Modules::Vessik::Utilities {

std::string PlatformSplash::ToString() const {
    std::vector<std::string> details;
    if (HasFixedSize()) details.push_back(std::to_string(Width) + "x" + std::to_string(Height));
    // Universal is no restriction, so it isn't mentioned.
    if (Orientation != PlatformSplashOrientation::Universal) details.push_back(Engine::EnumName(Orientation));
    const std::string text = Engine::Trim(Description).empty() ? "" : Description + " ";
    return details.empty() ? text : text + "(" + Engine::Join(details, ", ") + ")";
}

}  // namespace Modules::Vessik::Utilities
