/*
 * Shows the boss's title and picture for a few seconds. The panel is hidden on waking and listens
 * for the first grinding; the handler decides whether the intro is due, and RunIntro shows the
 * panel and hides it at the end.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Introduces the boss before the first grinding, once per level.
class BossIntroPanel final : public Component {
public:
    // Doesn't check whether this level's intro was already shown, and needs an active boss level
    // with its data set.
    void RunIntro();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override { Tweens::Kill(this); }

private:
    void BossEvents_OnFirstGrindStarted();

    Ref<CanvasGroup> canvasGroup;
    Ref<Label> titleLabel;
    Ref<RectTransform> alertSignAnchor, alertTextAnchor;
    Ref<Image> bossImage;
    Ref<ParticleSystem> backParticleSystem;
    REFLECT(BossIntroPanel, Component, canvasGroup, titleLabel, alertSignAnchor, alertTextAnchor, bossImage, backParticleSystem)
};

}  // namespace Mirovane
