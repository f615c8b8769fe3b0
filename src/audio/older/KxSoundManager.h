#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Modules::General {

/// The phone's native sound engine. The desktop has none: nothing is played, and the callbacks are never called.
class KxSoundManager {
public:
    static constexpr int SOURCE_AMOUNT = 28;
    using KxCallbackDelegate = void (*)(const std::string& uid);

    struct Sound {
        std::string uid;
        float volume = 1, pitch = 1;
        bool looped = false;
        Engine::Vector3 position{0, 0, 0};
        float minDistance = 1, maxDistance = 500;
    };

    static Engine::Event<const std::string&>& OnStoppedSound();
    static Engine::Event<const std::string&>& OnErrorSound();

    static void Initialize();
    static void PlaySound(const Sound& sound, const std::string& filePath);
    static void UpdateSound(const Sound& sound);
    static void StopSound(const std::string& uid);
    static void PauseSound(const std::string& uid, bool pause);
    static void SetListenerPosition(const Engine::Vector3& position);

    // Called by the native engine.
    static void OnStoppedSoundCallback(const std::string& uid);
    static void OnErrorSoundCallback(const std::string& error);
};

}  // namespace Modules::General
