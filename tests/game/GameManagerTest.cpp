/*
 * Boots the whole game, asks GameManager for states and checks which level, screens and services
 * exist afterwards. A request takes effect only while frames run, so the tests request, run frames
 * and then look. Two later tests put a service of their own into the start-up queue to hold up or
 * break the start. The last one plays the same thirty levels three times and compares what remains
 * in the scene, in the event lists and on the heap.
 */
#include <malloc.h>

#include "engine/base/MainThread.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/scene/Scene.h"
#include "framework/Services.h"
#include "framework/startup/InitializationQueue.h"
#include "game/BootedGameTest.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelExitService.h"
#include "game/levels/LevelFinisher.h"
#include "game/roulette/RouletteService.h"
#include "uikit/IUiManager.h"

using namespace Engine;
using namespace Mirovane;
using Modules::General::InitializationQueue;
using Modules::General::InitializationStatus;
using Modules::General::IRegisterable;

/// Records all state changes as they are reported.
class GameManagerTest : public BootedGameTest {
protected:
    // The handlers are added after Boot, so the changes made during start-up are not recorded. The
    // first one runs while the manager still holds the old state, which is why it can write both
    // the old and the next one.
    void BootAndWatch() {
        Boot();
        GameManager::OnGameStateWillChange().Add(
            [this](GameManager* manager, GameStateType next) { changes += EnumName(manager->GameState()) + ">" + EnumName(next) + " "; });
        GameManager::OnGameStateChanged().Add([this](GameManager* manager) { changes += "=" + EnumName(manager->GameState()) + " "; });
    }
    // Both events are static and their handlers capture this fixture, so they must be removed
    // before it is gone.
    ~GameManagerTest() override {
        GameManager::OnGameStateWillChange().Clear();
        GameManager::OnGameStateChanged().Clear();
    }
    // A finished change from Grinding to ShootingGallery adds "Grinding>ShootingGallery
    // =ShootingGallery ". A part starting with "=" and no matching ">" part shows that a state was
    // reached without being announced.
    std::string changes;
};

// A request is only stored until the next frame, and a second one replaces it. The state is
// therefore still Grinding straight after both calls.
TEST_F(GameManagerTest, LastStateRequestOfFrameWins) {
    BootAndWatch();
    Manager().RequestGameState(GameStateType::Shop);
    Manager().RequestGameState(GameStateType::ShootingGallery);
    EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
    RunFrames(1);
    EXPECT_EQ(changes, "Grinding>ShootingGallery =ShootingGallery ");
    EXPECT_TRUE(Level());  // opening the shop would have disposed of it
    // Further frames show that the request for the shop was dropped and not merely postponed.
    RunFrames(3);
    EXPECT_EQ(changes, "Grinding>ShootingGallery =ShootingGallery ");
}

// Level 1 is replaced on the return to Grinding, while level 10, the one with a
// BossModeController, must still be the same object. Only the first pass boots; the second reaches
// its level through Reset, because the game is already running.
TEST_F(GameManagerTest, OnlyBossLevelContinuesAfterShot) {
    for (const int number : {1, 10}) {
        SetLevel(number);
        if (number == 1) Boot();
        else Enter(GameStateType::Reset);
        const Ref<LevelController> level = Level();
        EXPECT_EQ(level->BossModeController() != nullptr, number == 10);
        Enter(GameStateType::ShootingGallery);
        Enter(GameStateType::Grinding);
        EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
        EXPECT_EQ(level.Get() == Level(), number == 10) << number;
        // The comparison above would also hold for level 10 if both sides were null, so the level
        // must exist as well.
        EXPECT_TRUE(Level());
    }
}

