/*
 * Draws one segment of the wheel to suit its reward, and animates it after a spin. RefreshVisual
 * shows the look whose type matches the reward and fills in a ticket text or an item icon, so
 * SetupReward has to come first. The tweens carry this element as their id, which lets
 * HideWinEffect and OnDestroy stop them together.
 */
#include "game/roulette/RouletteElement.h"

#include <algorithm>

#include "engine/ui/UiTweens.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "meta/RouletteUtil.h"

namespace Mirovane::Roulette {

using Modules::Meta::RouletteUtil;

void RouletteElement::RefreshVisual() {
    if (!rewardInfo) throw InvalidOperationError();
    const RouletteRewardType type = rewardInfo->Type();
    for (RewardVisual& visual : rewardVisuals) RouletteUtil::SetObjectActive(*visual.root, visual.type == type);
    RewardVisual* visual = FindVisual();
    // If no look has the reward's type, all of them stay hidden.
    if (!visual) return;

    const bool isAvailable = rewardInfo->IsAvailable();
    visual->availableRoot->SetActive(isAvailable);
    visual->claimedRoot->SetActive(!isAvailable);
    const auto* tickets = dynamic_cast<const CurrencyRouletteRewardInfo*>(rewardInfo.get());
    if (visual->textInfo) visual->textInfo->text = tickets ? tickets->UiRewardText() : "";
    // Tickets have no inventory item, so the optional below must not be dereferenced for them.
    if (tickets) return;
    Sprite* icon = ServicesHub::Instance().AssetServices().Shop().LoadIcon(*rewardInfo->CreateInventoryItem());
    if (visual->activeIcon) visual->activeIcon->sprite = icon;
    if (visual->claimedIcon) visual->claimedIcon->sprite = icon;
}

// Needs a reward to be set. The pointer leads into rewardVisuals, so it is valid only until that
// vector changes.
RouletteElement::RewardVisual* RouletteElement::FindVisual() {
    const auto found = std::find_if(rewardVisuals.begin(), rewardVisuals.end(),
                                    [this](const RewardVisual& visual) { return visual.type == rewardInfo->Type(); });
    return found == rewardVisuals.end() ? nullptr : &*found;
}

void RouletteElement::ShowWinEffect() {
    idleRewardEffect->Play();
    if (const RewardVisual* visual = FindVisual()) Tweens::Scale(visual->root, 1.22f, 0.35f).SetEase(Ease::OutBack).SetId(this);
}

void RouletteElement::HideWinEffect() {
    idleRewardEffect->Stop();
    // The tween must end before the scale is reset, or it would go on enlarging the look.
    Tweens::Kill(this, TweenMatch::Id);
    for (RewardVisual& visual : rewardVisuals) visual.root->GetTransform().SetLocalScale({1, 1, 1});
}

// Mixes the shade half and half with the current colour, so a repeated call shades further.
// SetBackColor undoes it.
void RouletteElement::Shade() { Tweens::Recolor(back, Lerp(back->color, Color::Hex(0x8E5BFF), 0.5f), 0.25f).SetId(this); }

void RouletteElement::OnDestroy() { Tweens::Kill(this, TweenMatch::Id); }

}  // namespace Mirovane::Roulette
