/*
 * Measures one Animator update that moves ten child objects through a looping clip of one second,
 * and reports its heap allocations. The clip is built in code, so no content folder is needed.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/animation/Animator.h"
#include "engine/base/Statics.h"

using namespace Engine;

/// A frame of a walking character with ten parts.
static void AnimatorFrame(benchmark::State& state) {
    Statics::ResetAll();
    SceneObject* object = SceneObject::Create("character");
    AnimatorController controller;
    AnimatorState& walk = controller.states["Walk"];
    walk.ownClip = std::make_shared<AnimationClip>();
    walk.ownClip->loops = true;
    walk.ownClip->length = 1;
    for (int i = 0; i < 10; ++i) {
        const std::string part = "Part" + std::to_string(i);
        SceneObject::Create(part, &object->GetTransform());
        const float swing = 10 * static_cast<float>(i);
        // The key is the child's name with ".rotation", so both must use the same part name. Part
        // 3 turns from 0 to 30 at half a second and back to 0 at the end, which lets the loop
        // repeat without a jump.
        walk.ownClip->tracks[part + ".rotation"] = {{0, Vector4(0), {}}, {0.5f, {swing, 0, 0, 0}, {}}, {1, Vector4(0), {}}};
    }
    auto* animator = object->AddComponent<Animator>();
    animator->SetController(&controller);
    // The first update comes before the count, so that its one-time work isn't reported as a cost
    // of each frame.
    animator->Update(0.01f);
    const size_t before = AllocationCount();
    for (auto _ : state) animator->Update(1.0f / 60);
    ReportAllocations(state, before);
    Statics::ResetAll();
}
BENCHMARK(AnimatorFrame);
