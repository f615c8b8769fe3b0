#pragma once
#include "uikit/animations/FactorAnimation.h"

namespace Mirovane::Roulette {

using Modules::UiKit::CommonAnimation;
using Modules::UiKit::FactorAnimation;

}  // namespace Mirovane::Roulette
