/*
 * Opens a UI kit prefab in a small window and gives tests a manager to show popups with and a way
 * to click their buttons.
 */
#pragma once
#include "engine/EngineTest.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Button.h"
#include "framework/Services.h"
#include "uikit/UiManager.h"

/// Runs the UI kit in a small window, without a game.
class UiKitTest : public EngineTest {
protected:
    UiKitTest() { Engine::Screen::SetSize(540, 960); }
    // Has to run before `manager` is used, which is null until then. The callback passed to
    // Register sets isRegistered.
    void Open(const char* kit) {
        manager = Engine::Instantiate(Engine::Resources::Load<Modules::UiKit::UiManager>(kit));
        manager->Initialize(nullptr);
        manager->Register(Modules::General::Services::Container(), {[this] { isRegistered = true; }}, {});
    }
    // Raises the event directly, so neither layout nor pointer input is involved. The path is
    // relative to the item and must lead to an object with a Button.
    static void Click(const Modules::UiKit::UiBaseItem* item, const char* path) {
        item->GetTransform().Find(path)->GetComponent<Engine::Button>()->Click.Raise();
    }

    bool isRegistered = false;
    Modules::UiKit::UiManager* manager = nullptr;
};
