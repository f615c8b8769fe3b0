/*
 * Judges sounds by the audio sources below the sound manager rather than by calls to a service. A
 * test either asks IsAudible about one named clip or wraps an action in StartedBy, which stops
 * everything first so that only the action's own sounds are listed, in starting order. Screen
 * controllers are driven through the game's events. Switches, pauses and running music carry over
 * from step to step within a test, so the order of the steps matters.
 */
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"  // in <regex>, as sanitised builds see it
#include <regex>

#include "engine/audio/Audio.h"
#include "engine/store/Files.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PrefsService.h"
#include "game/base/VibrationService.h"
#include "game/sound/ButtonSound.h"
#include "game/sound/PopupSound.h"
#include "game/sound/SoundCues.h"
#include "game/sound/SoundTest.h"

#include "Places.h"  // written by the build

using namespace Mirovane;
using testing::ElementsAre;

class SoundsServiceTest : public SoundTest {
protected:
    // False means either that no source holds this clip or that the first one found is muted.
    // Whether it is still playing isn't asked.
    bool IsAudible(const char* name) const {
        const AudioSource* source = Source(name);
        return source && !source->mute;
    }
};

TEST_F(SoundsServiceTest, SwitchesApplyImmediatelyAndAreSaved) {
    int ends = 0;
    sounds.Play("music_gameplay");
    // The count must still be zero at the end, after the sound has been muted and its manager
    // destroyed.
    sounds.Play("star_03", [&] { ++ends; });
    EXPECT_TRUE(IsAudible("music_gameplay"));
    sounds.SetIsMusicEnabled(false);
    EXPECT_FALSE(IsAudible("music_gameplay"));
    EXPECT_TRUE(IsAudible("star_03"));
    // The default of -1 tells a saved 0 from a setting that was never written.
    EXPECT_EQ(hub.PrefsService().GetInt("music_enabled", -1), 0);
    sounds.SetIsSoundEnabled(false);
    EXPECT_FALSE(IsAudible("star_03"));

    // Separates the switching from the recording, which thus covers only time in which both
    // switches are off.
    Run(0.1);
    Audio::BeginRecording();
    sounds.Play("target_break_final");
    Run(1);
    const auto silence = Audio::EndRecording();
    int loudest = 0;
    for (const int16_t sample : silence->Samples()) loudest = std::max<int>(loudest, std::abs(sample));
    EXPECT_LE(loudest, 1);  // the mixer rounds

    // The settings outlive the sound manager, as in the next run.
    DestroyNow(&manager->Owner());
    // Without a manager, Play reports failure, while the switches can still be read and set.
    // Turning music on must leave the sound switch off.
    EXPECT_FALSE(sounds.Play("star_01"));
    sounds.SetIsMusicEnabled(true);
    EXPECT_FALSE(sounds.IsSoundEnabled());
    EXPECT_EQ(ends, 0);
}

TEST_F(SoundsServiceTest, MusicResumesAfterEveryPauseHasEnded) {
    sounds.Play("music_gameplay");
    sounds.PauseMusic();
    sounds.PauseMusic();
    sounds.UnpauseMusic();
    EXPECT_FALSE(IsAudible("music_gameplay"));
    sounds.UnpauseMusic();
    EXPECT_TRUE(IsAudible("music_gameplay"));
    // One unpause too many must not be saved up: a plain counter would go to -1, and the next
    // pause would only bring it back to 0, with the music still audible.
    sounds.UnpauseMusic();
    sounds.PauseMusic();
    EXPECT_FALSE(IsAudible("music_gameplay"));
    sounds.SetIsMusicEnabled(true);
    EXPECT_TRUE(IsAudible("music_gameplay")) << "the player's setting overrides pauses";
    sounds.SetIsMusicEnabled(false);
    sounds.UnpauseMusic();
    EXPECT_FALSE(IsAudible("music_gameplay"));
}

TEST_F(SoundsServiceTest, EveryKeyHasSound) {
    const std::string text = *Engine::Files::ReadText(SOURCE_DIR "/src/game/sound/AudioKeys.h");
    // Keys with other characters, such as capitals, don't match and go unchecked.
    const std::regex key("= \"([a-z_0-9]+)\"");
    int count = 0;
    for (std::sregex_iterator it(text.begin(), text.end(), key), end; it != end; ++it, ++count)
        EXPECT_TRUE(manager->ContainsSound((*it)[1])) << (*it)[1];
    // Without this, the test would pass if the pattern matched nothing.
    EXPECT_GT(count, 0);
}

