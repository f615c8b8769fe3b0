#pragma once
#include <utility>

#include "uikit/ScreenSettings.h"

// What a ready-made screen needs from its program is declared in an interface, with a getter for each setting. The
// class next to it implements the interface with plain fields, and also has a setter for each.
//     ABSTRACT_SETTING(Action, OnScreenHide)  // OnScreenHide()
//     SETTING(Action, OnScreenHide)           // OnScreenHide(), SetOnScreenHide(value); a third argument is the default
// Prizes are given when they are won, in the same frame in which their price is taken, and presented afterwards: store
// them in the callback, but don't show them there.
#define ABSTRACT_SETTING(Type_, Name_) virtual const Type_& Name_() const = 0;
#define SETTING(Type_, Name_, ...)                                    \
public:                                                               \
    const Type_& Name_() const override { return value##Name_; }      \
    void Set##Name_(Type_ value) { value##Name_ = std::move(value); } \
                                                                      \
private:                                                              \
    Type_ value##Name_{__VA_ARGS__};

namespace Modules::UiKit {

/// Casts the settings to the type that the screen requires; throws if they are null or of another type.
template <class T>
std::shared_ptr<T> CastSettings(const ScreenSettings& settings) {
    if (auto cast = std::dynamic_pointer_cast<T>(settings)) return cast;
    throw Engine::InvalidCastError("A screen or popup was shown without settings, or with settings of the wrong type");
}

using IntQuery = Engine::Delegate<int()>;
using BoolQuery = Engine::Delegate<bool()>;
using BoolOfInt = Engine::Delegate<bool(int)>;
using IntAction = Engine::Delegate<void(int)>;

}  // namespace Modules::UiKit
