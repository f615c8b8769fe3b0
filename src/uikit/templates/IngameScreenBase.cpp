/*
 * Connects the buttons of a level screen to virtual handlers; a template may lack the home button
 * but not the settings button.
 */
#include "uikit/templates/IngameScreenBase.h"

namespace Modules::UiKit {

void IngameScreenBase::OnEnable() {
    Listen(settingsButton->Click, &IngameScreenBase::SettingsButton_OnClick);
    if (homeButton) Listen(homeButton->Click, &IngameScreenBase::HomeButton_OnClick);
}

}  // namespace Modules::UiKit
