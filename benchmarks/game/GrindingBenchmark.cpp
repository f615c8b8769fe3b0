/*
 * Measures frames of the grinding part of the game under a constantly held finger. The benchmark
 * loads a set of grinders, adds a controller and runs the frame loop. When an object is finished,
 * an event sets a flag, and the next iteration replaces the object with the timing paused. The
 * finger and the event handler are local but registered with shared objects, so both are removed
 * at the end.
 */
#include <benchmark/benchmark.h>

#include "../engine/Allocations.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "framework/Services.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/StickInputRepository.h"
#include "platform/abtest/AbTestService.h"

#include "Places.h"  // written by the build

using namespace Mirovane;

namespace {

/// A finger that never lifts.
class HeldFinger final : public Object, public IStickInput {
public:
    bool IsTouching() const override { return true; }
    bool IsDragging() const override { return false; }
    // A finger that touches but doesn't drag has no direction or power to give. Throwing makes a
    // wrong query stop the run instead of quietly changing what is measured.
    float SidePower() const override { throw InvalidOperationError(); }
    Vector2 Direction() const override { throw InvalidOperationError(); }
    InputMode Mode() const override { return InputMode::InvisibleStick; }
    void Show() override {}
    void Hide() override {}
};

/// A whole frame of the game during grinding: input, physics query, cuts, colliders, volumes, chips.
void GrindingFrame(benchmark::State& state) {
    using namespace Modules::General;
    // The benchmark function is called several times, but a static is initialised once, so the
    // service is registered a single time.
    static const bool isReady = [] {
        Resources::SetFolders({SOURCE_DIR "/content"});
        auto abTests = std::make_shared<AbTest::AbTestService>();
        abTests->SetTestsData({std::make_shared<AbTestData>()});
        Modules::General::Services::CreateServiceSingleton<IAbTestService, AbTest::AbTestService>(abTests);
        return true;
    }();
    benchmark::DoNotOptimize(isReady);
    HeldFinger finger;
    StickInputRepository::Instance().Add(finger);
    SceneObject* level = SceneObject::Create("Level");
    Instantiate(Resources::Load<SceneObject>("Prefabs/Grinders/Grinders_Purple"), &level->GetTransform());
    auto* controller = level->AddComponent<GrindingController>();
    // Starts as true, so that the first iteration creates the first object.
    bool isOver = true;
    GrindEvents& events = ServicesHub::Instance().GameEventService().GrindEvents();
    // The handler merely sets a flag, so the object isn't replaced while its own event is still
    // being raised.
    const Event<const GrindFinishEventInfo&>::Handler onFinished([&](const GrindFinishEventInfo&) { isOver = true; });
    events.GrindFinished.Add(onFinished);

    size_t allocations = 0, frames = 0, age = 0;
    for (auto _ : state) {
        if (isOver) {
            state.PauseTiming();
            // There is no object yet in the first iteration. Later ones release it from the
            // controller before they destroy it.
            if (controller->ActiveGrindable()) Destroy(&controller->ReleaseActiveGrindable()->Owner());
            controller->CreateGrindable(static_cast<GrindableType>(state.range(0)));
            // A third of a second of game time for the new object to get in place. The flag is
            // cleared afterwards, so a finish reported during these frames is ignored.
            for (int i = 0; i < 20; ++i) FrameLoop::Run(1.0 / 60);
            isOver = false;
            age = 0;
            state.ResumeTiming();
        }
        const size_t before = AllocationCount();
        FrameLoop::Run(1.0 / 60);
        // Allocations count from the object's 61st measured frame, after a second of grinding: an
        // object that lasts 200 frames adds 140. The time covers all of its measured frames.
        if (++age > 60) allocations += AllocationCount() - before, ++frames;
    }
    // If no object lasts beyond 60 frames, frames is 0, and the maximum avoids a division by zero.
    state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(std::max<size_t>(frames, 1));
    events.GrindFinished.Remove(onFinished);
    StickInputRepository::Instance().Remove(finger);
    Scene::Clear();
}
BENCHMARK(GrindingFrame)
    ->Arg(static_cast<int>(GrindableType::DarkBark))
    ->Arg(static_cast<int>(GrindableType::ChickenLeg))
    ->Unit(benchmark::kMicrosecond);

}  // namespace
