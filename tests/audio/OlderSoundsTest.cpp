/*
 * Exercises the older sound system through the static functions of SoundsManager, with a catalogue
 * of categories and items that is written as JSON and then loaded as a prefab. Playing a name
 * picks sub-items of the item, applies its limits and hands out sound objects that are reused
 * later. The tests follow these objects through delays, fades, pauses, music changes and
 * background loading. Simulated time moves only when frames are run, so the checks depend on the
 * sum of the Run() calls before them.
 */
#include "audio/older/SingleSoundObject.h"
#include "audio/older/SoundsManager.h"
#include "audio/older/StreamingSoundObject.h"
#include "engine/EngineTest.h"
#include "engine/audio/AudioListener.h"
#include "engine/base/Cancellation.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

using namespace Engine;
using namespace Modules::General;

class OlderSoundsTest : public EngineTest {
protected:
    OlderSoundsTest() : second(std::vector<int16_t>(48000, 16000), 1) {
        SceneObject::Create("Listener")->AddComponent<AudioListener>();
        // Maps the GUID to a path, so that "beep" below can name its clip by the GUID alone.
        WriteContent("StreamingAssets/guids", R"({"1a":"Assets/StreamingAssets/Beep.ogg"})");
        WriteContent("Sound.json", R"({ "components": [{ "class": "Modules.General.SingleSoundObject" }] })");
        WriteContent("Streamed.json", R"({ "components": [{ "class": "Modules.General.StreamingSoundObject" }] })");
        WriteContent("Sounds.json", R"({ "components": [{
            "class": "Modules.General.SoundsManager", "SimpleSoundPrefab": "@Sound", "StreamingSoundPrefab": "@Streamed",
            "AudioCategories": [
              { "Name": "All", "Volume": 0.5 },
              { "Name": "Hits", "parentCategoryName": "All", "Volume": 0.5, "AudioItems": [
                  { "Name": "hit", "MinTimeBetweenPlays": 0, "MaxInstanceCount": 2, "subItems": [{ "Probability": 1 }, { "Probability": 1 }, { "Probability": 2 }] },
                  { "Name": "late", "Delay": 0.5, "subItems": [{ "FadeIn": 1 }] },
                  { "Name": "all", "SubItemPickMode": "Simultaneously", "subItems": [{}, {}, {}] },
                  { "Name": "beep", "subItems": [{ "clipref": { "assetGUID": "1a" } }] },
                  { "Name": "other beep", "subItems": [{ "clipref": { "fullPath": "StreamingAssets/Missing/Beep.ogg" } }] },
                  { "Name": "nothing", "subItems": [{}] }] }] }] })");
        manager = Instantiate(Resources::Load<SoundsManager>("Sounds"));
        // Index 1 is "Hits". The two beeps load their clips from files, and "nothing" stays
        // without a clip to provoke the error for it.
        for (SoundItem& item : manager->AudioCategories[1].AudioItems)
            for (SoundSubItem& each : item.subItems)
                if (!item.Name.ends_with("beep") && item.Name != "nothing") each.clip = &second;
    }
    // An empty name counts the sounds of all items. Paused sounds are not included.
    static size_t CountPlaying(const char* name) { return SoundsManager::GetPlayingAudioObjects(name).size(); }

    AudioClip second;  // one second long, practically silent
    SoundsManager* manager;
};

