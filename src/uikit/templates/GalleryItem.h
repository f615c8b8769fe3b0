/*
 * Declares the grid cell, which the gallery creates once and binds to changing records through
 * Initialize. That call has to come first, since nearly everything else reads the record it
 * stores. The cell never writes to the record: it keeps its own isAvailable and tells the gallery
 * of a choice through the callback.
 */
#pragma once
#include <optional>

#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "uikit/sounds/UiSoundPlayer.h"
#include "uikit/templates/GalleryItemData.h"

namespace Modules::UiKit {

using Engine::Image;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;

/// A cell of the gallery's grid, which shows an item.
class GalleryItem final : public Engine::Component, public Engine::PointerClickHandler {
public:
    using Selected = Engine::Delegate<void(GalleryItem&)>;

    bool IsAvailable() const { return isAvailable; }
    // Sets only the flag, without updating the backgrounds or loading the icon.
    void SetIsAvailable(bool value) { isAvailable = value; }
    /// Also notifies the gallery.
    void SetIsSelected(bool value);
    void ShowSelection(bool isSelected);
    // A null closedSprite brings back the template's own sprite, even if the cell showed a
    // placeholder before.
    void Initialize(GalleryItemDataPtr newData, Selected onSelectedCallback, const Ref<Sprite>& closedSprite);
    void LoadIcon();
    // Also selects the cell, so the callback runs during this call.
    void Open();
    /// Scales it up from 0.
    Engine::Tween Grow(float duration);
    void ShowNewIndicator() { newItemIndicator->SetActive(true); }
    void OnPointerClick(const Engine::PointerEvent& event) override;

protected:
    void OnDestroy() override { Engine::Tweens::Kill(GetTransform()); }

private:
    void ShowBackgrounds();

    Ref<Image> icon;
    Ref<SceneObject> loadingIndicator, closedBackground, openedBackground, selectedBorder, premiumBackground, premiumBorder,
        premiumSelectedBorder, newItemIndicator;
    Ref<UiSoundPlayer> unlockSoundPlayer, selectedSoundPlayer;
    float scaleAnimationTime = 0.3f;
    Ref<ParticleSystem> confettiFX;
    Selected onSelected;
    GalleryItemDataPtr data;
    // The optional tells a sprite not yet read from one that was read and is null; a plain Ref
    // could not.
    std::optional<Ref<Sprite>> defaultClosedSprite;  // from the template, where it may be null
    // Initialize sets it for an opened or premium item, and Open sets it later.
    bool isAvailable = false;

    REFLECT(GalleryItem, Engine::Component, icon, loadingIndicator, closedBackground, openedBackground, selectedBorder, premiumBackground,
            premiumBorder, premiumSelectedBorder, newItemIndicator, unlockSoundPlayer, selectedSoundPlayer, scaleAnimationTime, confettiFX)
};

}  // namespace Modules::UiKit
