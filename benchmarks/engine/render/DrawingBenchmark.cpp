/*
 * Measures what drawing a level costs on the CPU, at two image sizes. DrawLevel starts the
 * graphics, fills the scene if it is empty and draws one frame before it measures. It then clears
 * the painter's statistics and reads them after the loop, so the counters describe the measured
 * frames alone. The scene stays in place between runs, so later runs draw the same objects.
 */
#include <benchmark/benchmark.h>

#include "../Allocations.h"
#include "engine/base/Time.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Scene.h"

using namespace Engine;

/// As many objects as in a level: 40 meshes, each in several places and colours. They have few
/// triangles, to minimise the work of a software renderer.
static void BuildLevel() {
    Resources::SetFolders({SOURCE_DIR "/content"});
    auto* camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->GetTransform().SetPositionAndRotation({0, 8, 8.5f}, Euler(19, 180, 0));
    SceneObject::Create("Sun")->AddComponent<Light>()->GetTransform().SetEulerAngles({45, 130, 0});
    static const auto material = std::make_shared<Material>();
    // The renderers are given raw pointers, so these shared pointers keep the meshes alive after
    // BuildLevel() returns.
    static std::vector<std::shared_ptr<Mesh>> meshes;
    for (int shape = 0; shape < 40; ++shape) {
        auto mesh = std::make_shared<Mesh>();
        constexpr int rings = 3, sides = 5;
        // Makes 4 rows of 6 vertices. The sixth vertex of a row repeats the position of the first,
        // at the angle 2 * Pi, and closes the surface.
        for (int ring = 0; ring <= rings; ++ring)
            for (int side = 0; side <= sides; ++side) {
                const float up = Pi * static_cast<float>(ring) / rings, round = 2 * Pi * static_cast<float>(side) / sides;
                const Vector3 normal(std::sin(up) * std::cos(round), std::cos(up), std::sin(up) * std::sin(round));
                mesh->vertices.push_back({normal * 0.5f, normal, {}, {}});
            }
        // Joins each vertex to the next one and to the row below. With 6 vertices to a row, i = 0
        // gives the triangles (0, 1, 6) and (1, 7, 6). The last vertex of a row, such as i = 5, is
        // skipped because it has no neighbour to its right. That leaves 15 quads, or 30 triangles.
        for (uint32_t i = 0; i < rings * (sides + 1); ++i)
            if (i % (sides + 1) != sides) {
                mesh->AddTriangle(i, i + 1, i + sides + 1);
                mesh->AddTriangle(i + 1, i + sides + 2, i + sides + 1);
            }
        // Gives 240 renderers in all: x runs from -2.5 to 2.5 over the copies and z from -4 to -43
        // over the shapes.
        for (int copy = 0; copy < 6; ++copy) {
            auto* body = SceneObject::Create("Body")->AddComponent<MeshRenderer>();
            body->SetMesh(mesh.get());
            body->SetMaterial(0, material.get());
            body->tint = Color(static_cast<float>(copy) / 6, 0.5f, 1);
            body->GetTransform().SetPosition({static_cast<float>(copy) - 2.5f, 0.5f, -4.0f - static_cast<float>(shape)});
            if (copy == 0) body->Owner().AddComponent<BlobShadow>();
        }
        // Moving the pointer empties it, so this has to follow the loop that calls mesh.get().
        meshes.push_back(std::move(mesh));
    }
}

/// A steady frame of a level. "own_ms" excludes the driver, which takes most of the time on a software
/// renderer; an image of one pixel minimises that.
static void DrawLevel(benchmark::State& state) {
    if (!Graphics::Start(false)) return state.SkipWithError("no GPU available");
    if (Scene::ObjectCount() == 0) BuildLevel();
    Screen::SetSize(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    // This frame takes the work of a first draw, so that it doesn't count as part of a steady
    // frame.
    Graphics::DrawFrame();
    Painter::Get().statistics = {};
    const size_t before = AllocationCount();
    for (auto _ : state) Graphics::DrawFrame();
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before) / static_cast<double>(state.iterations());
    const auto frames = static_cast<double>(state.iterations());
    // The statistics add up over all frames since they were cleared, hence the division.
    state.counters["own_ms"] = Painter::Get().statistics.cpuSeconds * 1000 / frames;
    state.counters["draws"] = Painter::Get().statistics.drawCalls / frames;
    state.counters["items"] = Painter::Get().statistics.items / frames;
}
BENCHMARK(DrawLevel)->Args({1, 1})->Args({540, 960})->Unit(benchmark::kMillisecond)->UseRealTime();
