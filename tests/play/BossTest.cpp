#include "engine/net/Internet.h"
#include "engine/render/Graphics.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "platform/desktop/TestAds.h"
#include "play/Play.h"

using Mirovane::AimZone;
using Mirovane::GameStateType;
using Modules::General::AdActionResultType;
using Ostrakit::TestAds;

class BossTest : public EngineTest {
protected:
    static constexpr int FirstBoss = 10;
    static constexpr const char* Offer = "Gui_Screens_ShootingGallery/BossExtraTry/Panel";
    static std::string Part(const char* name) { return fmt::format("{}/Video/{}", Offer, name); }

    static Mirovane::LevelController& Level() { return *Hc::Services::ServicesHub::Instance().LevelService().ActiveLevel(); }

    /// Takes the worst possible shots until the level ends or offers an extra try.
    static void MissTheBoss(Play& game) {
        for (int i = 0; i < 20 && Play::State() != GameStateType::Result && !Play::Find(Offer); ++i) {
            if (Play::State() == GameStateType::Grinding) game.GrindTo(46);
            else if (Level().ShootingGalleryController()->IsCannonLoaded()) game.Shoot(AimZone::Last);
            game.Run(1);
        }
    }
};

TEST_F(BossTest, CameraFliesBackAfterEachObject) {
    Engine::Vector3 last;
    Play game({.level = FirstBoss});
    const Engine::Transform& camera = Mirovane::GameManager::Instance()->GameCamera()->GetTransform();
    auto& finished = Hc::Services::ServicesHub::Instance().GameEventService().GrindEvents().GrindFinished;
    finished.Add([&](const Mirovane::GrindFinishEventInfo&) { last = camera.Position(); });
    game.GrindTo(46);
    EXPECT_LT(glm::distance(last, camera.Position()), 1) << "the camera jumps";
}

TEST_F(BossTest, BreaksWhenHealthRunsOut) {
    Play game({.level = FirstBoss});
    for (int object = 0; object < 3; ++object) {
        game.GrindTo(46);
        game.Run(0.1);
    }
    for (const AimZone zone : {AimZone::LightGreen1, AimZone::LightGreen2, AimZone::Yellow2}) game.Shoot(zone);
    EXPECT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::Result; }, 15));
}

TEST_F(BossTest, LevelEndsOnceForAnyExtraTryOutcome) {
    struct Case {
        const char* name;
        void (*prepare)();
        bool isExtended = false, hasToDecline = false, isOffline = false;
    };
    const std::vector<Case> cases{{"watched", [] {}, true},
                                  {"left early", [] { TestAds::Current().end = AdActionResultType::Skip; }},
                                  {"no video",
                                   [] {
                                       TestAds::Current().hasFill = false;
                                       TestAds::Expire(Modules::General::AdModule::RewardedVideo);
                                   },
                                   false, true},
                                  {"failed", [] { TestAds::Current().canShow = false; }, false, true},
                                  {"offline", [] { Engine::Internet::SetReachability(Engine::Reachability::None); }, false, true, true}};
    Engine::Graphics::Start(false);
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        Play game({.level = FirstBoss});
        game.WaitForGrinding();
        int results = 0;
        const Engine::Event<Mirovane::GameManager*, GameStateType>::Handler count = [&](Mirovane::GameManager*, GameStateType state) {
            results += state == GameStateType::Result;
        };
        Mirovane::GameManager::OnGameStateWillChange().Add(count);
        each.prepare();
        MissTheBoss(game);
        ASSERT_TRUE(Play::Find(Offer));
        EXPECT_TRUE(game.RunUntil([&] { return game.TapObject(Part("Button")); }, 2));
        game.Run(2);
        if (each.isOffline) {
            game.SavePicture("boss_offline");
            EXPECT_TRUE(game.TapObject("NoInternet/Panel/Button"));
            game.Run(0.5);
        }
        EXPECT_EQ(game.TapObject(Part("NoThanks")), each.hasToDecline);
        if (each.isExtended) {
            EXPECT_EQ(Play::State(), GameStateType::Grinding);
            MissTheBoss(game);
        }
        game.Run(5);
        EXPECT_EQ(results, 1);
        Mirovane::GameManager::OnGameStateWillChange().Remove(count);
    }
}
