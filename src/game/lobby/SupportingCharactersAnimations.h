#pragma once
#include "game/base/Game.h"
#include "game/lobby/CrowCounterAnimations.h"

namespace Mirovane::Lobby {

/// An animal or a ball in the lobby, chosen at random each time it opens.
class SupportingCharactersAnimations final : public Component {
public:
    void ResetCharacters();

private:
    SceneObject* CreateCharacter();

    Ref<Transform> startWalkFatCat, middleWalkFatCat, finishWalkFatCat;
    Ref<Transform> ballRoot;
    Ref<Transform> startFlyCrow, placeCrowSits, finishFlyCrow;
    CrowCounterAnimations crowCounterAnimations;
    Ref<SceneObject> character;

    REFLECT(SupportingCharactersAnimations, Component, startWalkFatCat, middleWalkFatCat, finishWalkFatCat, ballRoot, startFlyCrow,
            placeCrowSits, finishFlyCrow, crowCounterAnimations)
};

}  // namespace Mirovane::Lobby
