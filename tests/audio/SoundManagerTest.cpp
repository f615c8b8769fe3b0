/*
 * Checks the life of sounds started by key: how they end, get replaced when there are too many,
 * and are muted, paused or faded. Play() returns a handle that turns null once the sound is gone,
 * and the tests use this to see which sounds survive. Stopping takes effect with a later update,
 * so frames are run before the results are checked. The last test plays the sounds of the real
 * prefab instead of the small set made by the fixture.
 */
#include <malloc.h>

#include <nlohmann/json.hpp>

#include "audio/SoundManager.h"

#include "engine/EngineTest.h"
#include "engine/audio/Audio.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "framework/Services.h"

using namespace Engine;
using namespace Modules::General;

class SoundManagerTest : public EngineTest {
protected:
    SoundManagerTest() : click(std::vector<int16_t>(4800, 16000), 1), second(std::vector<int16_t>(48000, 16000), 1) {
        WriteContent("Sounds.json", R"({ "components": [{ "class": "Modules.General.SoundManager", "maxSoundsCount": 5,
                                         "audioSourceWrapperPrefab": "@Prefabs/Managers/Sound" }] })");
        manager = Instantiate(Resources::Load<SoundManager>("Sounds"));
        manager->AddSound("click", &click);
        manager->AddSound("long", &second);
        music.clip = &second;
        music.soundType = SoundType::Music;
        music.loop = true;
        manager->AddSound("music", &music);
    }

    static AudioSourceWrapper& Of(const AudioSourceWrapperPtr& sound) { return dynamic_cast<AudioSourceWrapper&>(*sound); }
    // Tells only whether the sound is muted: a paused one counts as audible, too.
    static bool IsAudible(const AudioSourceWrapperPtr& sound) { return !Of(sound).IsMuted(); }
    SoundCallback Count(int& ends) {
        // Holds a reference to the counter, which therefore has to outlive the sound. The handle
        // must still be valid while the callback runs.
        return [&ends](const AudioSourceWrapperPtr& sound) {
            EXPECT_TRUE(sound);
            ++ends;
        };
    }

    AudioClip click, second;  // 0.1 s and 1 s
    SoundConfig music;
    SoundManager* manager;
};

TEST_F(SoundManagerTest, SoundEndsOnceAndIsCleanedUp) {
    int ends = 0, stops = 0;
    const AudioSourceWrapperPtr sound = manager->Play("long", Count(ends));
    const AudioSourceWrapperPtr stopped = manager->Play("long", Count(stops));
    const AudioSourceWrapperPtr loop = manager->Play("music");
    EXPECT_TRUE(manager->Stop(stopped));
    // A second stop before the update still succeeds but must not cause a second callback.
    EXPECT_TRUE(manager->Stop(stopped));
    EXPECT_TRUE(stopped) << "it plays until the next update";
    RunFrames(2);
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(stopped);
    // Handles of ended sounds may still be passed in: Stop() returns false, and Mute() does
    // nothing.
    EXPECT_FALSE(manager->Stop(stopped));
    manager->Mute(stopped);
    manager->Pause(sound);
    Run(2);
    EXPECT_EQ(ends, 0) << "a paused sound doesn't end";
    manager->Unpause(sound);
    // The two seconds of pause don't count: 0.9 s is just short of the one-second clip, and 0.2 s
    // more passes its end.
    Run(0.9);
    EXPECT_EQ(ends, 0);
    Run(0.2);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(loop);

    // One frame may be longer than the sound.
    manager->Play("click", Count(ends));
    RunFrames(3, 0.3);
    EXPECT_EQ(ends, 2);
    manager->StopAll();
    RunFrames(2);
    EXPECT_EQ(Audio::LiveCount(), 0);
    EXPECT_EQ(manager->GetTransform().ChildCount(), 0);
}

TEST_F(SoundManagerTest, LoopEndsWhenItsClipIsUnloaded) {
    auto clip = std::make_unique<AudioClip>(std::vector<int16_t>(4800), 1);
    // The config was registered by its address, so this changes what "music" plays.
    music.clip = clip.get();
    int ends = 0;
    manager->Play("music", Count(ends));
    // Five times the length of the clip, so it must have looped.
    Run(0.5);
    EXPECT_EQ(ends, 0);
    clip.reset();
    RunFrames(2);
    EXPECT_EQ(ends, 1) << "otherwise it would count towards the limit forever";
}

