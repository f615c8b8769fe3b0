/*
 * Measures starting a sound among others that are playing, and loading all sounds. The first
 * benchmark records instead of running frames, and clears the scene at its end so that its 21
 * sources don't remain. The second needs no scene objects.
 */
#include <benchmark/benchmark.h>

#include "engine/audio/Audio.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

#include "Places.h"  // written by the build
#include "engine/scene/Scene.h"

using namespace Engine;

namespace {

/// Starts a sound while 20 others are playing.
void AudioPlay(benchmark::State& state) {
    Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
    Time::Drive({});
    Audio::BeginRecording();  // nothing is mixed without frames, so only starting the sound is measured
    const auto add = [](const char* sound) {
        auto* source = SceneObject::Create(sound)->AddComponent<AudioSource>();
        source->clip = Resources::Load<AudioClip>(sound);
        return source;
    };
    // Looping sounds don't end, so every measured start meets the same 20 playing sources.
    for (int i = 0; i < 20; ++i) {
        AudioSource* loop = add("Sounds/grind_idle");
        loop->loop = true;
        loop->Play();
    }
    AudioSource* source = add("Sounds/object_break_wood_01");
    // Plays the same source again in each iteration, so no objects or clips are created while
    // measuring.
    for (auto _ : state) {
        source->Play();
        Audio::Update();
    }
    Scene::Clear();
    Audio::EndRecording();
}
BENCHMARK(AudioPlay)->Unit(benchmark::kMicrosecond);

// One iteration goes through the whole list, so the time is that of all sounds together, not of
// one.
void AudioLoadAllSounds(benchmark::State& state) {
    for (auto _ : state) {
        Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
        for (const std::string& path : Resources::List("Sounds")) benchmark::DoNotOptimize(Resources::Load<AudioClip>(path));
    }
}
BENCHMARK(AudioLoadAllSounds)->Unit(benchmark::kMillisecond);

}  // namespace
