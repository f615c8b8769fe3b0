/*
 * Routes touches to the registered builder's events, and throws if there is no builder.
 */
#include "uikit/templates/builder/BuilderScreenTouchZone.h"

#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

Meta::ParkEvents& BuilderScreenTouchZone::Events() { return IBuilderService::Get().Events(); }

}  // namespace Modules::UiKit::Builder
