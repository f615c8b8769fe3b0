#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ISoundsService;
}

namespace Mirovane {

/// A place for a star, which lights up when it was earned.
class Star final : public Component {
public:
    TweenSequence Show(float duration);
    void Hide();
    /// A copy of the lit star flies away; the star itself stays lit.
    TweenSequence Drop(Transform& target, float duration, const Action& dropCallback);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    Ref<Transform> starActive;
    Ref<SceneObject> starActiveClone;
    REFLECT(Star, Component, starActive)
};

/// The stars of a level: they light up one by one, and later drop a hammer each.
class StarsResultController final : public Component {
public:
    static constexpr float StarDuration = 0.15f;

    void Hide();
    int GetAvailableStarsCount() const { return static_cast<int>(stars.size()); }
    TweenSequence Show(int starsCount);
    TweenSequence DropStars(int startIndex, int starsCount, const Action& dropCallback);

protected:
    void OnWake() override;

private:
    Action Sound(const char* prefix, int star) const;

    std::vector<Ref<Star>> stars;
    Ref<Transform> targetDropStars;
    ISoundsService* soundsService = nullptr;
    REFLECT(StarsResultController, Component, stars, targetDropStars)
};

/// Light that breathes and turns behind what was won.
class ResultScreenHighlightAnimation final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override { Tweens::Kill(this); }
    REFLECT(ResultScreenHighlightAnimation, Component)
};

}  // namespace Mirovane
