#pragma once
#include "game/grinding/IStickInput.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

/// Knows the sticks on the screen, shows the one that the control mode asks for, and hands it out.
class StickInputRepository final : public Object {
public:
    static StickInputRepository& Instance();

    void Add(IStickInput& input);
    void Remove(IStickInput& input);
    /// What the controls read; none when there is no such stick.
    IStickInput* Input() const;
    void RefreshMode();
    void SetInputActive(bool value) { isActive = value; }

private:
    StickInputRepository();
    void Input_OnUpdated(IInput&) { RefreshMode(); }

    IUaService* uaService;
    OrderedMap<InputMode, std::vector<IStickInput*>> inputsMap;  // in the order of their coming
    InputMode activeInputMode = InputMode::None;
    bool isActive = true;
};

}  // namespace Mirovane
