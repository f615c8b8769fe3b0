/*
 * Creates the announcement under the GUI root and sets its header from the same text rules as
 * NewTrophyScreen. The earned level is read during creation, so the trophy must be counted
 * beforehand.
 */
#include "game/fair/NewTrophyUnlockPanel.h"

#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/fair/NewTrophyScreen.h"
#include "game/fair/TrophiesService.h"

namespace Mirovane::Gui {

NewTrophyUnlockPanel* NewTrophyUnlockPanel::Create(TrophyType trophyType) {
    auto* panel =
        Assets::Create<NewTrophyUnlockPanel>(Paths::Screens::NewTrophyUnlockPanel, &GameManager::Instance()->GuiRoot()->GetTransform());
    panel->Initialize(trophyType);
    return panel;
}

void NewTrophyUnlockPanel::Initialize(TrophyType trophyType) {
    headerLabel->text = NewTrophyScreen::GetHeaderText(trophyType, ServicesHub::Instance().Trophies().GetLevelTrophy(trophyType));
}

// The callback is captured by copy, as it runs later, when the hide animation reports back.
void NewTrophyUnlockPanel::Hide(const Callback& callback) {
    screenAnimations->Hide({this, [this, callback](ScreenAnimations&) { callback(this); }});
}

}  // namespace Mirovane::Gui
