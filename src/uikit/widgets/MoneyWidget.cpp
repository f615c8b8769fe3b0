#include "uikit/widgets/MoneyWidget.h"

#include <fmt/format.h>

#include "engine/ui/LayoutElement.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/extensions/StringExtension.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;
using Engine::Ease;
using Engine::SceneObject;
using Engine::Transform;
using Engine::Vector3;

static constexpr float BounceScale = 1.1f, BounceDuration = 0.09f;  // in each direction

int MoneyWidget::MoneyCount() const { return General::StringExtension::ParseInt(moneyText->text); }
void MoneyWidget::SetMoneyCount(int value) { moneyText->text = fmt::format("{}", value); }

void MoneyWidget::Initialize() {
    if (const auto* statistics = StatisticsManager()) SetMoneyCount(statistics->SoftCurrency());
}

void MoneyWidget::SetValueWithBounce(int value) {
    SetMoneyCount(value);
    if (bounceTween.IsAlive()) return;
    bounceTween = Tweens::Sequence()
                      .Append(Tweens::Scale(bounceRoot, BounceScale, BounceDuration).SetEase(Ease::Linear))
                      .Append(Tweens::Scale(bounceRoot, 1, BounceDuration).SetEase(Ease::Linear));
}

// ---- flying money

static Vector3 RandomInSphere(Engine::RandomSource& random) {
    for (;;) {
        const Vector3 position(random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f));
        if (glm::dot(position, position) <= 1) return position;
    }
}

void MoneyWidget::CreateVisualMoney(const Transform& appearRoot, int count) {
    StopFlight();
    const Vector3 position = appearRoot.Position();
    flightMoneySequence = Tweens::Sequence(this).Then([this] { OnFlightStart.Raise(); });
    const int iconCount = count > 0 ? count : visualMoneyCount;
    for (int i = 0; i < iconCount; ++i) flightMoneySequence.Insert(0, FlightOf(*MakeMoney(position), position));
    flightMoneySequence.Insert(appearDuration, {this, [this] { flightSoundPlayer->Play(); }});
    flightMoneySequence.OnComplete(this, [this] {
        flyingMoney.clear();
        OnFlightEnd.Raise();
    });
}

SceneObject* MoneyWidget::MakeMoney(const Vector3& position) {
    SceneObject* money = Engine::Instantiate(visualMoneyPrefab.Get(), &GetTransform());
    money->SetActive(true);
    if (auto* image = money->GetComponent<Engine::Image>()) {
        image->sprite = currencyIcon->sprite;
        money->GetRectTransform()->SetSize(currencyIcon->Owner().GetRectTransform()->Size());
    }
    money->AddComponent<Engine::LayoutElement>()->ignoresLayout = true;  // the counter is usually a row
    money->GetTransform().SetPosition(position);
    money->GetTransform().SetLocalScale(0);
    flyingMoney.emplace_back(money);
    return money;
}

Engine::TweenSequence MoneyWidget::FlightOf(SceneObject& money, const Vector3& from) {
    const Vector3 spread = from + RandomInSphere(random) * radiusAppearMoney;
    return Tweens::Sequence()
        .Append(Tweens::Scale(money, 1, appearDuration).SetEase(Ease::OutQuart))
        .Join(Tweens::Move(money, spread, appearDuration).SetEase(Ease::OutQuart))
        .Append(Tweens::Move(money, currencyIcon->GetTransform().Position(), flightDuration).SetEase(Ease::OutQuart))
        .Then([money = Engine::Ref<SceneObject>(&money)] { Engine::Destroy(money); });
}

void MoneyWidget::StopFlight() {
    flightMoneySequence.Kill();
    for (SceneObject* money : std::exchange(flyingMoney, {})) Engine::Destroy(money);
}

void MoneyWidget::OnDestroy() {
    bounceTween.Kill();
    flightMoneySequence.Kill();
}

}  // namespace Modules::UiKit
