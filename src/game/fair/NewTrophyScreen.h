#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "game/base/LevelTypes.h"
#include "game/gui/ScreenService.h"

namespace Modules::Meta {
class TrophyAnimator;
}

namespace Mirovane {

class LateGeometryRenderer;

/// Presents a new trophy in the lobby: it floats in front of everything, then flies to its place on the shelf.
class NewTrophyScreen final : public ScreenBase {
public:
    static std::string GetHeaderText(TrophyType trophyType, int trophyLevel);

    /// Must be called after showing the screen.
    void Initialize(TrophyType newTrophyType);
    // Called by the show animation when the trophy should appear.
    void Animator_OnItemShow_Internal();

protected:
    void OnWake() override { screenAnimator = GetComponent<Animator>(); }
    void OnEnable() override { Listen(continueButton->Click, &NewTrophyScreen::ContinueButton_OnClick); }
    void OnDestroy() override;

private:
    void ContinueButton_OnClick();
    static void SpawnVfx(Transform& parent);
    void DisposeLateGeometryRenderer();
    void DisposeTrophyAnimator();

    Ref<Button> continueButton;
    Ref<Label> headerLabel;
    Ref<Animator> screenAnimator;
    TrophyType trophyType = TrophyType::None;
    Ref<Modules::Meta::TrophyAnimator> trophyAnimator;
    Ref<SceneObject> trophyVfx;
    Ref<LateGeometryRenderer> lateGeometryRenderer;

    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewTrophyScreen, ScreenBase, continueButton, headerLabel)
};

}  // namespace Mirovane
