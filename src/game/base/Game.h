#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Reflect.h"
#include "engine/scene/SceneObject.h"

// Makes the engine's names available without a prefix.
namespace Hc::Services {}
namespace Modules::General::inline Abstraction {}
namespace Mirovane::Services::Events {}

namespace Hc {
using namespace Engine;
using namespace Modules::General::Abstraction;
}  // namespace Hc
namespace Mirovane {
using namespace Engine;
using namespace Modules::General::Abstraction;
using namespace Hc::Services;
using namespace Mirovane::Services::Events;
}  // namespace Mirovane
