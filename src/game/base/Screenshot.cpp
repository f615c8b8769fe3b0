/*
 * Checks the two keys on every update and saves a picture whose name holds the screen size and a
 * running number. The number is kept in CustomPrefStore.
 */
#include "game/base/Screenshot.h"

#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "framework/prefs/CustomPrefStore.h"

namespace Hc::HelperClasses {

using namespace Engine;
using Modules::General::CustomPrefStore;

int Screenshot::ImageCounter() { return CustomPrefStore::GetInt(ScreenshotCounter); }
void Screenshot::SetImageCounter(int value) { CustomPrefStore::SetInt(ScreenshotCounter, value); }

void Screenshot::OnUpdate() {
    const bool areKeysDown = Input::KeyIsDown("S") && Input::KeyIsDown("C");
    // isTaking holds the state of the previous update, so holding the keys gives one picture. One
    // of them must be released before the next.
    if (areKeysDown && !isTaking) {
        Graphics::SavePicture(Program::DataFolder() /
                              fmt::format("Screenshot_{}x{}_{}.png", Screen::Width(), Screen::Height(), ImageCounter()));
        // Raised after the name is built, so the next picture gets a different name.
        SetImageCounter(ImageCounter() + 1);
    }
    isTaking = areKeysDown;
}

}  // namespace Hc::HelperClasses
