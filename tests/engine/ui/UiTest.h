#pragma once
#include "engine/EngineTest.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Label.h"

/// Provides a canvas of 1080 x 1920 units in a window of half that size, and simulated touches.
class UiTest : public EngineTest {
protected:
    UiTest() {
        Engine::Screen::SetSize(540, 960);
        camera = Engine::SceneObject::Create("Camera")->AddComponent<Engine::Camera>();
        canvas = MakeCanvas("Canvas", 0);
    }

    Engine::Canvas* MakeCanvas(const char* name, int order) {
        auto* added = Engine::SceneObject::CreateRect(name)->AddComponent<Engine::Canvas>(false);
        added->Owner().AddComponent<Engine::CanvasScaler>();
        added->camera = camera;
        added->sortingOrder = order;
        added->SetEnabled(true);
        return added;
    }

    /// Adds a component on a new object, centred on its parent by default.
    template <class T>
    static T* Add(const char* name, Engine::Component* parent, Engine::Vector2 position = {0, 0}, Engine::Vector2 size = {200, 200}) {
        Engine::SceneObject* object = Engine::SceneObject::CreateRect(name, &parent->GetTransform());
        object->GetRectTransform()->SetSizeDelta(size);
        object->GetRectTransform()->SetAnchoredPosition(position);
        return object->AddComponent<T>();
    }

    /// Converts a position on the canvas, relative to its centre, to window pixels.
    static Engine::Vector2 At(float x, float y) {
        return Engine::Vector2(Engine::Screen::Width(), Engine::Screen::Height()) / 2.0f + Engine::Vector2(x, y) * 0.5f;
    }
    void Press(float x, float y) {
        Engine::Input::Press(At(x, y));
        RunFrames(1);
    }
    void Move(float x, float y) {
        Engine::Input::Move(At(x, y));
        RunFrames(1);
    }
    void Release() {
        Engine::Input::Release();
        RunFrames(1);
    }
    void Tap(float x, float y) {
        Press(x, y);
        Release();
    }

    Engine::Camera* camera;
    Engine::Canvas* canvas;
};