TEST_F(OlderSoundsTest, PlaysByNameWithinLimits) {
    EXPECT_EQ(manager->GetCategory("Hits")->ParentCategory(), manager->GetCategory("All"));
    SoundItem& hit = *manager->GetAudioItem("hit");
    // The sums are running totals divided by the whole: with 1, 1 and 2 the total is 4, which
    // gives 1/4 and then 2/4.
    EXPECT_EQ(hit.subItems[0].SummedProbability, 0.25f);
    EXPECT_EQ(hit.subItems[1].SummedProbability, 0.5f);
    // 0.5 of "Hits" times 0.5 of its parent "All".
    EXPECT_EQ(manager->MasterVolumeOf(hit), 0.25f);
    for (int i = 0; i < 50; ++i) {
        // Two choices in a row must differ, although the third sub-item has half of the
        // probability.
        const SoundSubItem* before = hit.ChooseSubItem();
        EXPECT_NE(hit.ChooseSubItem(), before);
    }
    hit.subItems[0].Probability = hit.subItems[2].Probability = 0;
    manager->GetAudioItem("hit");  // applies them
    // Only one sub-item has a probability left, so here it must be repeated rather than leave
    // nothing to play.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(hit.ChooseSubItem(), &hit.subItems[1]);
    const Ref<SoundObject> first = SoundsManager::Play("hit");
    SoundsManager::Play("hit");
    SoundsManager::Play("hit");
    EXPECT_EQ(CountPlaying("hit"), 2u);
    // MaxInstanceCount is 2, so the third Play() stopped the oldest sound.
    EXPECT_FALSE(first->IsPlaying());
    ASSERT_TRUE(SoundsManager::Play("all"));
    // "hit" sets MinTimeBetweenPlays to 0, but "all" leaves it at its default.
    EXPECT_EQ(SoundsManager::Play("all"), nullptr);  // too soon
    // One Play() of a "Simultaneously" item takes one sound object for each of its three
    // sub-items.
    EXPECT_EQ(CountPlaying("all"), 3u);
    Run(1.2);
    EXPECT_EQ(CountPlaying(""), 0u);
    EXPECT_EQ(SoundsManager::Play("hit"), first);  // the object is reused
    for (SoundSubItem& each : hit.subItems) each.FadeOut = 0.3f;
    // A new sound starts every 0.05 s while a stopped one needs 0.3 s to fade, so several fade at
    // once. If a fading sound were picked to be stopped again, too many would be left. The oldest
    // is about 0.65 s old at the check, so none has reached the end of its one-second clip.
    for (int i = 0; i < 5; ++i) {
        Run(0.05);
        SoundsManager::Play("hit");
    }
    Run(0.4);
    EXPECT_EQ(CountPlaying("hit"), 2u) << "each stopped another one, even while some faded out";
    ExpectLog("Audio item with name 'none' does not exist");
    EXPECT_EQ(SoundsManager::Play("none"), nullptr);
    ExpectLog("missing prefab for sound : Hits/nothing   with type : Unknown");
    EXPECT_EQ(SoundsManager::Play("nothing"), nullptr);
}

TEST_F(OlderSoundsTest, SupportsDelayFadeAndSeveralPauseReasons) {
    SoundObject& sound = *SoundsManager::PlayMusic("late");
    int ends = 0;
    sound.Callback = [&] { ++ends; };
    Run(0.4);
    // The item has a delay of 0.5 s, so after 0.4 s it hasn't begun.
    EXPECT_EQ(sound.PlayingTime(), 0);
    SoundsManager::SetCategoryVolume("All", 0);
    for (int i = 0; i < 12; ++i) {
        RunFrames(1);
        EXPECT_EQ(sound.TotalVolume(), 0) << i;
    }
    SoundsManager::SetCategoryVolume("All", 0.5f);
    Run(0.4);
    // The master volume of 0.25, about halfway through the fade-in of one second.
    EXPECT_NEAR(sound.TotalVolume(), 0.25f * 0.5f, 0.02f);
    // Unlike a stop with a fade, this only silences the sound: it keeps playing at volume 0, and
    // FadeIn(0) brings it back at once.
    sound.FadeOut(0.1f);
    Run(0.2);
    EXPECT_EQ(sound.TotalVolume(), 0);
    EXPECT_TRUE(sound.IsPlaying());
    sound.FadeIn(0);
    EXPECT_EQ(sound.TotalVolume(), 0.25f);
    sound.SetVolume(0.5f);
    // 0.25 from the categories times its own 0.5; the manager's volume halves this again below.
    EXPECT_EQ(sound.GetComponent<AudioSource>()->volume, 0.125f);
    manager->SetVolume(0.5f);
    EXPECT_EQ(sound.GetComponent<AudioSource>()->volume, 0.0625f);
    // "late" belongs to "Hits", so pausing the parent category reaches it. The reason "film" is
    // kept apart from the pause by SetDisableAudio(): enabling audio again must not resume the
    // music, only removing "film" does.
    SoundsManager::PauseCategory("All", "film");
    manager->SetDisableAudio(true);
    Run(3);
    manager->SetDisableAudio(false);
    EXPECT_TRUE(SoundsManager::IsMusicPaused());
    sound.Pause(false, "film");
    Run(0.2);
    EXPECT_TRUE(sound.IsPlaying());
    EXPECT_TRUE(SoundsManager::StopMusic(0.1f));
    // The callback waits for the end of the fade and then runs once.
    EXPECT_EQ(ends, 0);
    Run(0.2);
    EXPECT_EQ(ends, 1);
    SoundsManager::Play("hit");
    manager->SetDisableAudio(true);
    EXPECT_TRUE(SoundsManager::Stop("hit")) << "paused sounds are stopped, too";
}