TEST_F(SoundManagerTest, CallbacksMayReplaceSounds) {
    int ends = 0;
    AudioSourceWrapperPtr current;
    std::function<void()> playNext = [&] {
        manager->Stop(current);
        current = manager->Play("long", [&](const AudioSourceWrapperPtr&) {
            // The limit only keeps a faulty manager from recursing forever.
            if (++ends < 100) playNext();
        });
    };
    playNext();
    playNext();
    // The first sound was stopped by the second playNext(). Its callback stops the second sound
    // and starts a third; the second one's callback stops the third and starts a fourth. The third
    // must wait for a later update, so the count is 2.
    RunFrames(1);
    EXPECT_EQ(ends, 2) << "the one that the callback stopped ends, too, but not those that replace it";
}

TEST_F(SoundManagerTest, ReplacesNewestSoundIfThereAreTooMany) {
    std::vector<AudioSourceWrapperPtr> sounds;
    for (int i = 0; i < 6; ++i) sounds.push_back(manager->Play("long"));
    RunFrames(2);
    // maxSoundsCount is 5, so the sixth sound pushed out the newest one before it, index 4, and
    // not the oldest.
    for (size_t i = 0; i < 6; ++i) EXPECT_EQ(sounds[i] != nullptr, i != 4) << i;
    manager->Stop(sounds[5]);
    RunFrames(2);
    const AudioSourceWrapperPtr tune = manager->Play("music");
    // Sounds 0 to 3 and the music make five. The music is the newest, but as it is exempt, sound 3
    // has to go.
    manager->Play("click");
    RunFrames(2);
    EXPECT_TRUE(tune) << "music continues";
    EXPECT_FALSE(sounds[3]);
    manager->StopAll();
    for (AudioSourceWrapperPtr& sound : sounds) sound = manager->Play("long");
    RunFrames(2);
    for (size_t i = 0; i < 6; ++i) EXPECT_EQ(sounds[i] != nullptr, i != 4) << i << ": stopped sounds don't count";
    manager->StopAll();
    RunFrames(2);

    // The clip is kept because replacing is off, but the limit of 1 for this key is applied.
    manager->AddSound("long", &click, false, 1);
    const AudioSourceWrapperPtr first = manager->Play("long"), other = manager->Play("click"), next = manager->Play("long");
    RunFrames(2);
    EXPECT_FALSE(first);
    EXPECT_TRUE(other);
    ASSERT_TRUE(next);
    EXPECT_EQ(Of(next).GetComponent<AudioSource>()->clip, &second) << "by default AddSound() doesn't replace an existing clip";
    // Replaces the clip, while -1 leaves the limit of 1 as it was.
    manager->AddSound("long", &click, true, -1);
    manager->Play("long");
    RunFrames(2);
    EXPECT_FALSE(next) << "the limit is kept too";
}

