#pragma once
#include "engine/base/Random.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "uikit/sounds/UiSoundPlayer.h"

namespace Modules::UiKit {

/// The kit's money counter. It bounces when it changes, and money can fly into its icon.
class MoneyWidget final : public Engine::Component {
public:
    Engine::Event<> OnFlightStart, OnFlightEnd;

    /// The number on the label; 0 if it isn't a number.
    int MoneyCount() const;
    void SetMoneyCount(int value);
    void Initialize(int count) { SetMoneyCount(count); }
    /// Shows the player's balance, if available.
    void Initialize();
    General::IStatisticsManager* StatisticsManager() const { return General::Services::StatisticsManager(); }
    void SetValueWithBounce(int value);
    /// Spawns that many icons (0: the default number), which fly into the counter. They are its children, so only what
    /// follows the counter in the template covers them. Ends a flight in progress without raising OnFlightEnd.
    void CreateVisualMoney(const Engine::Transform& appearRoot, int count);

protected:
    void OnDestroy() override;

private:
    void StopFlight();
    Engine::SceneObject* MakeMoney(const Engine::Vector3& position);
    Engine::TweenSequence FlightOf(Engine::SceneObject& money, const Engine::Vector3& from);

    Engine::Ref<Engine::Label> moneyText;
    Engine::Ref<Engine::Transform> bounceRoot;
    Engine::Ref<Engine::Image> currencyIcon;
    Engine::Ref<UiSoundPlayer> flightSoundPlayer;
    Engine::Ref<Engine::SceneObject> visualMoneyPrefab;
    int visualMoneyCount = 10;
    float appearDuration = 0.5f;
    float flightDuration = 0.5f;
    float radiusAppearMoney = 0.65f;  // in world units, not canvas units

    Engine::TweenSequence bounceTween, flightMoneySequence;
    std::vector<Engine::Ref<Engine::SceneObject>> flyingMoney;
    Engine::RandomSource random{Engine::Random::CosmeticSeed()};

    REFLECT(MoneyWidget, Engine::Component, moneyText, bounceRoot, currencyIcon, flightSoundPlayer, visualMoneyPrefab, visualMoneyCount,
            appearDuration, flightDuration, radiusAppearMoney)
};

}  // namespace Modules::UiKit
