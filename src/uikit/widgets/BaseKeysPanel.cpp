#include "uikit/widgets/BaseKeysPanel.h"

#include "engine/ui/UiTweens.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void BaseKeysPanel::ShowKeys(int keysCount, const Engine::Action& callback) {
    Tweens::Kill(this);
    Reset();
    activeKeysCount = std::clamp(keysCount, 0, static_cast<int>(keyIcons.size()));
    auto keys = Tweens::Sequence();
    for (int i = 0; i < activeKeysCount; ++i) {
        const auto scale = [this, i](float value) {
            if (i < activeKeysCount) keyIcons[static_cast<size_t>(i)]->GetTransform().SetLocalScale(value);  // not spent yet
        };
        keys.Insert(keysTimeOffset * static_cast<float>(i),
                    Tweens::Value(this, 0.0f, 1.0f, keysScaleUpDuration, scale).SetEase(keysScaleUpCurve).OnComplete(this, [this, i] {
                        ShowEffect(i);
                    }));
    }
    movement = Tweens::Sequence()
                   .SetTarget(this)
                   .Append(Tweens::Fade(canvasGroup, 1, fadeInDuration).SetEase(fadeInCurve))
                   .Append(keys)
                   .OnComplete(callback);
}

void BaseKeysPanel::HideKeys(const Engine::Action& callback) {
    movement.Kill();  // a key that was just spent continues to shrink
    auto keys = Tweens::Sequence();
    for (float time = 0; activeKeysCount > 0; time += keysTimeOffset) keys.Insert(time, ShrinkLastKey());
    movement = Tweens::Sequence()
                   .SetTarget(this)
                   .Append(keys)
                   .Append(Tweens::Fade(canvasGroup, 0, fadeOutDuration).SetEase(fadeOutCurve))
                   .OnComplete(this, &BaseKeysPanel::Reset)
                   .OnComplete(callback);
}

bool BaseKeysPanel::TryHideLastKey() {
    if (activeKeysCount == 0) return false;
    ShrinkLastKey();
    return true;
}

void BaseKeysPanel::Reset() {
    canvasGroup->alpha = 0;
    ResetKeys();
}

void BaseKeysPanel::ResetKeys() {
    for (Engine::Image* key : keyIcons) {
        key->Owner().SetActive(true);
        key->GetTransform().SetLocalScale(0);
    }
}

Engine::Tween BaseKeysPanel::ShrinkLastKey() {
    return Tweens::Scale(keyIcons[static_cast<size_t>(--activeKeysCount)], 0, keysScaleDownDuration)
        .SetEase(keysScaleDownCurve)
        .SetTarget(this);
}

void BaseKeysPanel::ShowEffect(int index) {
    if (index >= activeKeysCount || static_cast<size_t>(index) >= keyEffects.size() || !keyEffects[static_cast<size_t>(index)]) return;
    keyEffects[static_cast<size_t>(index)]->Play();
    OnKeyShown(index);
}

}  // namespace Modules::UiKit