TEST_F(GameManagerTest, ResetLeadsDirectlyToGrinding) {
    BootAndWatch();
    // Writing into the same text as the state handlers makes the order of the level's start and
    // the state change part of the check.
    Hub().GameEventService().GrindEvents().GrindStarted.Add([this] { changes += "begun "; });
    const Ref<LevelController> level = Level();
    // The reference turns false once its object is destroyed, which lets the test ask about the
    // old screen after the reset.
    const Ref<SceneObject> screen = &Scene::FindComponents<ScreenBase>().at(0)->Owner();
    Manager().RequestGameState(GameStateType::Reset);
    RunFrames(1);
    EXPECT_NE(Level(), level.Get());
    EXPECT_FALSE(screen) << "it displays the previous object's progress";
    Run(1);
    // There is no "=Reset" and no "Reset>Grinding": the change that was announced as Reset ends in
    // Grinding, and grinding has begun by the time it is reported as done.
    EXPECT_EQ(changes, "Grinding>Reset begun =Grinding ");
}

TEST_F(GameManagerTest, ScreensAreDestroyedWithLevel) {
    for (const int number : {1, 6, 10}) {  // normal, minigun, boss
        SetLevel(number);
        if (number == 1) Boot();
        else Enter(GameStateType::Reset);
        // Both states are entered from Grinding, since the reset at the end of each pass leads
        // back there.
        for (const GameStateType state : {GameStateType::ShootingGallery, GameStateType::Result}) {
            Enter(state);
            const Ref<SceneObject> screen = &Scene::FindComponents<ScreenBase>().at(0)->Owner();
            Manager().RequestGameState(GameStateType::Reset);
            // A single frame has to do it all: destroy the old screen, replace the level and
            // arrive in Grinding.
            RunFrames(1);
            EXPECT_FALSE(screen) << number << ": it would access the old level in the next frame, or leave the new one";
            EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
        }
    }
}

// A refused state must not reach the handlers either, so the recorded text stays empty to the end.
TEST_F(GameManagerTest, RefusesLevelStatesWithoutLevel) {
    BootAndWatch();
    Hub().LevelService().DisposeActiveLevel();
    for (const GameStateType state : {GameStateType::ShootingGallery, GameStateType::Result}) {
        // The expected message is announced before the call that causes it.
        ExpectLog("The game cannot go to " + EnumName(state));
        Enter(state);
    }
    ExpectLog("The level has already been left");
    Hub().LevelExitService().RunAfterResult();
    RunFrames(2);
    EXPECT_EQ(changes, "");
}

// Replaces the roulette service with one that is unlocked and refreshed from the start and wants
// to be shown until a showing has been written. The other methods return empty values or do
// nothing.
class WaitingRoulette final : public Object, public IRouletteService {
public:
    bool IsUnlocked() override { return true; }
    bool IsRouletteRefreshed() override { return true; }
    Data::RouletteData::Pack LastRewardData() override { return {}; }
    TimeSpan TimeUntilRefresh() override { return {}; }
    bool TryRefresh() override { return false; }
    void SetFreeSpinUnavailable() override {}
    // Turns false after WriteRouletteShow, so the later request for Grinding is not diverted to
    // the wheel again.
    bool ShouldShowRouletteAutomatically() override { return !wasShown; }
    void WriteRouletteShow() override { wasShown = true; }
    bool wasShown = false;
};

// The replacement is registered before the scene opens, so the starting game already finds it. A
// due wheel then takes precedence over the level, which is created only when Grinding is entered
// afterwards.
TEST_F(GameManagerTest, ShowsDueRouletteBeforeLevel) {
    const auto roulette = std::make_shared<WaitingRoulette>();
    Foundation::Ioc::ServiceDescriptorExtensions::AddSingletonService<WaitingRoulette, IRouletteService>(Hub().Container(), roulette);
    // The screen needs no more than an empty rect and a ScreenBase, as the test looks only at the
    // state and at the service.
    WriteContent("Prefabs/Gui/Screens/Gui_Screens_Roulette.json", R"({ "rect": {}, "components": [{ "class": "Mirovane.ScreenBase" }] })");
    OpenScene();
    RunUntilStarted();
    EXPECT_EQ(Manager().GameState(), GameStateType::Roulette);  // instead of the requested state
    EXPECT_FALSE(Level());
    EXPECT_TRUE(roulette->wasShown);
    Enter(GameStateType::Grinding);
    EXPECT_TRUE(Level());
}

