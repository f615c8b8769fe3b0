/*
 * Places one randomly chosen visitor in the lobby and starts its animation. ResetCharacters
 * removes the previous visitor and keeps the new one, so that the next reset can remove it in
 * turn. CreateCharacter passes on the position markers and animations set on this component.
 */
#include "game/lobby/SupportingCharactersAnimations.h"

#include "engine/base/Random.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/lobby/BallAnimationsController.h"
#include "game/lobby/CrowAnimationsController.h"
#include "game/lobby/CrowCounterAnimationsController.h"
#include "game/lobby/FatCatAnimationsController.h"

namespace Mirovane::Lobby {

namespace Characters = Paths::SupportingCharacters;

void SupportingCharactersAnimations::ResetCharacters() {
    Destroy(character);
    character = CreateCharacter();
}

SceneObject* SupportingCharactersAnimations::CreateCharacter() {
    // Values without a case of their own, such as 0 and 1, give the cat, so it has more than one
    // chance where the others have one.
    switch (Random::Range(0, 5)) {
        case 2: {
            auto* crow = Assets::Create<CrowAnimationsController>(Characters::Crow, &GetTransform());
            // The markers are handed over before Fly, which starts the movement.
            crow->Initialize(startFlyCrow, placeCrowSits, finishFlyCrow);
            crow->Fly();
            return &crow->Owner();
        }
        case 3: {
            auto* crow = Assets::Create<CrowCounterAnimationsController>(Characters::CrowCounter, &GetTransform());
            crow->Initialize(crowCounterAnimations);
            crow->Appear();
            return &crow->Owner();
        }
        case 4: {
            // Created under ballRoot, not under this object like the others.
            auto* ball = Assets::Create<BallAnimationsController>(Characters::Ball, ballRoot);
            ball->PlayJump(true);
            return &ball->Owner();
        }
        default: {
            auto* cat = Assets::Create<FatCatAnimationsController>(Characters::FatCat, &GetTransform());
            cat->Initialize(startWalkFatCat, middleWalkFatCat, finishWalkFatCat);
            cat->Walk();
            return &cat->Owner();
        }
    }
}

}  // namespace Mirovane::Lobby
