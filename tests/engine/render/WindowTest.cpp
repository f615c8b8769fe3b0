/*
 * Opens real windows with SDL's off-screen driver and checks events, drawing and sizes. Each test
 * does its work in a child process, whose exit code tells whether it succeeded: 0 if all
 * conditions held, 1 after the first that did not. Within the child, SDL events are pushed into
 * the queue and take effect when the next frame pumps them, so each check follows a frame.
 */
#include <SDL.h>
#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include <cstdlib>

#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"

using namespace Engine;

class WindowTest : public EngineTest {
protected:
    /// Runs in a process of its own, since a process can only ever have one window. Needs no display.
    static int UseWindow();
};

// The child process reports through its exit code, so a failed condition is printed and returns 1
// from the enclosing function, which therefore has to return int.
#define CHECK_THAT(condition)                             \
    if (!(condition)) {                                   \
        std::fprintf(stderr, "Failed: %s\n", #condition); \
        return 1;                                         \
    }

int WindowTest::UseWindow() {
    // Has to be set before the start, as SDL chooses its video driver when it is initialized.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    CHECK_THAT(Graphics::Start(true) && Window::IsOpen());
    CHECK_THAT(SDL_IsScreenSaverEnabled());
    CHECK_THAT(!glIsEnabled(GL_FRAMEBUFFER_SRGB));  // otherwise all colours would be too bright on some GPUs
    const auto push = [](Uint32 type, auto&& fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        SDL_PushEvent(&event);
    };
    // The order matters: events are pumped first, so the game sees them in the same frame that is
    // then drawn.
    const auto frame = [] {
        Window::PumpEvents();
        FrameLoop::Run(1.0 / 60);
        Graphics::DrawFrame();
    };
    frame();
    // Returns a function that fills in the event later, so it holds the coordinates by value.
    const auto button = [](int x, int y) {
        return [=](SDL_Event& event) {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        };
    };
    push(SDL_MOUSEBUTTONDOWN, button(100, 59));
    frame();
    // SDL counts rows from the top, the engine from the bottom, and positions are at the centres
    // of pixels: 960 - 59 - 0.5 = 900.5. The row 959 below becomes 0.5 in the same way.
    CHECK_THAT(Input::PointerWentDown() && Input::PointerPosition() == Vector2(100.5f, 900.5f));
    push(SDL_MOUSEBUTTONUP, button(200, 959));
    frame();
    CHECK_THAT(Input::PointerWentUp() && Input::PointerPosition() == Vector2(200.5f, 0.5f));

    push(SDL_MOUSEBUTTONDOWN, button(5, 5));
    frame();
    // The button is still held when the focus is lost. Its release may never arrive, so the
    // pointer has to count as up from now on.
    push(SDL_WINDOWEVENT, [](SDL_Event& event) { event.window.event = SDL_WINDOWEVENT_FOCUS_LOST; });
    frame();
    CHECK_THAT(!Program::HasFocus() && !Input::PointerIsDown());

    // The splash screen needs no cameras, and is centred on black.
    const auto red = Texture::Create(2, 2);
    // Opaque red: bytes 0 and 3 of each pixel are 255, green and blue are 0.
    for (size_t i = 0; i < red->pixels.size(); ++i) red->pixels[i] = i % 4 == 0 || i % 4 == 3 ? 255 : 0;
    Graphics::ShowImage(*red, {300, 400});
    std::vector<uint8_t> shown(540 * 960 * 4);
    // Reads from the window itself, not from a texture the engine may draw into.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glReadPixels(0, 0, 540, 960, GL_RGBA, GL_UNSIGNED_BYTE, shown.data());
    const auto redAt = [&](size_t x, size_t y) { return shown[(y * 540 + x) * 4]; };
    // An image of 300 x 400 in the middle of 540 x 960 covers x from 120 to 420 and y from 280 to
    // 680. The points are 2 or 3 pixels inside its edges, those of the next check 2 outside.
    CHECK_THAT(redAt(270, 480) == 255 && redAt(122, 282) == 255 && redAt(417, 677) == 255);
    CHECK_THAT(redAt(118, 480) == 0 && redAt(422, 480) == 0 && redAt(270, 278) == 0 && redAt(270, 682) == 0);

    SceneObject::Create("Camera")->AddComponent<Camera>()->backgroundColor = Color::Hex(0xFF8000);
    frame();
    const std::vector<uint8_t> last = Graphics::Snapshot()->pixels;
    // The colour 0xFF8000 must arrive unchanged as 255, 128, 0; a conversion to sRGB would
    // brighten the green.
    CHECK_THAT(last[0] == 255 && last[1] == 128 && last[2] == 0);

    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 900, 700);
    // The new size reaches the engine as an event, so it is known only after the next frame.
    frame();
    CHECK_THAT(Screen::Width() == 900 && Screen::Height() == 700);
    push(SDL_QUIT, [](SDL_Event&) {});
    frame();
    CHECK_THAT(Program::IsQuitting());
    return 0;
}

TEST_F(WindowTest, ForwardsEventsToGame) {
    // In this style the test program is started again for the child, which thus does not inherit
    // threads or a window from this process.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // Leaves with the result at once, without running destructors of static objects or exit
    // handlers, so these cannot change the exit code.
    EXPECT_EXIT(std::_Exit(UseWindow()), testing::ExitedWithCode(0), "");
}

/// The off-screen display has 1024 x 768 pixels.
TEST_F(WindowTest, FitsOnSmallDisplay) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto start = [] {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        // The window has to be lower than the 768 rows of the display and keep its proportions:
        // 682 * 540 / 960 = 383.6, cut to 383.
        CHECK_THAT(Graphics::Start(true, true) && Screen::Width() == 383 && Screen::Height() == 682);
        EGLint width = 0;  // of the first frame
        eglQuerySurface(eglGetCurrentDisplay(), eglGetCurrentSurface(EGL_DRAW), EGL_WIDTH, &width);
        // The surface must have the reduced width from the beginning, not only after a later
        // resize.
        CHECK_THAT(width == 383);
        return 0;
    };
    EXPECT_EXIT(std::_Exit(start()), testing::ExitedWithCode(0), "");
}

/// Some players set a driver for their other games.
TEST_F(WindowTest, IgnoresSdlDriverWithoutWindow) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto start = [] {
        setenv("SDL_VIDEODRIVER", "unknown", 1);
        // Without a window the start must succeed even though SDL has no driver of this name.
        CHECK_THAT(Graphics::Start(false));
        return 0;
    };
    EXPECT_EXIT(std::_Exit(start()), testing::ExitedWithCode(0), "");
}
