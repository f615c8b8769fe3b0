/*
 * Runs particle systems and trails for set times and checks what can be counted: live particles,
 * bounds, playing state and drawn pixels. Add sets up an effect while its object is inactive, and
 * activation then starts it with those settings. The last test plays the effect prefabs one after
 * another under one shared camera and saves a strip of pictures of each.
 */
#include "engine/EngineTest.h"
#include "engine/base/Random.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbon.h"
#include "engine/effects/TrailRenderer.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Light.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasScaler.h"

using namespace Engine;

class EffectsTest : public EngineTest {
protected:
    EffectsTest() { camera = SceneObject::Create("Camera")->AddComponent<Camera>(); }

    template <class T = ParticleSystem>
    static T* Add(const std::function<void(std::type_identity_t<T>&)>& set, Transform* parent = nullptr) {
        SceneObject* object = SceneObject::Create("effect", parent);
        object->SetActive(false);
        T* component = object->AddComponent<T>();
        set(*component);
        object->SetActive(true);
        return component;
    }

    /// Saves a strip of images that shows the effect over time.
    void SaveStrip(const std::string& name, int pictures, float apart, const std::function<void(float)>& move = {}) {
        std::vector<std::vector<uint8_t>> all;
        int width = 0, height = 0;
        for (int i = 0; i < pictures; ++i) {
            // The margin absorbs rounding: 0.1 seconds are meant to be six frames, and a tiny
            // positive rest would add a seventh.
            for (float left = apart; left > 0.001f; left -= 1.0f / 60) {
                if (move) move(1.0f / 60);
                RunFrames(1);
            }
            all.push_back(Graphics::RenderPixels(width, height));
        }
        const auto row = static_cast<size_t>(width) * 4;
        std::vector<uint8_t> strip(row * static_cast<size_t>(height) * all.size());
        // The pictures stand side by side, so a row of the strip holds that row of each picture in
        // turn. With 8 pictures, row 2 of picture 3 becomes piece 2 * 8 + 3 = 19.
        for (size_t i = 0; i < all.size(); ++i)
            for (size_t y = 0; y < static_cast<size_t>(height); ++y) std::copy_n(&all[i][y * row], row, &strip[(y * all.size() + i) * row]);
        WritePng("build/pictures/effects_" + name + ".png", width * pictures, height, strip.data());
    }

    Camera* camera;
};

TEST_F(EffectsTest, EmitsEvenlyAtAnyFrameRateAndFinishesAfterStop) {
    for (const double frame : {1.0 / 144, 1.0 / 20}) {
        auto* system = Add([](ParticleSystem& it) {
            it.loops = true;
            it.rate = 60;
            it.life = 0.5f;
            it.speed = 2;
            it.bursts = {{0.5f, 7}};
        });
        Run(0.4, frame);
        EXPECT_NEAR(static_cast<double>(system->Count()), 24, 1);
        // At 0.6 seconds, the last 0.5 seconds of emission are alive, which is 30 particles, plus
        // the burst of 7 at 0.5 seconds. Whether the newest and oldest count depends on the frame
        // length, hence the tolerance.
        Run(0.2, frame);
        EXPECT_NEAR(static_cast<double>(system->Count()), 37, 3);
        Run(1.0, frame);  // including the burst of the second loop
        EXPECT_NEAR(static_cast<double>(system->Count()), 37, 3);
        // Stopping ends the emission but not the particles: the last ones live for another 0.5
        // seconds, so some remain after 0.3 and none after 0.55.
        system->Stop();
        EXPECT_FALSE(system->IsPlaying());
        EXPECT_FALSE(system->IsFinished());
        Run(0.3, frame);
        EXPECT_GT(system->Count(), 0u);
        Run(0.25, frame);
        EXPECT_TRUE(system->IsFinished());
    }
}

