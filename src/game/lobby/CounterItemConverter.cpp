#include "game/lobby/CounterItemConverter.h"

#include "meta/NamedParts.h"

namespace Mirovane::Lobby {

using namespace Modules::Meta;

void CounterItemConverter::OnWake() {
    for (Transform* part : FindParts(Parent(), Suffix(), true)) parts.emplace_back(&part->Owner());
}

void CounterItemConverter::SetPartsActive(bool isActive) {
    for (SceneObject* part : parts)
        if (part) part->SetActive(isActive);  // at exit they may be destroyed first
}

}  // namespace Mirovane::Lobby