// ---- start-up

/// A service for the start-up queue. The test determines how it starts.
class SlowService final : public Object, public IRegisterable {
public:
    // These are static because the queue is given only the type, so the test has no instance to
    // configure. They must be set before the scene opens.
    inline static int order;
    inline static InitializationStatus status;
    // Holds the callback of a start that is still pending. Calling it lets the queue go on.
    inline static Action complete;

    int Order() const override { return order; }
    int ServiceId() const override { return 0; }
    // With Success nothing is reported yet: the callback is kept, and the queue waits until the
    // test calls it. The other statuses are reported as an error at once.
    void Register(Modules::General::IServiceContainer&, const Action& onComplete, const ErrorCallback& onError) override {
        if (status == InitializationStatus::Success) complete = onComplete;
        else onError(this, status);
    }
    REFLECT(SlowService, Object)
};

// Services start by ascending order, and each waits for the one before. With order 22 pending, the
// ads controller already exists but the UI manager does not, and the game has no state yet.
TEST_F(GameManagerTest, LoaderStaysUntilAllServicesHaveStarted) {
    SlowService::order = 22;  // before the manager of screens and popups
    SlowService::status = InitializationStatus::Success;
    InitializationQueue::Instance().AddService<SlowService>();
    OpenScene();
    Run(3);
    EXPECT_TRUE(Scene::Find("Splash"));
    EXPECT_TRUE(Modules::General::Services::GetService<Modules::UiKit::IUiAdsController>());
    EXPECT_FALSE(Modules::General::Services::GetService<Modules::UiKit::IUiManager>());
    EXPECT_EQ(Manager().GameState(), GameStateType::None);

    SlowService::complete();
    // Drops the callback, which the static field would otherwise keep beyond this test.
    SlowService::complete = {};
    RunFrames(1);
    EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
    Run(0.7);
    EXPECT_FALSE(Scene::Find("Splash"));
}

// A warning is logged but the game still reaches Grinding and the loader goes away. A failure is
// logged too, but leaves the game without a state and the loader on screen.
TEST_F(GameManagerTest, LogsFailedServiceAndStaysOnLoader) {
    for (const InitializationStatus status : {InitializationStatus::Warning, InitializationStatus::Failed}) {
        const bool isFailure = status == InitializationStatus::Failed;
        SlowService::order = 3;
        SlowService::status = status;
        if (isFailure) {
            // The second pass needs a program that has not started yet. Resetting the statics
            // discards the first run, after which the clock and the load-time steps have to be set
            // up again.
            Statics::ResetAll();
            Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
            Program::RunAtLoad();
        }
        InitializationQueue::Instance().AddService<SlowService>();
        ExpectLog("[InitializationQueue] error: SlowService");
        OpenScene();
        RunUntilStarted();
        EXPECT_EQ(Manager().GameState(), isFailure ? GameStateType::None : GameStateType::Grinding);
        Run(0.7);
        EXPECT_EQ(Scene::Find("Splash") != nullptr, isFailure);
    }
}

// Slow motion drives the time scale itself, and here it starts before the event that stops the
// game. The scale must still be 0 one second later, so the helper may not raise it again.
TEST_F(GameManagerTest, StaysStoppedDuringSlowMotion) {
    Boot();
    SlowMotionHelper slowMotion;
    slowMotion.Run(SlowMotionHelper::SetDuration);
    Run(0.1);
    MainThread::Post({[] { Modules::General::EventDispatcher::Dispatch(Modules::General::PrivacyPersonalDataDeletingDetected()); }});
    Run(1);
    EXPECT_EQ(Time::Scale(), 0);
}

// ---- many levels

