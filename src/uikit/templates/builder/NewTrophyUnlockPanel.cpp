/*
 * Builds the trophy announcement on the active builder screen and picks its headline from the
 * earned level. Create instantiates and activates the panel and sets its text; showing and hiding
 * are separate calls for the owner.
 */
#include "uikit/templates/builder/NewTrophyUnlockPanel.h"

#include "uikit/IUiManager.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/templates/builder/BuilderScreen.h"
#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/templates/builder/TrophiesService.h"

namespace Modules::UiKit::Builder {

NewTrophyUnlockPanel* NewTrophyUnlockPanel::Create(const std::string& trophyType) {
    auto* screen = General::Services::GetRequiredService<IUiManager>()->ScreenManager().GetActiveScreen<BuilderScreen>();
    if (!screen) return nullptr;
    auto* panel = Instantiate(screen->NewTrophyUnlockPanel(), &screen->GetTransform());
    panel->Owner().SetActive(true);
    panel->Initialize(trophyType);
    return panel;
}

void NewTrophyUnlockPanel::Initialize(const std::string& trophyType) {
    // The earned level must already be raised by now: 1 reads as a new trophy, 2 or more as an
    // upgrade.
    const bool isFirst = IBuilderService::Get().TrophiesService().GetLevelTrophy(trophyType) == 1;
    const TrophyData* data = BuilderData::Instance().GetTrophyData(trophyType);
    headerLabel->text = isFirst ? headerLabelPrefix + (data ? data->title : "") + headerLabelPostfix : headerLabelUpgrade;
}

void NewTrophyUnlockPanel::Hide(const Callback& callback) {
    // The panel is deactivated before the callback runs, but not destroyed here.
    screenAnimations->Hide({this, [this, callback](ScreenAnimations&) {
                                Owner().SetActive(false);
                                callback.Call(this);
                            }});
}

}  // namespace Modules::UiKit::Builder
