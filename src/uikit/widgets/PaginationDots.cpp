#include "uikit/widgets/PaginationDots.h"

#include "engine/ui/Canvas.h"
#include "uikit/widgets/Copies.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void PaginationDots::Initialize(int count, int activeIndex) {
    ShowCopies(dotsPool, dotPrefab, GetTransform(), count);
    activeDot->SetAsLastSibling();
    if (count == 0) return;
    Engine::Canvas::LayoutAll();
    activeDot->SetPosition(dotsPool[static_cast<size_t>(std::clamp(activeIndex, 0, count - 1))]->Position());
}

void PaginationDots::ChangeActiveIndex(int activeIndex) {
    if (activeIndex < 0 || activeIndex >= static_cast<int>(dotsPool.size())) return;
    StopMove();
    const auto moveDot = [dot = activeDot, target = dotsPool[static_cast<size_t>(activeIndex)]] { dot->SetPosition(target->Position()); };
    sequence = Tweens::Sequence()
                   .Append(Tweens::Scale(activeDot, 0, dotMoveTime / 2))
                   .Then(moveDot)
                   .Append(Tweens::Scale(activeDot, 1, dotMoveTime / 2));
}

void PaginationDots::StopMove() {
    if (activeDot) Tweens::Kill(activeDot);
    sequence.Kill();
}

}  // namespace Modules::UiKit
