/*
 * Runs a tapping level: each click on the target advances the hit count, the progress bar and the
 * effects, until the last hit hides the object and sends the stars to the settings' callback.
 */
#include "uikit/showcase/ShowcaseLevelScreen.h"

#include "engine/base/Time.h"

namespace Modules::UiKit::Showcase {

void ShowcaseLevelScreen::OnEnable() {
    IngameScreenBase::OnEnable();
    Listen(target->Click, &ShowcaseLevelScreen::Target_OnClick);
}

void ShowcaseLevelScreen::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    IngameScreenBase::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<LevelSettings>(screenSettings);
    hits = 0;
    time = 0;
    progressBar->SetProgress(0);
    breakable->Owner().SetActive(true);
    breakable->SetLocalScale(1);
    for (size_t i = 0; i < keyComponents.size(); ++i) keyComponents[i]->SetActive(static_cast<int>(i) < settings->keys);
}

void ShowcaseLevelScreen::OnUpdate() {
    if (hits > 0) time += Engine::Time::Delta();
}

void ShowcaseLevelScreen::Target_OnClick() {
    if (hits == HitsToBreak) return;
    if (!hitSounds.empty()) TemplateServices::PlayKey(hitSounds[static_cast<size_t>(hits) % hitSounds.size()]);
    progressBar->SetProgress(static_cast<float>(++hits) / HitsToBreak);
    // A punch may still be running from the last tap; without the reset, its leftover scale would
    // distort the next one.
    Engine::Tweens::Kill(breakable);
    breakable->SetLocalScale(1);
    hitEffect->Restart();
    if (hits < HitsToBreak) {
        Engine::Tweens::PunchScale(breakable, 0.25f, {.punch = {0.12f, -0.12f, 0}});
        return;
    }
    breakable->Owner().SetActive(false);
    breakEffect->Restart();
    // The stars are fixed now, because time keeps counting in OnUpdate during the delay. Breaking
    // the object after 5 seconds gives 2.
    CallLater(this, 1, [this, stars = Stars()] { settings->onFinished.Call(stars); });
}

}  // namespace Modules::UiKit::Showcase
