#include "engine/scene/FrameLoop.h"

#include <array>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

constexpr size_t PhaseCount = static_cast<size_t>(FramePhase::Layout) + 1;

std::array<std::vector<void (*)()>, PhaseCount>& Parts() {
    static auto* parts = new std::array<std::vector<void (*)()>, PhaseCount>();
    return *parts;
}

bool held = false;
float physicsTime = 0;  // scaled time that no physics step has covered yet

const Statics::Reset reset{[] {
    held = false;
    physicsTime = 0;
}};

void RunPhase(FramePhase phase) {
    for (void (*part)() : Parts()[static_cast<size_t>(phase)]) Guarded("frame", nullptr, part);
}

void RunPhysics() {
    physicsTime += Time::Delta();
    // Rounding must not cost a step when frames and steps are multiples of each other.
    while (physicsTime + 1e-5f >= Time::PhysicsStep()) {
        physicsTime -= Time::PhysicsStep();
        Scene::RunPhysicsSteps();
        RunPhase(FramePhase::Physics);
    }
}

}  // namespace

FrameLoop::Part::Part(FramePhase phase, void (*run)()) { Parts()[static_cast<size_t>(phase)].push_back(run); }

void FrameLoop::SetHeld(bool value) { held = value; }
bool FrameLoop::IsHeld() { return held; }
float FrameLoop::PhysicsProgress() { return Clamp01(physicsTime / Time::PhysicsStep()); }

void FrameLoop::Run(double realDelta) {
    Time::BeginFrame(realDelta);
    Input::BeginFrame();
    RunPhase(FramePhase::Input);
    MainThread::RunPosted();
    if (!held) {
        RunPhysics();
        Scene::RunStarts();
        Scene::RunUpdates();
        Routines::RunAll();
        RunPhase(FramePhase::Animators);
        RunPhase(FramePhase::Tweens);
        RunPhase(FramePhase::LateTweens);
        Scene::RunLateUpdates();
    }
    RunPhase(FramePhase::BeforeDestroys);
    Scene::RunDestroys();
    if (!held) {
        RunPhase(FramePhase::Effects);
        RunPhase(FramePhase::Sound);
    }
    RunPhase(FramePhase::Layout);
}

}  // namespace Engine
