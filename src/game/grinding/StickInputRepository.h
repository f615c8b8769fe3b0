#pragma once
#include "game/grinding/IStickInput.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

/// Tracks the on-screen sticks, and shows and returns the one for the current control mode.
class StickInputRepository final : public Object {
public:
    static StickInputRepository& Instance();

    void Add(IStickInput& input);
    void Remove(IStickInput& input);
    /// The current stick; null if there is none.
    IStickInput* Input() const;
    void RefreshMode();
    void SetInputActive(bool value) { isActive = value; }

private:
    StickInputRepository();
    void Input_OnUpdated(IInput&) { RefreshMode(); }

    IUaService* uaService;
    OrderedMap<InputMode, std::vector<IStickInput*>> inputsMap;  // in the order in which they appeared
    InputMode activeInputMode = InputMode::None;
    bool isActive = true;
};

}  // namespace Mirovane
