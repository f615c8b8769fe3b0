/*
 * Brings up a crow of a chosen kind and checks how long it stays and whether its landing is heard.
 * Summon() repeats the controller's random choice until the kind fits, and the tests then let time
 * pass, touch the screen or grind objects.
 */
#include "audio/SoundManager.h"
#include "engine/scene/Scene.h"
#include "game/judges/SupportCharactersController.h"
#include "play/Play.h"

using namespace Mirovane;

class CrowTest : public EngineTest {
protected:
    /// Repeats the random choice until a crow of that type appears.
    template <class Kind>
    static SceneObject* Summon() {
        // front() needs a controller in the scene, so the tests wait for grinding before they call
        // this.
        auto* controller = Scene::FindComponents<SupportCharactersController>().front();
        controller->DisappearCharacter();  // also prevents one from appearing by itself
        // The limit turns a kind that is never chosen into a null result instead of an endless
        // loop.
        for (int i = 0; i < 1000; ++i) {
            controller->AppearCharacter();
            for (auto* crow : Scene::FindComponents<CrowAnimationsControllerBase>()) {
                if (dynamic_cast<Kind*>(crow)) return &crow->Owner();
                // A crow of the wrong kind goes at once, so that it isn't found again in the next
                // round.
                DestroyNow(&crow->Owner());
            }
        }
        return nullptr;
    }

    template <class Kind>
    static void ExpectVisit(const std::string& name) {
        SCOPED_TRACE(name);
        Play game({.level = 2});
        game.WaitForGrinding();
        game.Run(1.5);
        game.StartFilmstrip(0.4);
        // The Ref turns false once its object is destroyed, which the checks below rely on.
        const Ref<SceneObject> crow = Summon<Kind>();
        ASSERT_TRUE(crow) << "it never appears";
        game.Run(2.5);
        EXPECT_TRUE(crow) << "it leaves by itself";
        game.Press(Middle);
        game.Run(1.5);
        EXPECT_FALSE(crow) << "it stays in spite of the touch";
        game.SaveFilmstrip("crow_" + name);
    }
};

TEST_F(CrowTest, StaysUntilFirstTouch) {
    ExpectVisit<CrowGrindableAnimationsController>("log");
    ExpectVisit<CrowGrinderTopAnimationsController>("drum");
    ExpectVisit<CrowGrinderBottomAnimationsController>("ball");
}

TEST_F(CrowTest, StaysForLaterObjectsOfBossLevel) {
    Play game({.level = 10});
    game.GrindTo(46);
    game.WaitForGrinding();
    game.Run(1.5);
    // This crow comes after the first object has been ground. The touch that drives one away in
    // ExpectVisit() must leave it here.
    const Ref<SceneObject> crow = Summon<CrowGrindableAnimationsController>();
    ASSERT_TRUE(crow);
    game.Run(1.5);
    game.Press(Middle);
    game.Run(1);
    EXPECT_TRUE(crow);
}

TEST_F(CrowTest, LandsSilentlyAfterGrinding) {
    Play game({.level = 10});
    const auto isLanding = [] {
        return std::ranges::any_of(Modules::General::SoundManager::Instance()->GetComponentsInChildren<AudioSource>(),
                                   [](const AudioSource* source) { return source->clip->Name() == "crow_lands"; });
    };
    game.WaitForGrinding();
    game.Run(0.5);
    ASSERT_TRUE(Summon<CrowGrinderTopAnimationsController>());
    // Hearing the first landing proves that isLanding can detect the sound, so its absence at the
    // end means something.
    EXPECT_TRUE(game.RunUntil(isLanding, 2));
    for (int object = 0; object < 3; ++object) {
        game.GrindTo(46);
        game.Run(0.1);
    }
    ASSERT_TRUE(Summon<CrowGrinderTopAnimationsController>());
    EXPECT_FALSE(game.RunUntil(isLanding, 2));
}
