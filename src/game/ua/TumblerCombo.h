#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// An optional override of one of the game's values; disabled by default.
template <class T>
class TumblerCombo {
public:
    explicit TumblerCombo(T value = T()) : value(std::move(value)) {}

    /// Writes the value even if it returns false.
    bool TryGetUaValue(T& result) const {
        result = value;
        return isOn;
    }
    bool IsOn() const { return isOn; }
    const T& GetCustomValue() const { return value; }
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
