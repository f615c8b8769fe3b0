/*
 * Shows an earned trophy in the lobby and sends it to the shelf. Initialize stores the type, the
 * show animation then triggers the creation of the trophy, and the continue button starts the
 * flight. The trophy object outlives the screen: only the helpers used to present it are removed,
 * either on continue or when the screen is destroyed.
 */
#include "game/fair/NewTrophyScreen.h"

#include "engine/resources/Resources.h"
#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LayerManager.h"
#include "game/base/MetaEvents.h"
#include "game/base/Paths.h"
#include "game/camera/LateGeometryRenderer.h"
#include "game/fair/TrophiesService.h"
#include "game/fair/TrophyRoots.h"
#include "game/lobby/LobbyRoomService.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"
#include "meta/TrophyAnimator.h"

namespace Mirovane {

using Modules::Meta::TrophyAnimator;
using Trophies::TrophyRoots;

// The type matters only at level 1. Any other level gets the upgrade text, so a type missing from
// the switch throws only for a first trophy.
std::string NewTrophyScreen::GetHeaderText(TrophyType trophyType, int trophyLevel) {
    if (trophyLevel != 1) return "TROPHY UPGRADE";
    switch (trophyType) {
        case TrophyType::Bonus_Kitchen:
        case TrophyType::Bonus_Pirates:
            return "BONUS TROPHY";
        case TrophyType::Boss_Phone:
        case TrophyType::Boss_Diamond:
        case TrophyType::Boss_Safe:
            return "BOSS TROPHY";
        default:
            throw InvalidOperationError("There is no such trophy");
    }
}

void NewTrophyScreen::Initialize(TrophyType newTrophyType) {
    trophyType = newTrophyType;
    // Uses the earned level, so the new trophy must be counted before this call.
    headerLabel->text = GetHeaderText(trophyType, ServicesHub::Instance().Trophies().GetLevelTrophy(trophyType));
}

void NewTrophyScreen::Animator_OnItemShow_Internal() {
    ServicesHub& hub = ServicesHub::Instance();
    SceneObject* prefab = hub.Trophies().GetPrefabTrophy(trophyType, hub.Trophies().GetLevelTrophy(trophyType));
    const Ref room = hub.LobbyRoomService().ActiveRoom();  // null outside the lobby
    Transform* anchor = Lobby::LobbyRoomControllerExtension::GetAnchors(*room).NewTrophy();
    SceneObject* trophy = Instantiate(prefab, anchor);
    trophyVfx = Instantiate(Resources::Load<SceneObject>(Paths::Vfx::NewItemUnlock::Trophy), &trophy->GetTransform());
    lateGeometryRenderer = LateGeometryRenderer::Create(trophy);
    lateGeometryRenderer->GetTransform().SetParent(anchor, false);
    trophyAnimator = trophy->AddComponent<TrophyAnimator>();
    trophyAnimator->RunAppearanceToFloat();
    // The shelf receives the new object already here, before the player presses continue.
    TrophyRoots::Instance()->ReplaceTrophy(trophyType, trophy);
    hub.Sounds().Play(Sounds::AudioKeys::Ui::TrophyStand);
}

void NewTrophyScreen::ContinueButton_OnClick() {
    // Prevents a second click from starting another flight.
    continueButton->SetEnabled(false);
    screenAnimator->SetTrigger("HideVisual");
    ServicesHub::Instance().GameEventService().LobbyEvents().StartNewTrophyFlight();
    trophyAnimator->RunIdle();
    // Movement, rotation and scale run together for 0.3 seconds, and the effect is spawned after
    // them.
    Tweens::Sequence(this)
        .Append(Tweens::MoveLocal(trophyAnimator, Vector3(0), 0.3f))
        .Join(Tweens::RotateLocal(trophyAnimator, Vector3(0), 0.3f))
        .Join(Tweens::Scale(trophyAnimator, 1, 0.3f))  // trophies on the shelf may be smaller
        .Then([trophy = trophyAnimator] { SpawnVfx(trophy->GetTransform()); });
    // Runs at once, not after the sequence, so the trophy is back on the default layer while it
    // still flies. The animator is kept, because the tweens need it.
    DisposeLateGeometryRenderer();
}

void NewTrophyScreen::SpawnVfx(Transform& parent) {
    // The effect is removed again after 2 seconds.
    Destroy(Instantiate(Resources::Load<SceneObject>(Paths::Vfx::LobbyNewTrophySpawn), &parent), 2);
}

void NewTrophyScreen::DisposeLateGeometryRenderer() {
    if (lateGeometryRenderer) Destroy(&lateGeometryRenderer->Owner());
    lateGeometryRenderer = nullptr;
    Destroy(trophyVfx);
    // Null if the screen closes before the animation has made the trophy appear.
    if (!trophyAnimator) return;
    trophyAnimator->Owner().SetLayerRecursively(Hc::HelperClasses::LayerManager::DefaultLayer);
    trophyAnimator->RunIdle();
}

// Puts the trophy into its final pose at once, in case the screen is destroyed before the flight
// has ended.
void NewTrophyScreen::DisposeTrophyAnimator() {
    if (!trophyAnimator) return;
    Transform& trophy = trophyAnimator->GetTransform();
    trophy.SetLocalPosition(Vector3(0));
    trophy.SetLocalRotation(Quaternion(1, 0, 0, 0));
    trophy.SetLocalScale(1);
    // Removes just the component; the trophy itself stays on the shelf.
    Destroy(trophyAnimator.Get());
    trophyAnimator = nullptr;
}

void NewTrophyScreen::OnDestroy() {
    DisposeLateGeometryRenderer();
    DisposeTrophyAnimator();
    Tweens::Kill(this);
}

}  // namespace Mirovane
