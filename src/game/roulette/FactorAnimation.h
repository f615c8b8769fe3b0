#pragma once
#include "uikit/animations/FactorAnimation.h"

namespace Mirovane::Roulette {

// Currently unused.
using Modules::UiKit::CommonAnimation;
using Modules::UiKit::FactorAnimation;

}  // namespace Mirovane::Roulette
