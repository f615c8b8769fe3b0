#include "audio/SoundManager.h"
#include "engine/audio/Audio.h"
#include "game/core/GameManager.h"
#include "play/Play.h"

using namespace Mirovane;
using testing::ElementsAre;

class GameSoundsTest : public EngineTest {
protected:
    GameSoundsTest() {
        game.RunUntil([] { return Engine::Scene::Find("Gui_Screens_Grinding") != nullptr; }, 10);
        game.Run(0.1);
    }
    /// What is heard, in the order in which it began.
    static std::vector<std::string> Heard() {
        std::vector<std::string> names;
        for (const auto* source : Modules::General::SoundManager::Instance()->GetComponentsInChildren<AudioSource>())
            if (source->IsPlaying() && !source->mute) names.push_back(source->clip->Name());
        return names;
    }

    Play game;
};

TEST_F(GameSoundsTest, TheMusicMakesRoomForTheResult) {
    EXPECT_THAT(Heard(), ElementsAre("music_gameplay", "grind_idle"));
    GameManager::Instance()->RequestGameState(GameStateType::Result);
    game.Step(2);
    EXPECT_THAT(Heard(), testing::IsSupersetOf({"popup_confetti_result", "result_screen_win_dancing"}));
    EXPECT_THAT(Heard(), testing::Not(testing::Contains("music_gameplay")));
    game.Run(10);
    EXPECT_THAT(Heard(), testing::Contains("music_gameplay"));
}

TEST_F(GameSoundsTest, AHundredLevelsLeaveNoSounds) {
    for (int i = 0; i < 100; ++i) {
        game.Press(Middle);
        GameManager::Instance()->RequestGameState(GameStateType::Result);
        game.Step(3);
        game.Release();
        GameManager::Instance()->RequestGameState(GameStateType::Reset);
        game.Step(3);
    }
    game.Run(2);
    EXPECT_THAT(Heard(), ElementsAre("music_gameplay", "grind_idle"));
    EXPECT_EQ(Audio::LiveCount(), 2);
}
