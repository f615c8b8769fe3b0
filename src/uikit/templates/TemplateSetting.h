#pragma once
#include <utility>

#include "uikit/ScreenSettings.h"

// What a ready-made screen asks of its program is declared in an interface, where each value is read as Name().
// The class next to it implements the interface with plain values, and also has SetName(value):
//     ABSTRACT_SETTING(Action, OnScreenHide)
//     SETTING(Action, OnScreenHide)
#define ABSTRACT_SETTING(Type_, Name_) virtual const Type_& Name_() const = 0;
#define SETTING(Type_, Name_, ...)                                    \
public:                                                               \
    const Type_& Name_() const override { return value##Name_; }      \
    void Set##Name_(Type_ value) { value##Name_ = std::move(value); } \
                                                                      \
private:                                                              \
    Type_ value##Name_{__VA_ARGS__};

namespace Modules::UiKit {

/// Casts the settings to the type that the screen needs; throws if they are null or of another type.
template <class T>
std::shared_ptr<T> CastSettings(const ScreenSettings& settings) {
    if (auto cast = std::dynamic_pointer_cast<T>(settings)) return cast;
    throw Engine::InvalidCastError("An item was shown with settings of another kind, or without any");
}

using IntQuery = Engine::Delegate<int()>;
using BoolQuery = Engine::Delegate<bool()>;
using BoolOfInt = Engine::Delegate<bool(int)>;
using IntAction = Engine::Delegate<void(int)>;

}  // namespace Modules::UiKit
