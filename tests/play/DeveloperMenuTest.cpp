/*
 * Opens the developer menu in a running level, uses its rows one after another and checks the
 * effect on the game itself: shop items, the camera of the interface, the sky and the walls. The
 * helpers look up rows and colours anew at each call, so they show the current state.
 */
#include "engine/base/Color.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Skybox.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/shop/ShopService.h"
#include "play/Play.h"

using namespace Engine;
using namespace Mirovane;

/// The older developer menu in a running level.
using GameDevMenuTest = EngineTest;

TEST_F(GameDevMenuTest, ChangesRunningGame) {
    Play game({.scene = "Scenes/DeveloperMenu"});
    ASSERT_TRUE(game.WaitForGrinding());
    game.Run(1);
    ASSERT_TRUE(game.TapObject("ButtonDevMenu"));
    game.Run(0.2);
    game.SavePicture("developer_menu");
    // Rows are addressed by their position, so a new row in the menu shifts the numbers used
    // below. at() throws if the row doesn't exist.
    const auto row = [](size_t index) { return Play::Find("DevMenu/View/Widgets")->GetTransform().Children().at(index); };
    const auto tap = [&](size_t index, const char* part) {
        EXPECT_TRUE(game.TapObject(&row(index)->Find(part)->Owner())) << part;
        game.Run(0.1);
    };

    tap(1, "Button");
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems()) EXPECT_TRUE(item->IsUnlocked);

    const Camera* gui = GameManager::Instance()->GuiCamera();
    tap(2, "Switch");
    EXPECT_FALSE(gui->Owner().IsActive());
    tap(2, "Switch");
    EXPECT_TRUE(gui->Owner().IsActive());

    const auto sky = [] { return GameManager::Instance()->GameCamera()->GetComponent<Skybox>()->material->GetColor("_Sky"); };
    tap(3, "Box/Right");
    const Color chosen = sky();
    // Compares two choices made with the same button, so the sky that the level started with
    // doesn't matter.
    tap(3, "Box/Right");
    EXPECT_NE(sky(), chosen);
    tap(4, "Swatch");
    tap(4, "Editor/Picker/Swatches/S3");
    EXPECT_EQ(sky(), Color::Hex(0xA45BEB));
    tap(4, "Swatch");

    const auto walls = [&] {
        game.SavePicture("developer_menu_changed");
        return Play::Find("Walls")->GetComponent<MeshRenderer>()->SharedMaterial()->GetColor();
    };
    // Has to be read before a preset is chosen, as the revert is compared with it.
    const Color original = walls();
    tap(6, "Presets/List");
    // Takes the last preset in the list, so the expected colour changes if another is added after
    // it.
    EXPECT_TRUE(game.TapObject(&row(6)->Find("Presets/List/List/View/Content")->Children().back()->Owner()));
    game.Run(0.1);
    EXPECT_EQ(walls(), Color::Hex(0xF272B6));
    tap(6, "Revert/Button");
    EXPECT_EQ(walls(), original);

    ASSERT_TRUE(game.TapObject("DevMenu/ButtonClose"));
    game.Grind(0.5f);  // the menu doesn't pause the game
}
