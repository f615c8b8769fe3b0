#include "engine/scene/FrameLoop.h"

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/audio/Audio.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/TrailRenderer.h"
#include "engine/input/Input.h"
#include "engine/net/Internet.h"
#include "engine/physics/Dynamics.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Scene.h"
#include "engine/store/Preferences.h"
#include "engine/tween/TweenNode.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/MessageBox.h"
#include "engine/ui/Pointer.h"
#include "engine/video/VideoPlayer.h"

namespace Engine {

namespace {

std::vector<void (*)()>& Hooks() {
    static auto* hooks = new std::vector<void (*)()>();
    return *hooks;
}

bool suspended = false;
float physicsTime = 0;  // scaled time not yet covered by physics steps

const Statics::Reset reset{[] {
    suspended = false;
    physicsTime = 0;
}};

/// An exception in one step is logged and doesn't affect the others.
template <class F>
void RunStep(F&& run) {
    Guarded("frame", nullptr, run);
}

void RunPhysics() {
    physicsTime += Time::Delta();
    // Rounding errors must not skip a step when frames and steps are multiples of each other.
    while (physicsTime + 1e-5f >= Time::PhysicsStep()) {
        physicsTime -= Time::PhysicsStep();
        Scene::RunPhysicsSteps();
        RunStep([] { PhysicsWorld::Get().Step(); });
    }
}

}  // namespace

void FrameLoop::Run(double realDelta) {
    Time::BeginFrame(realDelta);
    Input::BeginFrame();
    RunStep(&Audio::UpdateSuspended);  // while suspended, the audio step doesn't run
    RunStep(&Internet::Run);
    RunStep(&Preferences::SaveWhenDue);
    RunStep(&MessageBox::Run);
    RunStep(&PointerEvents::Run);
    RunStep(&VideoPlayer::RunAll);
    for (void (*hook)() : Hooks()) RunStep(hook);
    MainThread::RunPosted();

    if (!suspended) {
        RunPhysics();
        Scene::RunStarts();
        Scene::RunUpdates();
        Routines::RunAll();
        RunStep(&Animator::RunAll);
        RunStep([] { PhysicsWorld::Get().Dynamics().ApplyPoses(); });
        RunStep([] { TweenList::Run(false); });
        RunStep([] { TweenList::Run(true); });  // the late ones
        RunStep(&Animator::RunChanged);
        Scene::RunLateUpdates();
    }
    Scene::RunDestroys();
    if (!suspended) {
        RunStep(&ParticleSystem::RunAll);
        RunStep(&TrailRenderer::RunAll);
        RunStep(&Atlas::FreeClearedPages);
        RunStep(&Audio::Update);
    }
    RunStep(&Atlas::ReplaceCoarseImages);
    RunStep(&Canvas::LayoutAll);  // last, so that everything drawn has an up-to-date layout
}

FrameLoop::Hook::Hook(void (*run)()) { Hooks().push_back(run); }

void FrameLoop::SetSuspended(bool value) { suspended = value; }
bool FrameLoop::IsSuspended() { return suspended; }
float FrameLoop::PhysicsProgress() { return Clamp01(physicsTime / Time::PhysicsStep()); }

}  // namespace Engine