TEST_F(OlderSoundsTest, ControlsCurrentMusic) {
    SoundsManager::PlayMusic("late");
    EXPECT_TRUE(SoundsManager::PlayMusic("late")) << "it starts again";
    SoundsManager::PauseMusic();
    SoundsManager::PlayMusic("hit");
    // The second argument includes paused sounds, so a leftover "late" would make this 2.
    EXPECT_EQ(SoundsManager::GetPlayingAudioObjects("", true).size(), 1u) << "paused music is replaced, too";
    SoundsManager::PauseMusic(0.3f);
    Run(0.1);
    // Comes in the middle of the 0.3 s fade and has to cancel the pending pause. The music has run
    // for about 0.6 s at the check, so its clip can't have ended.
    SoundsManager::UnpauseMusic();
    Run(0.5);
    EXPECT_EQ(CountPlaying("hit"), 1u);
    Run(1);
    SoundsManager::Play("hit");  // reuses the object
    // The music has ended by itself, and its object now plays an ordinary sound. StopMusic() must
    // not take that for the music.
    EXPECT_FALSE(SoundsManager::StopMusic());
    EXPECT_EQ(CountPlaying("hit"), 1u);
    SoundsManager::PlayMusic("hit");
    SoundsManager::StopMusic();
    EXPECT_EQ(CountPlaying("hit"), 1u) << "only the music was stopped";
    Run(0.1);
    SoundsManager::Stop("hit", 1);
    SoundsManager::StopAllSounds();
    EXPECT_EQ(CountPlaying(""), 0u) << "sounds that fade out are stopped, too";

    manager->GetAudioItem("hit")->OverlapTime = 0.2f;
    SoundsManager::PlayMusic("hit");
    Run(0.1);
    SoundsManager::PauseMusic(0.3f);
    Run(0.5);
    EXPECT_TRUE(SoundsManager::IsMusicPaused()) << "it isn't started again while it fades out";

    DestroyNow(&manager->Owner());
    // Without a manager the static functions report failure instead of using the destroyed object.
    EXPECT_FALSE(SoundsManager::Stop("hit"));
    EXPECT_FALSE(SoundsManager::StopMusic());
    EXPECT_FALSE(SoundsManager::PlayMusic("hit"));
}

TEST_F(OlderSoundsTest, CallbacksMayPlayNextSound) {
    const auto continuePlaylist = [] {
        if (!SoundsManager::GetCurrentMusic()) SoundsManager::PlayMusic("hit");
    };
    SoundsManager::PlayMusic("late")->Callback = continuePlaylist;
    // "all" is already the current music when the callback of "late" runs, so that callback starts
    // nothing. After StopMusic() there is no current music, and the callback of "all" does start
    // "hit".
    SoundsManager::PlayMusic("all")->Callback = continuePlaylist;
    Run(0.1);
    EXPECT_EQ(CountPlaying("hit"), 0u) << "other music was chosen";
    SoundsManager::StopMusic();
    Run(0.1);
    EXPECT_EQ(CountPlaying("hit"), 1u);

    Transform& carrier = SceneObject::Create("Radio")->GetTransform();
    carrier.Owner().SetActive(false);
    EXPECT_FALSE(SoundsManager::Play("all", &carrier)) << "it would never end";
    carrier.Owner().SetActive(true);
    // If the callback runs because its manager is destroyed, it must not be able to start another
    // sound.
    SoundsManager::Play("all", &carrier)->Callback = [] { EXPECT_FALSE(SoundsManager::Play("hit")); };
    DestroyNow(&manager->Owner());
    RunFrames(2);
}

