#include "game/lobby/CounterItemConverter.h"

#include "game/lobby/NamedParts.h"

namespace Mirovane::Lobby {

void CounterItemConverter::OnWake() {
    for (Transform* part : FindParts(Parent(), Suffix(), true)) parts.emplace_back(&part->Owner());
}

void CounterItemConverter::SetPartsActive(bool isActive) {
    for (SceneObject* part : parts)
        if (part) part->SetActive(isActive);  // in the end they may go first
}

}  // namespace Mirovane::Lobby
