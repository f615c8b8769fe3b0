/*
 * Shoots the box that holds a key and checks where the key is on the screen at the moment it's
 * collected. Handlers subscribed before the shot remember the key, the breaking of the box and the
 * final distance to the slot, and the test steps the game until they have done so. This is
 * repeated for a tall, a square and a wide window.
 */
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/KeyBoxContainer.h"
#include "game/shooting/KeysProgressController.h"
#include "game/targets/TargetDef.h"
#include "play/Play.h"

using namespace Mirovane;

class KeysTest : public EngineTest {};

TEST_F(KeysTest, KeyFliesToItsSlotAtAnyAspectRatio) {
    struct Shape {
        const char* name;
        int width, height;
    };
    for (const auto& [name, width, height] : {Shape{"phone", 432, 960}, {"square", 600, 600}, {"wide", 960, 540}}) {
        SCOPED_TRACE(name);
        Play game({.width = width, .height = height});
        game.GrindTo(46);
        // Different cameras render the key and its slot, so compare their positions on the screen.
        std::optional<Vector2> offset;
        Ref<Transform> key;
        ShootEvents& shots = ServicesHub::Instance().GameEventService().ShootEvents();
        KeyEvents& keys = ServicesHub::Instance().GameEventService().KeyEvents();
        // KeyCollected passes no argument, so the key is remembered when its box breaks; other
        // targets have no such container.
        shots.TargetDestroyed.Add([&](const ShootGrindableHitInfo& info) {
            if (const auto* box = info.TargetDef->GetComponent<KeyBoxContainer>()) key = box->Key();
        });
        keys.KeyCollected.Add([&] {
            const GameManager& manager = *GameManager::Instance();
            const auto* bar = Scene::FindComponents<KeysProgressController>().front();
            // Measured inside the event, because a frame later the key or the current slot may
            // have changed.
            offset = Vector2(manager.GameCamera()->WorldToScreen(key->Position()) -
                             manager.GuiCamera()->WorldToScreen(bar->GetCurrentUiKey()->Position()));
        });
        bool isBoxDestroyed = false;
        keys.KeyBoxDestroyed.Add([&] { isBoxDestroyed = true; });
        game.Shoot();
        game.RunUntil([&] { return isBoxDestroyed; }, 3);
        game.StartFilmstrip(0.2);
        game.RunUntil([&] { return offset.has_value(); }, 3);
        game.Run(0.5);
        game.SaveFilmstrip(fmt::format("key_flight_{}", name));
        ASSERT_TRUE(offset) << "the key wasn't collected";
        // Half a percent of the height: 4.8 pixels for the phone, 3 for the square and 2.7 for the
        // wide window.
        EXPECT_LT(glm::length(*offset), 0.005f * static_cast<float>(height));
    }
}