TEST_F(EffectsTest, PlayIncludesChildrenAndWaitsForActivation) {
    const auto once = [](ParticleSystem& it) {
        it.playOnEnable = false;
        it.duration = 0.1f;
        it.bursts = {{0, 5}};
        it.life = 0.3f;
    };
    auto* root = Add([&](ParticleSystem& it) {
        once(it);
        it.destroysWhenDone = true;
    });
    auto* below = Add([&](ParticleSystem& it) { once(it), it.life = 0.6f; }, &root->GetTransform());
    // A system that hasn't started yet mustn't count as done, or the root would destroy itself
    // here.
    RunFrames(2);
    EXPECT_TRUE(root->IsAlive());
    root->Owner().SetActive(false);
    // Playing an inactive object shows nothing yet, but is remembered: activation then emits 5
    // particles for the root and 5 for the child.
    root->Play();
    RunFrames(1);
    EXPECT_EQ(root->Count() + below->Count(), 0u);
    root->Owner().SetActive(true);
    RunFrames(1);
    EXPECT_EQ(root->Count() + below->Count(), 10u);
    root->Clear();
    EXPECT_EQ(below->Count(), 0u);
    root->Restart();
    const Ref<SceneObject> object = &root->Owner();
    // The root's particles end after 0.3 seconds, the child's after 0.6. The root waits for both,
    // so it's there at 0.5 and gone at 0.7.
    Run(0.5);
    EXPECT_TRUE(object);  // a child still has visible particles
    Run(0.2);
    EXPECT_FALSE(object);
}

TEST_F(EffectsTest, SupportsBothSpacesWithoutUsingGameRandom) {
    // The first value after seeding with 5. Seeding again and drawing at the end gives the same
    // value only if the particle systems took nothing from this generator.
    const float expected = (Random::Seed(5), Random::Value());
    Random::Seed(5);
    const auto still = [](ParticleSystem& it) {
        it.bursts = {{0, 20}};
        it.speed = 0;
    };
    auto* stays = Add([&](ParticleSystem& it) { still(it); });
    auto* follows = Add([&](ParticleSystem& it) { still(it), it.space = ParticleSystem::Space::Self; });
    for (ParticleSystem* system : {stays, follows}) system->GetTransform().SetPosition({3, 0, 0});  // moved after creation
    RunFrames(1);
    // No frame runs after this move: world-space particles stay at 3, while the others follow
    // their object to 9 at once.
    for (ParticleSystem* system : {stays, follows}) system->GetTransform().SetPosition({9, 0, 0});
    EXPECT_EQ(stays->Bounds().Min().x, 3);
    EXPECT_EQ(follows->Bounds().Min().x, 9);
    EXPECT_EQ(Random::Value(), expected);
}

TEST_F(EffectsTest, ParticlesFaceCameraOnMirroredObjects) {
    camera->GetTransform().SetPosition({0, 0, -5});
    ParticleSystem* glint = Add([](ParticleSystem& it) {
        it.space = ParticleSystem::Space::Self;
        it.bursts = {{0, 1}};
        it.speed = 0;
        it.size = 2;
        it.SetMaterial(0, Resources::Load<Material>("Materials/Effects/Paper"));
    });
    glint->GetTransform().SetLocalEulerAngles({0, 55, 0});
    glint->GetTransform().SetLocalScale({-1, 1, 1});
    RunFrames(2);
    int width = 0, height = 0;
    const std::vector<uint8_t> pixels = Graphics::RenderPixels(width, height);
    // The particle reaches 1 unit to each side if it faces the camera. Turned by 55 degrees with
    // its object, it would reach about 0.57 and miss this point at 0.9.
    const Vector3 edge = camera->WorldToScreen({0.9f, 0, 0});
    EXPECT_EQ(pixels[(static_cast<size_t>(edge.y) * static_cast<size_t>(width) + static_cast<size_t>(edge.x)) * 4], 255);
}

TEST_F(EffectsTest, TrailStartsEmptyAndHasLimitedDuration) {
    auto* trail = Add<TrailRenderer>([](TrailRenderer& it) { it.seconds = 0.5f; });
    const auto fly = [&](double seconds) {
        // Adding 0.5 rounds to whole frames, so 0.2 seconds are 12 steps and 2 units of length at
        // 10 units per second.
        for (int i = 0; i < static_cast<int>(seconds * 60 + 0.5); ++i) {
            trail->GetTransform().Translate({10.0f / 60, 0, 0});
            RunFrames(1);
        }
        return trail->Bounds().Size().x - trail->width;
    };
    EXPECT_NEAR(fly(0.2), 2, 0.2);
    EXPECT_NEAR(fly(1), 5, 0.2);
    // A trail that kept its old points would now stretch over about 100 units.
    trail->Owner().SetActive(false);
    trail->GetTransform().SetPosition({-100, 0, 0});
    trail->Owner().SetActive(true);
    EXPECT_NEAR(fly(0.1), 1, 0.2);
}

