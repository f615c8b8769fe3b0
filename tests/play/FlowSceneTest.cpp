/*
 * Walks through the rooms of the flow scene by tapping buttons by their text, and records the
 * state after each tap. The path of states then shows that the walk started in gameplay and came
 * back to main after each detour.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "play/Play.h"
#include "uikit/flow/FlowSequencer.h"

using namespace Engine;
using Modules::UiKit::FlowKit::FlowSequencer;

/// Taps through ./play --scene Flow.
class FlowSceneTest : public EngineTest {
protected:
    static std::string Current() { return FlowSequencer::Instance().CurrentState()->StateAlias; }
    /// Taps the button with that text that isn't covered.
    static bool Press(Play& game, const std::string& text) {
        // Several buttons may have the same text. If one can't be tapped, the search goes on to
        // the next.
        for (Button* each : Scene::FindComponents<Button>()) {
            const auto* label = each->GetComponentInChildren<Label>();
            if (label && label->text == text && game.TapObject(&each->Owner())) return game.Run(0.5), true;
        }
        return false;
    }
};

TEST_F(FlowSceneTest, VisitsTenRoomsAndReturnsToMenu) {
    Play game({.scene = "Scenes/Flow"});
    game.Run(2);
    std::vector<std::string> path{Current()};
    // The path only grows after a successful tap, so a failed attempt can be followed by another
    // text.
    const auto press = [&](const char* text) {
        if (!Press(game, text)) return false;
        path.push_back(Current());
        return true;
    };
    game.StartFilmstrip(0.5);
    ASSERT_TRUE(press("to_result"));
    while (path.back() != "main") ASSERT_TRUE(press("close") || press("LATER")) << path.back();
    for (const char* text : {"to_settings", "to_shop", "to_roulette"}) {
        ASSERT_TRUE(press(text)) << text;
        ASSERT_TRUE(press("close")) << path.back();
        EXPECT_EQ(path.back(), "main");
    }
    game.SaveFilmstrip("flow_scene");
    // The start, the result and three detours of two taps give 1 + 1 + 6 = 8 entries, so the way
    // from the result to main has to add at least two.
    EXPECT_GE(path.size(), 10u);
    EXPECT_EQ(path.front(), "gameplay") << testing::PrintToString(path);
}
