/*
 * Registers sticks by input mode and hands out one of the active mode. Adding or removing a stick,
 * or an update of the input settings, resolves the mode again and shows or hides the registered
 * sticks to match.
 */
#include "game/grinding/StickInputRepository.h"

#include "engine/base/Statics.h"
#include "game/ServicesHub.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

static std::unique_ptr<StickInputRepository>& TheRepository() {
    static auto* repository = new std::unique_ptr<StickInputRepository>();
    return *repository;
}
static const Statics::Reset reset{[] { TheRepository() = nullptr; }};

StickInputRepository& StickInputRepository::Instance() {
    if (!TheRepository()) TheRepository().reset(new StickInputRepository());
    return *TheRepository();
}

StickInputRepository::StickInputRepository() : uaService(&ServicesHub::Instance().UaService()) {
    uaService->Input().OnUpdated.Add(this, &StickInputRepository::Input_OnUpdated);
    RefreshMode();
}

void StickInputRepository::Add(IStickInput& input) {
    std::vector<IStickInput*>& inputs = inputsMap[input.Mode()];
    // Registering a stick twice is an error; otherwise one removal would erase both entries.
    if (std::ranges::count(inputs, &input) != 0) throw InvalidOperationError();
    inputs.push_back(&input);
    RefreshMode();
}

void StickInputRepository::Remove(IStickInput& input) {
    std::erase(inputsMap.at(input.Mode()), &input);
    RefreshMode();
}

IStickInput* StickInputRepository::Input() const {
    // Null while inactive or if no stick of the mode is registered, so callers must check. Of
    // several sticks, the one added first wins.
    const auto* inputs = isActive ? inputsMap.Find(activeInputMode) : nullptr;
    return inputs && !inputs->empty() ? inputs->front() : nullptr;
}

void StickInputRepository::RefreshMode() {
    activeInputMode = ControlModeExtension::GetInputMode(UaAbResolver(*uaService).ResolveControlMode());
    // Falls back to the invisible stick, so an unset mode doesn't leave the player without
    // control.
    if (activeInputMode == InputMode::None) activeInputMode = InputMode::InvisibleStick;
    for (const auto& [mode, inputs] : inputsMap) {
        for (IStickInput* input : inputs) {
            if (mode == activeInputMode) input->Show();
            else input->Hide();
        }
    }
}

}  // namespace Mirovane