TEST_F(OlderSoundsTest, ControlsSimultaneousClipsTogether) {
    SoundItem& all = *manager->GetAudioItem("all");
    // The clips start at 0, 0.2 and 0.4 s of game time, so 0.3 s after the pause the second is
    // heard but not the third.
    all.delayBetweenSubItemsInSequence = 0.2f;
    SoundsManager::Play("all");
    const auto isHeard = [](int i) { return SoundsManager::GetPlayingAudioObjects("all")[i]->GetComponent<AudioSource>()->IsPlaying(); };
    Time::SetScale(0);
    Run(0.5);
    EXPECT_TRUE(isHeard(0));
    EXPECT_FALSE(isHeard(1)) << "the next clips wait while the game stands still";
    Time::SetScale(1);
    Run(0.3);
    EXPECT_TRUE(isHeard(1));
    EXPECT_FALSE(isHeard(2));
    manager->SetDisableAudio(true);
    Run(0.5);
    EXPECT_EQ(CountPlaying("all"), 0u) << "the next clips wait, too";
    // Stopped while audio is disabled: neither the paused clips nor the waiting one may come back
    // when it is enabled.
    SoundsManager::Stop("all");
    manager->SetDisableAudio(false);
    Run(0.5);
    EXPECT_EQ(CountPlaying("all"), 0u);

    all.Loop = SoundLoopMode::LoopSubitem;
    // The limit counts plays, not sound objects: each new play replaces the whole group of three.
    all.MaxInstanceCount = 1;
    for (int i = 0; i < 3; ++i) {
        SoundsManager::Play("all");
        Run(0.5);
        EXPECT_EQ(CountPlaying("all"), 3u);
    }
    SoundsManager::PlayMusic("all");
    SoundsManager::PlayMusic("late");
    EXPECT_EQ(CountPlaying("all"), 0u);
}

TEST_F(OlderSoundsTest, RepeatsOverlappingSoundWithinItsLimit) {
    SoundItem& hit = *manager->GetAudioItem("hit");
    hit.MaxInstanceCount = 1;
    hit.SkipWhenExeeded = true;
    // A sound with an overlap starts its successor before its clip ends, here after 0.5 of 1 s.
    // The limit of 1 and SkipWhenExeeded must not refuse this successor, or nothing would be
    // playing after 2 s.
    hit.OverlapTime = 0.5f;
    SoundsManager::Play("hit");
    Run(2);
    EXPECT_EQ(CountPlaying("hit"), 1u);
}

