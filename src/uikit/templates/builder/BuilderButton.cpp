/*
 * Shows or hides the notification icon whenever the button is enabled, and hides it if there is no
 * builder service.
 */
#include "uikit/templates/builder/BuilderButton.h"

#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

void BuilderButton::OnEnable() {
    const auto builder = IBuilderService::Find();
    notificationIcon->Owner().SetActive(builder && builder->DecorService().IsNewObjects());
}

}  // namespace Modules::UiKit::Builder
