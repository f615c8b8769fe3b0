/*
 * Plays a rumble on a game pad for each haptic type and remembers which types were played. Play
 * checks the type and records it before it looks for a pad, so the record is the same with and
 * without one. The record and the pad live in function statics, which are set up on first use.
 */
#include "engine/haptics/Haptics.h"

#include <SDL.h>

#include <array>

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/render/Screen.h"
#include "engine/render/Window.h"

namespace Engine {

namespace {

constexpr size_t MaxRecorded = 64;

struct Rumble {
    float lowFrequency, highFrequency;  // strength of the two motors
    int milliseconds;
};
// Indexed by the value of HapticType, so the order has to match the enum, and a new type needs an
// entry here.
constexpr std::array<Rumble, 8> rumbles{{{0, 0.25f, 20},     // Selection
                                         {0.2f, 0.6f, 120},  // Success
                                         {0.4f, 0.4f, 160},  // Warning
                                         {0.7f, 0.5f, 250},  // Failure
                                         {0, 0.4f, 30},      // LightImpact
                                         {0.35f, 0.5f, 45},  // MediumImpact
                                         {0.8f, 0.6f, 70},   // HeavyImpact
                                         {0, 0, 0}}};

std::vector<HapticType>& Recorded() {
    static auto* recorded = new std::vector<HapticType>();
    return *recorded;
}

const Statics::Reset reset{[] { Recorded().clear(); }};

// Detecting game pads takes long enough to delay a frame, so do it before the game starts.
const Program::AtLoad findGamePads{[] {
    if (Window::IsOpen()) SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
}};

/// The first connected game pad; null if there is none.
SDL_GameController* GamePad() {
    static SDL_GameController* pad = nullptr;
    // A detached pad is closed first, so that the loop can look for another one. While a pad is
    // open, the loop ends at once.
    if (pad && !SDL_GameControllerGetAttached(pad)) SDL_GameControllerClose(std::exchange(pad, nullptr));
    for (int i = 0; !pad && i < SDL_NumJoysticks(); ++i)
        if (SDL_IsGameController(i)) pad = SDL_GameControllerOpen(i);
    return pad;
}

}  // namespace

void Haptics::Play(HapticType type) {
    const auto index = static_cast<size_t>(type);
    if (index >= rumbles.size()) throw ArgumentOutOfRangeError("type");
    if (type == HapticType::None) return;
    std::vector<HapticType>& recorded = Recorded();
    // When the record is full, the oldest entry makes room for the new one.
    if (recorded.size() == MaxRecorded) recorded.erase(recorded.begin());
    recorded.push_back(type);
    if (Time::IsDriven() || !SDL_WasInit(SDL_INIT_GAMECONTROLLER)) return;
    const Rumble& rumble = rumbles[index];
    // Maps 0..1 to the 16 bits of a motor's strength and rounds down: 0.25 becomes 16383. A share
    // above 1 would not fit.
    const auto strength = [](float share) { return static_cast<Uint16>(share * 0xFFFF); };
    if (SDL_GameController* pad = GamePad())
        SDL_GameControllerRumble(pad, strength(rumble.lowFrequency), strength(rumble.highFrequency),
                                 static_cast<Uint32>(rumble.milliseconds));
}

const std::vector<HapticType>& Haptics::Played() { return Recorded(); }

}  // namespace Engine
