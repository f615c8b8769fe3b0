/*
 * Plays a growing animation on its object when the id just unlocked is that of the item above it.
 */
#include "game/lobby/LobbyItemScaleOnUnlock.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/LobbyItem.h"

namespace Mirovane::Lobby {

void LobbyItemScaleOnUnlock::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().LobbyEvents().ItemShowedAfterUnlock,
           &LobbyItemScaleOnUnlock::LobbyEvents_OnItemShowedAfterUnlock);
}
void LobbyItemScaleOnUnlock::OnDestroy() { Tweens::Kill(this); }

void LobbyItemScaleOnUnlock::LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId) {
    if (itemId != ILobbyItem::IdOf(*this)) return;
    // Finishing a running tween brings back the full scale before it is read. Interrupted at 0.4
    // on the way to 1, the object would otherwise end at 0.4.
    Tweens::Complete(this);
    const Vector3 scale = GetTransform().LocalScale();
    GetTransform().SetLocalScale(0);
    Tweens::Scale(this, scale, 0.2f).SetId(this);
}

}  // namespace Mirovane::Lobby
