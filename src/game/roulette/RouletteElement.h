/*
 * Connects a reward with the scene objects that can display it. A segment holds several looks, and
 * shows those whose type equals that of its reward. The owner passes in the reward, calls
 * RefreshVisual and sets the back colour.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/roulette/RouletteRewards.h"

namespace Mirovane::Roulette {

/// A segment of the wheel.
class RouletteElement final : public Component {
public:
    /// The look of one type of reward.
    struct RewardVisual {
        // A look left at None matches none of the reward classes, so it is never shown.
        RouletteRewardType type = RouletteRewardType::None;
        Ref<SceneObject> root;
        Ref<Image> activeIcon, claimedIcon;
        Ref<Label> textInfo;
        Ref<SceneObject> availableRoot, claimedRoot;
        REFLECT_RECORD(RewardVisual, type, root, activeIcon, claimedIcon, textInfo, availableRoot, claimedRoot)
    };

    // Only stores the reward; the segment looks the same until RefreshVisual is called.
    void SetupReward(std::shared_ptr<Mirovane::RouletteRewardInfo> reward) { rewardInfo = std::move(reward); }
    // The method shares its name with the reward class, so inside this class the type has to be
    // written with its namespace.
    const std::shared_ptr<Mirovane::RouletteRewardInfo>& RouletteRewardInfo() const { return rewardInfo; }
    void RefreshVisual();
    void ShowWinEffect();
    void HideWinEffect();
    void SetBackColor(const Color& color) { back->color = color; }
    /// Darkens it behind the winning segment.
    void Shade();

protected:
    void OnWake() override { idleRewardEffect->Stop(); }
    void OnDestroy() override;

private:
    RewardVisual* FindVisual();

    Ref<Image> back;
    std::vector<RewardVisual> rewardVisuals;
    Ref<ParticleSystem> idleRewardEffect;
    std::shared_ptr<Mirovane::RouletteRewardInfo> rewardInfo;

    REFLECT(RouletteElement, Component, back, rewardVisuals, idleRewardEffect)
};

}  // namespace Mirovane::Roulette
