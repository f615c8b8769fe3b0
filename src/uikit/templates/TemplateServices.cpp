/*
 * Connects the ready-made screens to sound, statistics, analytics and the UI manager through
 * static methods that keep no state. The currency and key methods look up the statistics manager
 * on each call and do without it if there is none, whereas hiding requires a UI manager.
 */
#include "uikit/templates/TemplateServices.h"

#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "platform/analytics/CommonEvents.h"
#include "uikit/IUiManager.h"
#include "uikit/sounds/UiSoundSettings.h"

namespace Modules::UiKit {

using General::Services;

void TemplateServices::Play(const SoundSettings& sound) { UiSoundSettings::PlaySound(sound.soundKey, sound.soundClip); }
void TemplateServices::PlayKey(const std::string& key) { UiSoundSettings::PlaySound(key); }

int TemplateServices::SoftCurrency() {
    const auto* statistics = Services::StatisticsManager();
    return statistics ? statistics->SoftCurrency() : 0;
}
// Without a statistics manager the amount is dropped. A negative amount takes currency away; the
// result isn't limited to zero here.
void TemplateServices::AddSoftCurrency(int amount) {
    if (auto* statistics = Services::StatisticsManager()) statistics->SetSoftCurrency(statistics->SoftCurrency() + amount);
}

int TemplateServices::Keys() {
    const auto* statistics = Services::StatisticsManager();
    return statistics ? statistics->CurrentKeysCount() : 0;
}
void TemplateServices::AddKeys(int amount) {
    if (auto* statistics = Services::StatisticsManager()) statistics->SetCurrentKeysCount(statistics->CurrentKeysCount() + amount);
}

void TemplateServices::SendVideoReward(const std::string& placement) { General::CommonEvents::SendAdVideoReward(placement); }

static UiScreenManager& Screens() { return Services::GetRequiredService<IUiManager>()->ScreenManager(); }
// Compares addresses, so another instance of the same screen class doesn't count.
bool TemplateServices::IsOpen(const UiScreen& screen) { return Screens().GetActiveScreen() == &screen; }
void TemplateServices::Hide(UiScreen& screen, Action onHidden) {
    // HideCurrent closes whichever screen is active, so without this check a late call would close
    // the next one.
    if (IsOpen(screen)) Screens().HideCurrent();
    onHidden.Call();
}
void TemplateServices::Hide(UiPopup& popup, Action onHidden) {
    Services::GetRequiredService<IUiManager>()->PopupManager().Hide(popup);
    onHidden.Call();
}

}  // namespace Modules::UiKit
