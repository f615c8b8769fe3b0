/*
 * Translates SDL's events into calls to Input, Screen and Program. PumpEvents empties the queue,
 * passing window events to HandleWindowEvent and converting mouse positions with ToScreen, and
 * finally lets CorrectButton compare the left button with its real state. The window is found
 * through the current OpenGL context, so that context must be current in the calling thread.
 */
#include "engine/render/Window.h"

#include <SDL.h>

#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

/// Converts from window coordinates (from the top) to screen pixels (from the bottom).
Vector2 ToScreen(SDL_Window* window, int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    // The half addresses the centre of a pixel. Window units can be larger than pixels: with a
    // window of 400 x 300 and a screen of 800 x 600, the top left point (0, 0) becomes (1, 599).
    return {(static_cast<float>(x) + 0.5f) * static_cast<float>(Screen::Width()) / static_cast<float>(std::max(width, 1)),
            static_cast<float>(Screen::Height()) -
                (static_cast<float>(y) + 0.5f) * static_cast<float>(Screen::Height()) / static_cast<float>(std::max(height, 1))};
}

void HandleWindowEvent(SDL_Window* window, const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED: {
            int width = 0, height = 0;
            // The drawable size is in pixels, unlike the window's size on displays with high
            // density.
            SDL_GL_GetDrawableSize(window, &width, &height);
            Screen::SetSize(width, height);
            break;
        }
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            Program::SetFocus(true);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            Input::Cancel();
            Program::SetFocus(false);
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN:
            Program::SetMinimised(true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED:
        case SDL_WINDOWEVENT_SHOWN:
            Program::SetMinimised(false);
            break;
        default:
            break;
    }
}

/// SDL misses a release while the window is minimised, and then ignores the next press. So compare with the
/// button's actual state, and follow that until SDL is right again. Not while the screen is touched, since that state only
/// follows the first finger.
void CorrectButton(SDL_Window* window) {
    // Returns without changing the flag below, so a correction under way continues after the
    // touch.
    for (int i = 0; i < SDL_GetNumTouchDevices(); ++i)
        if (SDL_GetNumTouchFingers(SDL_GetTouchDevice(i)) > 0) return;
    static bool isReleaseMissed = false;
    int x = 0, y = 0;
    const bool isReportedDown = SDL_GetMouseState(&x, &y) & SDL_BUTTON_LMASK;
    const bool isDown = SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    // Set when SDL reports the button down although it is up. It then stays set through the next
    // real press, which SDL doesn't report, and is cleared once SDL itself reports the button as
    // up.
    isReleaseMissed = isReportedDown && (isReleaseMissed || !isDown);
    // The global state covers the whole desktop, so without focus a press may belong to another
    // program.
    if (!isReleaseMissed || !Program::HasFocus()) return;
    if (isDown) Input::Press(ToScreen(window, x, y));
    else Input::Release();
}

}  // namespace

void Window::SetIcon(const Texture& image) {
    // The image must be in colour and still have its pixels; one loaded from a file has none,
    // which would leave the icon blank. RGBA32 means this order of bytes on every platform.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormat(0, image.Width(), image.Height(), 32, SDL_PIXELFORMAT_RGBA32);
    if (!icon) return;
    auto* target = static_cast<uint8_t*>(icon->pixels);
    const size_t row = static_cast<size_t>(image.Width()) * 4;
    for (size_t end = image.pixels.size(); end > 0; end -= row)
        target = std::copy_n(&image.pixels[end - row], row, target);  // top row first
    SDL_SetWindowIcon(SDL_GL_GetCurrentWindow(), icon);
    // SDL has made its own copy by now.
    SDL_FreeSurface(icon);
}

void Window::PumpEvents() {
    if (!IsOpen()) return;
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                Program::Quit();
                break;
            case SDL_WINDOWEVENT:
                HandleWindowEvent(window, event.window);
                break;
            // SDL also reports the first finger as the left mouse button.
            case SDL_MOUSEMOTION:
                Input::Move(ToScreen(window, event.motion.x, event.motion.y));
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT) Input::Press(ToScreen(window, event.button.x, event.button.y));
                else if (event.button.button == SDL_BUTTON_RIGHT) Input::PressSecondary();
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button != SDL_BUTTON_LEFT) break;
                // A release carries no position, so the pointer is moved to its final place first.
                Input::Move(ToScreen(window, event.button.x, event.button.y));
                Input::Release();
                break;
            case SDL_MOUSEWHEEL:
                Input::ScrollBy(event.wheel.preciseY);
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERUP:
                // Asks for the current count instead of adding and subtracting, so a lost event
                // can't make it drift.
                Input::SetTouchCount(SDL_GetNumTouchFingers(event.tfinger.touchId));
                break;
            case SDL_KEYDOWN:
                // A held key counts as one press. Repeated characters still arrive as text input.
                if (event.key.repeat == 0) Input::KeyDown(SDL_GetKeyName(event.key.keysym.sym));
                break;
            case SDL_KEYUP:
                Input::KeyUp(SDL_GetKeyName(event.key.keysym.sym));
                break;
            case SDL_TEXTINPUT:
                Input::Type(event.text.text);
                break;
            default:
                break;
        }
    }
    // Comes after the loop, when SDL has processed the waiting events; earlier, a release still in
    // the queue could pass for a missed one.
    CorrectButton(window);
}

}  // namespace Engine
