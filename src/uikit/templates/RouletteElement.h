/*
 * Declares the view of a single wheel segment. It shares the reward object with its owner, so a
 * change of isActive there shows at the next RefreshVisual. Win effect and colour are driven from
 * outside.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "meta/RouletteUtil.h"
#include "uikit/templates/RouletteData.h"

namespace Modules::UiKit {

using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Meta::RouletteUtil;

/// A segment as displayed.
class RouletteElement : public Engine::Component {
public:
    virtual const RouletteRewardPtr& RouletteReward() const { return rouletteReward; }
    // Swaps the reward only; icons and text change in Initialize.
    void SetRouletteReward(RouletteRewardPtr value) { rouletteReward = std::move(value); }
    /// Null: the segment stays empty.
    virtual void Initialize(RouletteRewardPtr reward);
    virtual void RefreshVisual();
    virtual void ShowWinEffect() { idleRewardEffect->Play(); }
    virtual void HideWinEffect() { idleRewardEffect->Stop(); }
    virtual void SetBackColor(const Engine::Color& color) { backImage->color = color; }

protected:
    // Keeps the effect from running before ShowWinEffect asks for it.
    void OnEnable() override { idleRewardEffect->Stop(); }
    // Ends tweens registered under this element, so that they don't go on while it is disabled.
    void OnDisable() override { Engine::Tweens::Kill(this); }

private:
    Ref<Image> backImage, activeIcon, claimedIcon;
    Ref<Label> textInfo;
    Ref<SceneObject> availableRoot, claimedRoot;
    Ref<ParticleSystem> idleRewardEffect;
    // RouletteScreen::Spin compares this pointer to find the winning segment.
    RouletteRewardPtr rouletteReward;

    REFLECT(RouletteElement, Engine::Component, backImage, activeIcon, claimedIcon, textInfo, availableRoot, claimedRoot, idleRewardEffect)
};

}  // namespace Modules::UiKit