TEST_F(SoundsServiceTest, ButtonsAndPopupsPlaySounds) {
    SceneObject* popup = SceneObject::CreateRect("Popup");
    auto* button = popup->AddComponent<Button>();
    popup->AddComponent<ButtonSound>();
    EXPECT_THAT(StartedBy([&] { button->Press(); }), ElementsAre("ui_button_click"));
    EXPECT_EQ(Haptics::Played(), std::vector{HapticType::LightImpact});
    button->interactable = false;
    EXPECT_THAT(StartedBy([&] { button->Press(); }), ElementsAre());

    EXPECT_THAT(StartedBy([&] { popup->AddComponent<PopupSound>(); }), ElementsAre("ui_popup_show"));
    EXPECT_THAT(StartedBy([&] { popup->SetActive(false); }), ElementsAre("ui_popup_hide"));
    EXPECT_THAT(StartedBy([&] { popup->SetActive(true); }), ElementsAre("ui_popup_show"));
    // The popup was activated again just before, so its destruction is what hides it.
    EXPECT_THAT(StartedBy([&] { DestroyNow(popup); }), ElementsAre("ui_popup_hide"));
}

TEST_F(SoundsServiceTest, ScreensPlayTheirSounds) {
    SceneObject* scene = SceneObject::Create("Scene");
    scene->AddComponent<ChestsScreenSoundsController>();
    ChestEvents& chests = Events().ChestEvents();
    EXPECT_THAT(StartedBy([&] { chests.BeginChestOpen(); }), ElementsAre("chest_open"));
    EXPECT_THAT(StartedBy([&] { chests.ClaimChestItem({}); }), ElementsAre("confetti_drop"));
    EXPECT_THAT(StartedBy([&] { chests.NineChestsShowKey(0), chests.NineChestsShowKey(5); }), ElementsAre("star_mini_01", "star_mini_03"));

    EXPECT_THAT(StartedBy([&] {
                    scene->AddComponent<SingleChestSoundController>();
                    Run(0.2);
                }),
                ElementsAre());
    // Continues the same wait without StartedBy, whose StopAll would disturb it: the sound is due
    // between 0.2 and 0.4 seconds after the controller was added.
    Run(0.2);
    EXPECT_THAT(Playing(), ElementsAre("chest_respawn_rotate"));

    EXPECT_THAT(StartedBy([&] { scene->AddComponent<PowerMeterSoundsController>(); }), ElementsAre("shop_enter"));
    PowerMeterEvents& meter = Events().PowerMeterEvents();
    // Numbers past the end give the last sound. Wrapping round after three would turn 7 into 1 and
    // play power_meter_02.
    EXPECT_THAT(StartedBy([&] { meter.StartHit(0), meter.StartHit(1), meter.StartHit(7); }),
                ElementsAre("power_meter_01", "power_meter_02", "power_meter_03"));

    sounds.Play("music_gameplay");
    auto* fair = scene->AddComponent<FunFairSoundsController>();
    EXPECT_TRUE(IsAudible("music_builder"));
    EXPECT_FALSE(IsAudible("music_gameplay"));
    FunFairEvents& events = Events().FunFairEvents();
    // Must come before the Pirates event, whose source could otherwise be mistaken for a sound of
    // this one.
    events.StartUnlockLocationVisual("Horror");
    EXPECT_FALSE(IsAudible("open_new_section"));
    events.StartUnlockLocationVisual("Pirates");
    EXPECT_TRUE(IsAudible("open_new_section"));
    DestroyNow(fair);
    EXPECT_TRUE(IsAudible("music_gameplay"));
    // The fair's source may outlive its controller briefly, so it is looked up only after two
    // frames.
    RunFrames(2);
    EXPECT_FALSE(Source("music_builder"));
    sounds.SetIsMusicEnabled(false);
    scene->AddComponent<FunFairSoundsController>();
    EXPECT_FALSE(IsAudible("music_builder")) << "the player's setting also applies to the fair's music";
}
