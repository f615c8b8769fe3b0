#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "framework/Services.h"
#include "play/Play.h"
#include "uikit/UiManager.h"
#include "uikit/templates/builder/BuilderService.h"

using namespace Engine;
using namespace Modules::UiKit;
using Modules::General::Services;

/// The ready-made screens in a program without their flow and without advertising.
class OtherGameTest : public EngineTest {
protected:
    OtherGameTest() {
        WriteContent("Scenes/Other.json", R"({ "children": [{ "name": "World" }] })");
        game.emplace(Play::Options{.scene = "Scenes/Other"});
        kit = Instantiate(Resources::Load<UiManager>("Prefabs/Templates/UiManager"));
        kit->Initialize(nullptr);
        kit->Register(Services::Container(), {}, {});
    }
    std::optional<Play> game;
    UiManager* kit;
};

TEST_F(OtherGameTest, BuilderCanBeVisited) {
    auto* builder = Instantiate(Resources::Load<Builder::BuilderService>("Prefabs/Templates/Builder/Service"));
    builder->Register(Services::Container(), {}, {});
    const auto settings = std::make_shared<Builder::BuilderSettings>();
    settings->SetRoot(&Scene::Find("World")->GetTransform());
    builder->Initialize(settings);
    builder->StartFreeLook();
    game->Run(1);
    EXPECT_FALSE(Play::Find("Templates_Builder/Decorations/Panel")) << "they cost a video";
    EXPECT_TRUE(game->TapObject("Templates_Builder/Close"));
}
