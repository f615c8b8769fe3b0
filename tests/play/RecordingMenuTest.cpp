#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "play/Play.h"
#include "tools/menu/DevContent.h"

using namespace Engine;
using UaMenu::V2::DevContent;

class RecordingMenuTest : public EngineTest {};

TEST_F(RecordingMenuTest, OpensOverARunningLevel) {
    Play game({.developer = true});
    ASSERT_TRUE(game.WaitForGrinding());
    EXPECT_FALSE(DevContent::Exists());
    Input::KeyDown("F10");
    Input::KeyUp("F10");
    game.Run(0.5);
    EXPECT_EQ(Time::Scale(), 0);
    for (int tab = 0; tab < 5; ++tab) {
        DevContent::Instance()->TabsView().SelectTab(tab);
        game.Run(0.1);
        game.SavePicture("recording_" + std::to_string(tab));
    }
    Input::KeyDown("Escape");
    game.Run(0.1);
    EXPECT_EQ(Time::Scale(), 1);
}
