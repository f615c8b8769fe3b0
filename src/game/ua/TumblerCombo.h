#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A value that can be switched on over the game's own: off until somebody recording a film says otherwise.
template <class T>
class TumblerCombo {
public:
    explicit TumblerCombo(T value = T()) : value(std::move(value)) {}

    /// Writes the value in any case.
    bool TryGet(T& result) const {
        result = value;
        return isOn;
    }
    bool IsOn() const { return isOn; }
    const T& Value() const { return value; }
    void Set(bool on, T newValue) {
        isOn = on;
        value = std::move(newValue);
        Changed.Raise();
    }
    Event<> Changed;

private:
    bool isOn = false;
    T value;
};

}  // namespace Mirovane
