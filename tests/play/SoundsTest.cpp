/*
 * Plays levels and checks which sounds start, which are audible and how many stay alive. A
 * recorder component notes each audio source below the sound manager when it first sees it with a
 * clip, while a helper lists the unmuted sources that are playing at the moment. The test of a
 * whole level searches the recorder's log for names in a fixed order; the others force game states
 * and ask the helper.
 */
#include <set>

#include "audio/SoundManager.h"
#include "engine/audio/Audio.h"
#include "engine/store/Files.h"
#include "game/GameManager.h"
#include "play/Play.h"

#include "Places.h"  // written by the build

using namespace Mirovane;
using Modules::General::SoundManager;
using testing::ElementsAre;

/// Records which sounds start in each frame.
class SoundRecorder final : public Component {
public:
    std::vector<std::string> names;
    std::string text;  // with their times

    // Returns the index of the first name from `from` on that begins with `name`, or names.size()
    // if there is none. A prefix is enough, so "object_break_" finds any variant of that sound.
    size_t Find(std::string_view name, size_t from = 0) const {
        while (from < names.size() && !names[from].starts_with(name)) ++from;
        return from;
    }

protected:
    void OnLateUpdate() override {
        for (const auto* source : SoundManager::Instance()->GetComponentsInChildren<AudioSource>()) {
            // A source without a clip is skipped before its id is stored, so it is still recorded
            // once it gets one. A stored id is not recorded again, even if the source starts
            // another clip.
            if (!source->clip || !known.insert(source->InstanceId()).second) continue;
            names.push_back(source->clip->Name());
            text += fmt::format("{:7.2f} s  {}\n", Time::Now(), names.back());
        }
    }

private:
    std::set<int> known;
    REFLECT(SoundRecorder, Component)
};

class GameSoundsTest : public EngineTest {
protected:
    /// The audible sounds, in the order in which they started.
    static std::vector<std::string> Heard() {
        std::vector<std::string> names;
        for (const auto* source : SoundManager::Instance()->GetComponentsInChildren<AudioSource>())
            if (source->IsPlaying() && !source->mute) names.push_back(source->clip->Name());
        return names;
    }
    static void Ask(GameStateType state) { GameManager::Instance()->RequestGameState(state); }
};

// Leaves a recording in build/pictures/level_sounds.wav, and a list of its sounds in level_sounds.txt.
TEST_F(GameSoundsTest, PlaysSoundsOfWholeLevel) {
    Play game;
    auto* recorder = SceneObject::Create("Recorder")->AddComponent<SoundRecorder>();
    Audio::BeginRecording();
    ASSERT_TRUE(game.WaitForGrinding());
    game.GrindTo(46);
    game.Shoot();
    game.NextLevel();
    game.Run(1);
    const auto heard = Audio::EndRecording();
    Files::WriteText(SOURCE_DIR "/build/pictures/level_sounds.wav", heard->ToWave());
    Files::WriteText(SOURCE_DIR "/build/pictures/level_sounds.txt", recorder->text);
    size_t at = 0;
    for (const char* name : {"music_gameplay", "grind_action_loop", "grind_item_sharpened", "screen_change", "weapon_reload",
                             "charge_weapon_and_fire", "dart_flying_loop", "object_break_", "dart_hit_false_vibration",
                             "popup_confetti_result", "result_screen_win_dancing", "star_01", "ui_button_click", "grind_idle"}) {
        // Continues at the previous match, so the names must occur in this order, with any others
        // between them. After a missing name `at` is the size of the log, and the rest fail too.
        at = recorder->Find(name, at);
        EXPECT_LT(at, recorder->names.size()) << name << " is missing in\n" << recorder->text;
    }
    EXPECT_THAT(Heard(), ElementsAre("music_gameplay", "grind_idle"));
}

TEST_F(GameSoundsTest, PlaysBossIntro) {
    Play game({.level = 10});
    ASSERT_TRUE(game.WaitForGrinding());
    game.Step(2);
    EXPECT_THAT(Heard(), testing::Contains("boss_new_opened"));
}

TEST_F(GameSoundsTest, ResultPausesMusic) {
    Play game;
    ASSERT_TRUE(game.WaitForGrinding());
    EXPECT_THAT(Heard(), ElementsAre("music_gameplay", "grind_idle"));
    Ask(GameStateType::Result);
    game.Step(2);
    EXPECT_THAT(Heard(), testing::IsSupersetOf({"popup_confetti_result", "result_screen_win_dancing"}));
    EXPECT_THAT(Heard(), testing::Not(testing::Contains("music_gameplay")));
    // The test requests no other state meanwhile, so the music has to come back by itself.
    game.Run(10);
    EXPECT_THAT(Heard(), testing::Contains("music_gameplay"));
}

TEST_F(GameSoundsTest, DoesNotLeakOverHundredLevels) {
    Play game;
    ASSERT_TRUE(game.WaitForGrinding());
    for (int i = 0; i < 100; ++i) {
        // The finger stays down while the result appears and is lifted only there, so the sound of
        // grinding must also end without a normal release.
        game.Press(Middle);
        Ask(GameStateType::Result);
        game.Step(3);
        game.Release();
        Ask(GameStateType::Reset);
        game.Step(3);
    }
    game.Run(2);
    EXPECT_THAT(Heard(), ElementsAre("music_gameplay", "grind_idle"));
    // These are the two sounds just heard. A higher count would reveal silent ones that were never
    // freed.
    EXPECT_EQ(Audio::LiveCount(), 2);
}
