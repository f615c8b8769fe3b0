#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Reflect.h"
#include "engine/scene/SceneObject.h"

// The game speaks the engine's words without their prefix.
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