TEST_F(EffectsTest, RunForWeeks) {
    // In seconds: 864,000. Floats of that size are 1/16 apart, so a frame of 1/60 second would be
    // lost if times were added up as floats.
    constexpr float days = 10 * 86400;
    auto* snow = Add([](ParticleSystem& it) {
        it.loops = true;
        it.rate = 60;
        it.life = 0.5f;
        it.delay = days;
    });
    auto* trail = Add<TrailRenderer>([](TrailRenderer& it) { it.seconds = 0.5f; });
    // Longer than the jump, so the huge frame owes physics no step. The scale below turns the
    // longest permitted frame into ten days.
    Time::SetPhysicsStep(2 * days);
    Time::SetScale(days / Time::MaxDelta);
    RunFrames(1, 1);  // all days in one frame
    Time::SetScale(1);
    for (int i = 0; i < 60; ++i) {
        trail->GetTransform().Translate({10.0f / 60, 0, 0});
        RunFrames(1);
    }
    EXPECT_NEAR(static_cast<double>(snow->Count()), 30, 3);
    EXPECT_NEAR(trail->Bounds().Size().x - trail->width, 5, 0.2);
}

/// Checks all effects of this folder, and saves images of each.
TEST_F(EffectsTest, AllEffectsAreVisibleAndEndInTime) {
    Screen::SetSize(180, 240);
    camera->backgroundColor = Color::Hex(0x94C5F2);
    SceneObject::Create("Sun")->AddComponent<Light>();
    auto* canvas = SceneObject::CreateRect("Canvas")->AddComponent<Canvas>(false);
    canvas->Owner().AddComponent<CanvasScaler>();
    canvas->camera = camera;
    canvas->SetEnabled(true);
    RunFrames(1);
    for (const std::string& path : Resources::List("Prefabs/VFX")) {
        SCOPED_TRACE(path);
        auto* original = Resources::Load<SceneObject>(path);
        ASSERT_TRUE(original);
        if (!original->GetComponentInChildren<ParticleSystem>()) continue;
        const bool isGrinding = path.find("/Grinder/") != std::string::npos;
        const bool isOnCanvas = original->GetRectTransform() != nullptr;
        // An effect may destroy itself while it plays; Ref then tests as false, which the checks
        // below allow for.
        const Ref<SceneObject> effect = Instantiate(original, isOnCanvas ? &canvas->GetTransform() : nullptr);
        // Seen by the grinder's camera, or by one in the gallery.
        const float away = isGrinding ? 3 : 7 * effect->GetTransform().LocalScale().x;
        const Quaternion view = isGrinding ? Euler(50, 0, 0) : Euler(15, 180, 0);
        const Vector3 middle = isGrinding || isOnCanvas ? Vector3(0) : Vector3(0, away * 0.12f, 0);
        camera->GetTransform().SetPositionAndRotation(middle - view * Forward * away, view);
        Light::Current()->GetTransform().SetEulerAngles(isGrinding ? Vector3(42, -62, 0) : Vector3(45, 130, 0));

        std::vector<Ref<ParticleSystem>> systems;
        for (ParticleSystem* system : effect->GetComponentsInChildren<ParticleSystem>()) systems.emplace_back(system);
        if (isGrinding) systems.front()->Play();
        std::vector<bool> shown(systems.size());
        SaveStrip(path.substr(path.rfind('/') + 5), 8, isOnCanvas ? 0.25f : 0.1f, [&](float) {
            for (size_t i = 0; i < systems.size(); ++i)
                shown[i] = shown[i] || (systems[i] && systems[i]->Count() > 0 && systems[i]->SharedMaterial());
        });
        EXPECT_THAT(shown, testing::Each(true));
        // Looping effects run until stopped. From here, the particles must be gone within 2.2
        // seconds.
        if (systems.front() && systems.front()->loops) systems.front()->Stop();
        Run(2.2);
        EXPECT_TRUE(!effect || effect->GetComponentInChildren<ParticleSystem>()->IsFinished());
        DestroyNow(effect);
    }
}