TEST_F(OlderSoundsTest, PlaysItemsAddedInCode) {
    SoundItem& item =
        manager->AudioCategories.emplace_back(SoundsCategory{.Name = "New", .parentCategoryName = "All"}).AudioItems.emplace_back();
    item.Name = "new";
    item.subItems.emplace_back().clip = &second;
    ASSERT_TRUE(SoundsManager::Play("new"));
    EXPECT_EQ(manager->MasterVolumeOf(item), 0.5f);

    // "New" is still a child of "All" at this point, so the two form a circle until the next line
    // removes the old link.
    manager->GetCategory("All")->SetParentCategory(manager->GetCategory("New"));
    manager->GetCategory("New")->SetParentCategory(nullptr);
    manager->GetCategory("New")->Volume = 0.1f;
    // 0.5 of "Hits" times 0.5 of "All" times 0.1 of "New".
    EXPECT_EQ(manager->MasterVolumeOf(*manager->GetAudioItem("hit")), 0.025f) << "categories may be rearranged";
    manager->GetCategory("New")->parentCategoryName = "All";
    ExpectLog("The category New is its own parent");
    // Changes of a parent's name take effect with the next lookup, which is why the message is
    // expected here.
    manager->GetAudioItem("new");
    manager->GetCategory("New")->parentCategoryName = "Everything";
    ExpectLog("The category New has an unknown parent: Everything");
    manager->GetAudioItem("new");

    manager->GetCategory("New")->parentCategoryName = "";
    const size_t count = manager->AllSoundItems().size();
    // "Hits" already has an item of this name, so the new one is reported and left out.
    manager->GetCategory("New")->AudioItems.emplace_back().Name = "hit";
    ExpectLog("hit New");
    EXPECT_EQ(manager->AllSoundItems().size(), count) << "each name counts once";
}

TEST_F(OlderSoundsTest, LoadsStreamedClips) {
    WriteContent("StreamingAssets/Beep.ogg", Files::ReadText("tests/audio/Beep.ogg").value());
    // Sleeps as well as running frames, because loading a file takes real time. The number of
    // rounds is limited so that a sound that never ends can't hang the test.
    const auto runUntilQuiet = [&] {
        for (int i = 0; i < 2000 && CountPlaying("") > 0; ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    };
    ASSERT_TRUE(SoundsManager::Play("beep"));
    StreamingAudioBuffer& buffer = manager->StreamingAudioBuffer();
    int loaded = 0;
    // Both requests for the same clip must get their callback, with the clip of 0.2 s.
    for (int i = 0; i < 2; ++i)
        buffer.LoadClip(manager->GetAudioItem("beep")->subItems[0].clipref.FullPath(), "",
                        [&](const StreamingAudioBuffer::ClipPtr& clip) { loaded += clip && std::abs(clip->Length() - 0.2f) < 0.01f; });
    runUntilQuiet();
    EXPECT_EQ(loaded, 2);
    EXPECT_GT(buffer.CurrentBufferSize(), 0);
    ExpectLog("Loaded audio clip is null");
    SoundsManager::Play("other beep");
    runUntilQuiet();
    buffer.UnloadAssets();
    EXPECT_EQ(buffer.CurrentBufferSize(), 0);

    // The buffer was emptied above, so "beep" has to be read from the file again, and this content
    // can't be decoded.
    WriteContent("StreamingAssets/Beep.ogg", "no sound");
    Run(0.1);
    ExpectLog("Loaded audio clip is null");
    SoundsManager::Play("beep");
    runUntilQuiet();
}

TEST_F(OlderSoundsTest, CatalogueMayChangeWhileClipsOfStoppedSoundsAreLoading) {
    for (const char* file : {"Beep", "French"})
        WriteContent(fmt::format("StreamingAssets/{}.ogg", file), Files::ReadText("tests/audio/Beep.ogg").value());
    const auto wait = [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        RunFrames(1);
    };
    SoundsManager::Play("beep");
    // Stops the sound before its clip has arrived, so the loading outlives it.
    SoundsManager::StopAllSounds();
    wait();
    // The item now links to another file. The late result for the old one must not end up in the
    // new sound, even if that reuses the stopped object.
    manager->GetAudioItem("beep")->subItems[0].clipref = AssetLink("StreamingAssets/French.ogg");
    const auto* source = SoundsManager::PlayMusic("beep")->GetComponent<AudioSource>();
    for (int i = 0; i < 100 && !source->clip; ++i) wait();
    ASSERT_TRUE(source->clip);
    EXPECT_EQ(source->clip->Name(), "StreamingAssets/French.ogg");

    SoundsManager::Play("other beep");  // its file is missing
    SoundsManager::StopAllSounds();
    // Removes the items while the failed load may still be under way; its completion must not
    // touch them.
    manager->AudioCategories.clear();
    for (int i = 0; i < 5; ++i) wait();
}
