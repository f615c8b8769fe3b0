#pragma once
#include <utility>

#include "uikit/ScreenSettings.h"

// What a ready-made item asks of the program around it stands in an interface, where each value is read as
// Name(). The plain class beside it holds the values, and has SetName(value) too:
//     ASKED(Action, OnScreenHide)
//     SETTING(Action, OnScreenHide)
#define ASKED(Type_, Name_) virtual const Type_& Name_() const = 0;
#define SETTING(Type_, Name_, ...)                                    \
public:                                                               \
    const Type_& Name_() const override { return value##Name_; }      \
    void Set##Name_(Type_ value) { value##Name_ = std::move(value); } \
                                                                      \
private:                                                              \
    Type_ value##Name_{__VA_ARGS__};

namespace Modules::UiKit {

/// The settings as the kind that an item takes; any other kind, and none, is an error.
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
