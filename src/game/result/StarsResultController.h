#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"
#include "game/result/Star.h"

namespace Hc::Services {
class ISoundsService;
}

namespace Mirovane {

/// A level's stars: they light up one by one, and later drop a hammer each.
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
    Action Sound(const char* key) const;

    std::vector<Ref<Star>> stars;
    Ref<Transform> targetDropStars;
    ISoundsService* soundsService = nullptr;
    REFLECT(StarsResultController, Component, stars, targetDropStars)
};

}  // namespace Mirovane
