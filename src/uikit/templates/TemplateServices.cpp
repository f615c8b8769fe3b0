#include "uikit/templates/TemplateServices.h"

#include "engine/base/Log.h"
#include "framework/Services.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "platform/analytics/CommonEvents.h"
#include "uikit/IUiManager.h"

namespace Modules::UiKit {

using General::Services;

// A program may lack some of the sounds, in which case its sound manager may throw.
void TemplateServices::Play(const SoundSettings& sound) {
    auto* manager = Services::SoundManager();
    if (manager && !sound.soundKey.empty())
        Engine::Guarded("A screen's sound", nullptr, [&] { manager->AddSoundAndPlay(sound.soundKey, sound.soundClip); });
}

void TemplateServices::PlayKey(const std::string& key) {
    auto* manager = Services::SoundManager();
    if (manager && !key.empty()) Engine::Guarded("A screen's sound", nullptr, [&] { manager->Play(key); });
}

int TemplateServices::SoftCurrency() {
    const auto* statistics = Services::StatisticsManager();
    return statistics ? statistics->SoftCurrency() : 0;
}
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

void TemplateServices::Hide(UiScreen& screen) {
    UiScreenManager& screens = Services::GetRequiredService<IUiManager>()->ScreenManager();
    if (screens.GetActiveScreen() == &screen) screens.HideCurrent();
}
void TemplateServices::Hide(UiPopup& popup) { Services::GetRequiredService<IUiManager>()->PopupManager().Hide(popup); }

}  // namespace Modules::UiKit
