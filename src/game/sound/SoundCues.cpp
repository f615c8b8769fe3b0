/*
 * Turns game events into sounds: components subscribe in OnEnable, and a raised event then plays
 * its key through the sounds service. The shared base fetches both services in OnWake, which
 * therefore has to run before OnEnable. Some components also play a sound at once or after a
 * delay, and the fair's puts its own music in place of the game's while it is enabled.
 */
#include "game/sound/SoundCues.h"

#include <algorithm>

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

using Sounds::AudioKeys::Ui;

/// The key for an index, limited to the last one.
template <size_t count>
static const char* Pick(const std::array<const char*, count>& keys, int index) {
    // With three keys, index -1 gives the first, 1 the second and 7 the third. The array must not
    // be empty: the upper limit would be -1, below the lower one, which std::clamp doesn't allow.
    return keys[static_cast<size_t>(std::clamp(index, 0, static_cast<int>(count) - 1))];
}

void SoundCues::OnWake() {
    soundsService = &ServicesHub::Instance().Sounds();
    gameEventService = &ServicesHub::Instance().GameEventService();
}

AudioSource* SoundCues::SourceOf(const AudioSourceWrapperPtr& sound) {
    // The cast gives null both for a null pointer and for a wrapper that isn't a Component, so one
    // test covers both.
    const auto* handle = dynamic_cast<Component*>(sound.Get());
    return handle ? handle->GetComponent<AudioSource>() : nullptr;
}

void ChestsScreenSoundsController::OnEnable() {
    static constexpr std::array KeySounds = {Ui::StarMini01, Ui::StarMini02, Ui::StarMini03};
    Play(Sounds::MotionKeys::ChestsLand);
    ChestEvents& chests = gameEventService->ChestEvents();
    PlayOn(chests.ChestOpenBegan, Ui::ChestOpen);
    PlayOn(chests.ChestItemClaimed, Ui::ConfettiDrop);
    // PlayOn ties an event to one fixed key, but here the key depends on the index: 0 plays
    // StarMini01, 2 and above StarMini03.
    Listen(chests.NineChestsKeyShowed, this, [this](int keyIndex) { Play(Pick(KeySounds, keyIndex)); });
}

void SingleChestSoundController::OnEnable() { PlayOn(gameEventService->ChestEvents().ChestOpenBegan, Ui::ChestBigOpen); }
void SingleChestSoundController::OnStart() {
    Tweens::Sequence(this).Wait(0.3f).Then([this] { Play(Ui::ChestRespawnRotate); });
}
// The sequence's lambda holds a bare this, so a chest destroyed within the 0.3 seconds must take
// the sequence with it.
void SingleChestSoundController::OnDestroy() { Tweens::Kill(this); }

void KeySoundController::OnEnable() {
    KeyEvents& keys = gameEventService->KeyEvents();
    PlayOn(keys.KeyCollected, Ui::KeyCollect);
    PlayOn(keys.KeyFlying, Ui::KeyFlying);
    PlayOn(keys.KeyBoxDestroyed, Ui::KeyTargetBreakFinal);
}

void ShopSoundsController::OnEnable() { PlayOn(gameEventService->GalleryEvents().GridItemsShowBegan, Ui::ShopObjectRespawn); }

void PowerMeterSoundsController::OnEnable() {
    static constexpr std::array HitKeys = {Ui::PowerMeter01, Ui::PowerMeter02, Ui::PowerMeter03};
    Play(Ui::ShopEnter);
    // Counted from zero: 0 hits play PowerMeter01, 1 plays PowerMeter02, 2 or more PowerMeter03.
    Listen(gameEventService->PowerMeterEvents().OnHitStart, this, [this](int hits) { Play(Pick(HitKeys, hits)); });
}

void FunFairSoundsController::OnEnable() {
    // Leaves the saved setting alone, so IsMusicEnabled below still tells what the player chose.
    soundsService->PauseMusic();
    // Played as a sound, since music is paused at the fair, so the music setting must be checked here.
    if (soundsService->IsMusicEnabled()) musicWrapper = Play(Ui::MusicBuilder);
    FunFairEvents& fair = gameEventService->FunFairEvents();
    PlayOn(fair.CameraZoomedIn, Ui::CameraZoomIn);
    PlayOn(fair.CameraZoomedOut, Ui::CameraZoomOut);
    PlayOn(fair.TrophyAppeared, Ui::TrophyUpgrade);
    // Two locations open silently.
    Listen(fair.LocationVisualUnlockStarted, this, [this](const std::string& locationId) {
        if (locationId != "Horror" && locationId != "PrincessCastle") Play(Ui::OpenNewSection);
    });
    PlayOn(fair.ItemVariantPreviewed, Ui::BuildChoose);
    PlayOn(fair.ItemUnlocked, Ui::BuildingCompleted);
    PlayOn(gameEventService->FunFairDecorEvents().ItemOpened, Ui::BuildingCompleted);
}

void FunFairSoundsController::OnDisable() {
    // Without this, the fair's track could go on under the game's music. UnpauseMusic then reads
    // the setting afresh, so a player who switched music off at the fair gets none back.
    SafeStop(musicWrapper);
    soundsService->UnpauseMusic();
}

void LobbySoundsController::OnEnable() { PlayOn(gameEventService->LobbyEvents().ItemShowedAfterUnlock, Ui::LobbyItemUnlock); }

}  // namespace Mirovane