TEST_F(GameManagerTest, LevelsDoNotLeak) {
    // Everything is counted with no level active, at the end of each round, so growth between
    // rounds can only be something that levels left behind.
    Boot();
    struct Counts {
        size_t objects, components, handlers, bytes;
    };
    // Adds up the handlers of all the events listed here. A level that does not remove its
    // handlers raises the sum with each round. An event that is not in the list is not watched, so
    // a new one has to be added.
    const auto handlers = [] {
        const auto count = [](const auto&... events) { return (events.Count() + ...); };
        IGameEventService& bus = Hub().GameEventService();
        GrindEvents& grind = bus.GrindEvents();
        ShootEvents& shoot = bus.ShootEvents();
        return count(grind.GrindableInited, grind.GrindableCreated, grind.GrindStarted, grind.GrindableMovedToGrinder, grind.GrindSliceMade,
                     grind.ProgressChanged, grind.IncorrectProgressChanged, grind.GrindFinished, grind.GrindAutoAttackAngleChanged,
                     grind.GrindableMovingToDemo, grind.GrindableMovingToCannonBegan, grind.GrindableLoadedInCannon, grind.TouchBegan,
                     grind.TouchEnded, shoot.CannonLoaded, shoot.IntroStarted, shoot.IntroFinished, shoot.AimFinished, shoot.CannonShot,
                     shoot.TargetApproaching, shoot.TargetDestroyed, shoot.TargetDamaged, shoot.WallHit, shoot.ShootFinished,
                     bus.ResultEvents().PreparingResultEnter, bus.ResultEvents().PreparingLevelExit, bus.BossEvents().FirstGrindStarted,
                     bus.BossEvents().TargetFallDownEnded, bus.BossEvents().ExtraTryResponse, bus.MinigunEvents().IsShooting,
                     bus.MinigunEvents().OnFinish, bus.KeyEvents().KeyCollected, GameManager::OnGameStateChanged());
    };
    const auto bytes = [this] {  // allocated memory, once preloading and worker threads are idle
        size_t last = 0;
        // Ends after 20 samples in a row that each differ from the one before by less than 1000
        // bytes, or after 1000 samples at the latest. One larger step starts the count again.
        for (int i = 0, quiet = 0; i < 1000 && quiet < 20; ++i) {
            Run(0.1);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            const size_t now = mallinfo2().uordblks;
            // The sizes are unsigned, so the smaller is subtracted from the larger. From 5000 to
            // 4800 the difference is 200, where now - last would wrap around to a huge number.
            quiet = std::max(now, last) - std::min(now, last) < 1000 ? quiet + 1 : 0;
            last = now;
        }
        return last;
    };
    Hub().RouletteService().WriteRouletteShow();  // otherwise the wheel would open before a level
    // The sequence contains all types of levels.
    std::vector<Counts> counts;
    for (int round = 0; round < 3; ++round) {
        Random::Seed(1);  // the same targets in every round, since loaded assets stay in memory
        for (int number = 1; number <= 30; ++number) {
            SetLevel(number);
            // Going through None means that Grinding is entered from another state each time, even
            // though the previous level ended in Grinding too.
            Enter(GameStateType::None);
            Enter(GameStateType::Grinding);
            ASSERT_TRUE(Level());
        }
        Hub().LevelService().DisposeActiveLevel();
        Run(1);
        // The values in braces are evaluated from left to right, so the long wait inside bytes()
        // comes after the other three have been taken.
        counts.push_back({Scene::ObjectCount(), Scene::ComponentCount(), handlers(), bytes()});
    }
    // The first round is not compared, because it loads assets that then stay in memory. Only the
    // second and third rounds start under equal conditions.
    EXPECT_EQ(counts[2].objects, counts[1].objects);
    EXPECT_EQ(counts[2].components, counts[1].components);
    EXPECT_EQ(counts[2].handlers, counts[1].handlers);
    EXPECT_LT(counts[2].bytes, counts[1].bytes + 200'000);  // far less than thirty levels need; threads keep a little memory
}
