/*
 * Sets up a small scene with a camera, a touch zone and a grinder, and drives it with simulated
 * finger input. The constructor wires everything and subscribes to the grind events, whose
 * handlers store what happened in finishes, slices and tilt. A test calls Create, then Press, Move
 * or GrindTo, then Release, and reads those fields or the live progress. The fields outlive a
 * single object, so a test that grinds several of them has to clear finishes in between.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/input/Input.h"
#include "engine/render/BlobShadow.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/DataHub.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/GrindingController.h"
#include "game/ua/UaService.h"

/// Only the grinding phase of a level: the grinder, the touch zone, and a simulated finger.
class GrindingStage : public GameTest {
protected:
    GrindingStage() {
        Engine::Screen::SetSize(540, 960);
        camera = Engine::SceneObject::Create("Camera")->AddComponent<Engine::Camera>();
        camera->backgroundColor = Engine::Color::Hex(0x7FC4F5);
        // The zone has to be written before Load asks for it by name. Its child is anchored from
        // corner to corner with no extra size, so it covers the whole canvas, and its image is
        // fully transparent.
        WriteContent("TouchZone.json", R"({
            "rect": {}, "components": [{ "class": "Engine.Canvas" }],
            "children": [{ "name": "Zone", "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] }, "components": [
                { "class": "Engine.Image", "color": "#00000000" }, { "class": "Engine.EventTrigger" },
                { "class": "Mirovane.InvisibleStickInput", "touchZoneEventTrigger": "Zone" }] }] })");
        Engine::Instantiate(Engine::Resources::Load<Engine::SceneObject>("TouchZone"))->GetComponent<Engine::Canvas>()->camera = camera;

        Engine::SceneObject* level = Engine::SceneObject::Create("Level");
        level->GetTransform().SetPosition({0, 3.4f, 0});
        Engine::Instantiate(Engine::Resources::Load<Engine::SceneObject>("Prefabs/Grinders/Grinders_Purple"), &level->GetTransform());
        controller = level->AddComponent<Mirovane::GrindingController>();

        Mirovane::GrindEvents& events = Events();
        // The handlers are added before a test can create an object, so the records start with the
        // first event.
        events.GrindFinished.Add([this](const Mirovane::GrindFinishEventInfo& info) { finishes.push_back(info); });
        events.GrindAutoAttackAngleChanged.Add([this](float angle) { tilt = angle; });
        events.GrindSliceMade.Add([this](const Engine::Vector3& position) { slices.push_back(position); });
    }

    static std::vector<Mirovane::GrindableType> AllTypes() {
        std::vector<Mirovane::GrindableType> types = Engine::EnumValues<Mirovane::GrindableType>();
        std::erase(types, Mirovane::GrindableType::None);
        return types;
    }
    static Mirovane::GrindEvents& Events() { return Hc::Services::ServicesHub::Instance().GameEventService().GrindEvents(); }
    Mirovane::GrindableRoot& Active() const { return *controller->ActiveGrindable(); }
    // Dereferences the active object, so it needs a preceding Create.
    Mirovane::GrindProgress& Progress() const { return *Mirovane::GrindableRootExtension::GetProgress(Active()); }
    // The cast relies on the hub holding a UaServiceImpl, since the input settings are reached
    // through that class.
    static void SetControlMode(Mirovane::ControlMode mode) {
        static_cast<Mirovane::UaServiceImpl&>(Hc::Services::ServicesHub::Instance().UaService()).Input().SetControlMode(mode);
    }

    /// Creates an object and waits until it is in front of the grinder.
    void Create(Mirovane::GrindableType type, double frame = 1.0 / 60) {
        // Forgets the angle reported for the previous object. Otherwise GrindTo could see its
        // target as already reached and run no frames.
        tilt = 0;
        controller->CreateGrindable(type);
        Run(0.5, frame);
    }
    /// Positions are fractions of the screen's size.
    void Press(Engine::Vector2 position = {0.5f, 0.3f}) { Engine::Input::Press(position * Size()); }
    void Move(Engine::Vector2 position) { Engine::Input::Move(position * Size()); }
    static constexpr Engine::Vector2 Middle{0.5f, 0.5f};
    // At 540 x 960 the default press position {0.5, 0.3} becomes pixel (270, 288).
    static Engine::Vector2 Size() { return {Engine::Screen::Width(), Engine::Screen::Height()}; }
    void Release() { Engine::Input::Release(); }
    /// Holds the finger down until the object has tilted that far.
    void GrindTo(float degrees, double frame = 1.0 / 60) {
        Press();
        // Stops at the first frame at or past the target, so longer frames overshoot more. It also
        // stops when grinding ends by itself, which is why an old entry in finishes would end it
        // at once, and 2000 frames bound it if the tilt never gets there.
        for (int i = 0; i < 2000 && tilt < degrees && finishes.empty(); ++i) RunFrames(1, frame);
    }

    Engine::Camera* camera;
    Mirovane::GrindingController* controller;
    std::vector<Mirovane::GrindFinishEventInfo> finishes;
    std::vector<Engine::Vector3> slices;
    float tilt = 0;
};
