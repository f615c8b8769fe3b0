/*
 * Forwards sound requests to the phone's native library and raises events for what the library
 * reports back. The public functions share one record, which holds the two events and the
 * initialized flag. Each request runs Initialize first, so callers may begin with any of them.
 */
#include "audio/older/KxSoundManager.h"

#include "engine/base/Statics.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

// Functions of the phone's native library, without effect on the desktop.
static void KxSoundsManagerInit(int, KxSoundManager::KxCallbackDelegate, KxSoundManager::KxCallbackDelegate) {}
static void KxSoundsManagerPlaySound(const KxSoundManager::Sound&, const std::string&) {}
static void KxSoundsManagerUpdateSound(const KxSoundManager::Sound&) {}
static void KxSoundsManagerStopSound(const std::string&) {}
static void KxSoundsManagerPauseSound(const std::string&, bool) {}
static void KxSoundsManagerSetListenerPosition(const Vector3&) {}

struct NativeEvents {
    Event<const std::string&> stopped, failed;
    bool initialized = false;
};
static NativeEvents& Native() {
    // The record is never deleted, so references returned by OnStoppedSound and OnErrorSound stay
    // valid. The reset clears it in place for the same reason; afterwards listeners must subscribe
    // again, and the next request initializes the library again.
    static auto* events = new NativeEvents();
    static const Statics::Reset reset{[] {
        events->stopped.Clear();
        events->failed.Clear();
        events->initialized = false;
    }};
    return *events;
}

Event<const std::string&>& KxSoundManager::OnStoppedSound() { return Native().stopped; }
Event<const std::string&>& KxSoundManager::OnErrorSound() { return Native().failed; }

void KxSoundManager::Initialize() {
    // The exchange sets the flag before the library is called, so a repeated call, even one made
    // during initialization, returns at once and the callbacks are registered once.
    if (std::exchange(Native().initialized, true)) return;
    KxSoundsManagerInit(SOURCE_AMOUNT, &OnStoppedSoundCallback, &OnErrorSoundCallback);
}

void KxSoundManager::PlaySound(const Sound& sound, const std::string& filePath) {
    Initialize();
    KxSoundsManagerPlaySound(sound, filePath);
}
void KxSoundManager::UpdateSound(const Sound& sound) {
    Initialize();
    KxSoundsManagerUpdateSound(sound);
}
void KxSoundManager::StopSound(const std::string& uid) {
    Initialize();
    KxSoundsManagerStopSound(uid);
}
void KxSoundManager::PauseSound(const std::string& uid, bool pause) {
    Initialize();
    KxSoundsManagerPauseSound(uid, pause);
}
void KxSoundManager::SetListenerPosition(const Vector3& position) {
    Initialize();
    KxSoundsManagerSetListenerPosition(position);
}

void KxSoundManager::OnStoppedSoundCallback(const std::string& uid) { OnStoppedSound().Raise(uid); }
void KxSoundManager::OnErrorSoundCallback(const std::string& error) {
    CustomDebug::LogError(error);
    OnErrorSound().Raise(error);
}

}  // namespace Modules::General
