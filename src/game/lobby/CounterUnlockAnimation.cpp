/*
 * Finds an item's parts on waking and sorts them once, so that later animations just walk through
 * the list. When the lobby reports an unlocked item with this object's id, a single sequence is
 * built for the parts. In it, each part grows to full size and gets a spawn effect at its own
 * start time.
 */
#include "game/lobby/CounterUnlockAnimation.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyItem.h"
#include "game/lobby/LobbyItemSpawnVfx.h"
#include "meta/NamedParts.h"

namespace Mirovane::Lobby {

using namespace Modules::Meta;

// The last of several parts starts at 1.9 and is full-sized at 2.0, however many there are.
static constexpr float LastStart = 1.9f, GrowTime = 0.1f;  // seconds

const std::string& CounterUnlockAnimation::GetItemId() const { return ILobbyItem::IdOf(*this); }

void CounterUnlockAnimation::OnWake() {
    std::vector<Transform*> found = FindParts(Parent(), Suffix(), false);
    // Measured along this object's own x axis, so parts at -2 and 2 rank equally, after one at
    // 0.5.
    SortBy(found, [this](const Transform& part) { return std::abs(GetTransform().InverseTransformPoint(part.Position()).x); });
    parts.assign(found.begin(), found.end());
}

void CounterUnlockAnimation::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemShowedAfterUnlock,
           &CounterUnlockAnimation::LobbyEvents_OnItemShowedAfterUnlock);
}
void CounterUnlockAnimation::OnDestroy() { Tweens::Kill(this); }

void CounterUnlockAnimation::LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId) {
    if (itemId == GetItemId()) RunAppearAnimation();
}

void CounterUnlockAnimation::RunAppearAnimation() {
    // A repeated call starts afresh, without the old sequence still scaling the same parts.
    Tweens::Kill(this);
    auto sequence = Tweens::Sequence(this);
    // 20 parts start 1.9 / 19 = 0.1 seconds apart. A single part starts at once, which avoids a
    // division by zero.
    const float step = parts.size() > 1 ? LastStart / static_cast<float>(parts.size() - 1) : 0;
    for (size_t i = 0; i < parts.size(); ++i) {
        const Ref<Transform>& part = parts[i];
        const float start = step * static_cast<float>(i);
        // Done immediately rather than in the sequence, so that parts stay invisible until their
        // turn.
        part->SetLocalScale(0);
        sequence.Insert(start, Tweens::Scale(part, 1, GrowTime));
        sequence.Insert(start, [this, part] { LobbyItemSpawnVfx::Spawn(part, GetItemId()); });
    }
}

}  // namespace Mirovane::Lobby
