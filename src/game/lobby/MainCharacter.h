#pragma once
#include "game/base/AbTestData.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// The main character, as selected by remote configuration.
class MainCharacter final : public Component {
protected:
    void OnWake() override;

private:
    OrderedMap<MainCharacterType, Ref<SceneObject>> characters{{MainCharacterType::Dovrin, {}}, {MainCharacterType::Kresh, {}}};
    REFLECT(MainCharacter, Component, characters)
};

}  // namespace Mirovane::Lobby