TEST_F(SoundManagerTest, ReplacedSoundsLeaveNothingBehind) {
    const auto replace = [&] {
        for (int i = 0; i < 1000; ++i) manager->AddSound("click", &second, true);
        return mallinfo2().uordblks;
    };
    // The first round lets the allocations settle. The second may add less than 10,000 bytes for
    // 1000 replacements, so even a small leak for each would show.
    const size_t before = replace();
    EXPECT_LT(replace(), before + 10'000);
}

TEST_F(SoundManagerTest, StaysMutedUntilAllReasonsAreRemoved) {
    const AudioSourceWrapperPtr sound = manager->Play("long"), tune = manager->Play("music");
    manager->MuteAll("A");
    // A reason counts once, however often it is given, so a single UnmuteAll("A") removes it.
    manager->MuteAll("A");
    manager->MuteAll("B");
    const AudioSourceWrapperPtr late = manager->Play("long");
    // MuteAll() applies to the sounds that exist at the time, not to later ones.
    EXPECT_TRUE(IsAudible(late));
    manager->UnmuteAll("A");
    // Without an argument this removes only the default reason; "B" still mutes the sound.
    manager->UnmuteAll();
    EXPECT_FALSE(IsAudible(sound));
    manager->SetIsSoundEnabled(false);
    EXPECT_FALSE(IsAudible(late));
    // Unlike MuteAll(), this setting also applies to sounds started later. Music is not affected.
    EXPECT_FALSE(IsAudible(manager->Play("click")));
    manager->UnmuteAll("B");
    EXPECT_FALSE(IsAudible(sound)) << "sounds are turned off";
    EXPECT_TRUE(IsAudible(tune));
    manager->SetIsMutedGlobally(true);
    // Ending the global mute must not turn the disabled sounds on again.
    manager->SetIsMutedGlobally(false);
    EXPECT_FALSE(IsAudible(sound));
    EXPECT_TRUE(IsAudible(tune));
    manager->ToggleSoundAvailability(true);
    EXPECT_TRUE(IsAudible(sound));

    const auto isPlaying = [&] { return Of(sound).GetComponent<AudioSource>()->IsPlaying(); };
    manager->PauseAll("A");
    manager->Pause(sound);
    // Removes the default reason only, so "A" still holds the sound.
    manager->UnpauseAll();
    EXPECT_FALSE(isPlaying());
    manager->Unpause(sound, "A");
    EXPECT_TRUE(isPlaying());
    // The music is still paused by "A", and its clip was made in code without a name.
    EXPECT_EQ(Of(tune).ToString(), "[AudioSourceWrapper] clip = ; isPlaying = False; loop = True");
}

TEST_F(SoundManagerTest, ThrowsForMissingSounds) {
    const auto messageOf = [&](const std::string& key) -> std::string {
        try {
            manager->Play(key);
        } catch (const Error& error) {
            return error.Message();
        }
        return "";
    };
    EXPECT_EQ(messageOf("nothing"), "Sound with key nothing not found");
    // A null clip is registered and fails when it is played, whereas a null config isn't
    // registered at all. The casts choose between the overloads.
    manager->AddSound("empty", static_cast<AudioClip*>(nullptr));
    EXPECT_EQ(messageOf("empty"), "SoundConfig with key empty has no sound");
    manager->AddSound("none", static_cast<ISoundConfig*>(nullptr));
    EXPECT_FALSE(manager->ContainsSound("none"));
    EXPECT_TRUE(manager->AddSoundAndPlay("new", &click));

    DestroyNow(&manager->Owner());
    // A manager made in code has no prefab to create sounds from: it logs this and returns null
    // instead of throwing.
    ExpectLog("the sound manager has no audioSourceWrapperPrefab");
    EXPECT_FALSE(SceneObject::Create("Sounds")->AddComponent<SoundManager>()->AddSoundAndPlay("new", &click));
}

TEST_F(SoundManagerTest, FadesWhileGameIsPaused) {
    // Fades must go on in real time while the game's clock stands still.
    Time::SetScale(0);
    int ends = 0, fades = 0;
    AudioSourceWrapper* sound = manager->PlaySoundWithFade("music", 0.6f, 1, Count(ends));
    EXPECT_EQ(sound->Volume(), 0);
    Run(0.5);
    EXPECT_GT(sound->Volume(), 0.1f);
    EXPECT_LT(sound->Volume(), 0.59f);
    manager->StopSoundWithFade(sound, 1, [&] { ++fades; });
    // "click" ends after 0.1 s, long before its fade would.
    manager->StopSoundWithFade(manager->Play("click"), 1, [&] { ++fades; });
    Run(0.9);
    EXPECT_LT(sound->Volume(), 0.1f);
    EXPECT_EQ(ends + fades, 0);
    Run(0.2);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(fades, 2) << "also for a sound that has ended in the meantime";
}

TEST_F(EngineTest, SoundManagerPrefabPlaysAllItsSounds) {
    auto* manager = Instantiate(Resources::Load<SoundManager>("Prefabs/Managers/SoundManager"));
    bool isRegistered = false;
    manager->Register(Services::Container(), {[&] { isRegistered = true; }}, {});
    EXPECT_TRUE(isRegistered);
    EXPECT_EQ(Services::SoundManager(), manager);
    // The keys come from the prefab's own file, so a sound added there is tested as well.
    const Json file = ParseJson(Files::ReadText(*Resources::FindFile("Prefabs/Managers/SoundManager")).value());
    for (const auto& [key, path] : file["components"][0]["soundConfigs"].items()) {
        const AudioSourceWrapperPtr sound = manager->Play(key);
        ASSERT_TRUE(sound) << key;
        const auto& wrapper = dynamic_cast<AudioSourceWrapper&>(*sound);
        const auto* source = wrapper.GetComponent<AudioSource>();
        EXPECT_TRUE(source->IsPlaying()) << key;
        // Whether a sound loops must agree with its key.
        EXPECT_EQ(source->loop, key.ends_with("loop") || key == "grind_idle" || key.starts_with("music")) << key;
        EXPECT_EQ(wrapper.TypeOfSound(), key == "music_gameplay" ? SoundType::Music : SoundType::Common) << key;
        // Otherwise the sounds would add up to the limit and begin to replace each other.
        manager->StopAll();
        RunFrames(1);
    }
    ExpectLog("Sound with key nothing not found");
    EXPECT_FALSE(manager->Play("nothing")) << "logged, but not thrown";
}
