#pragma once
#include "engine/base/Enum.h"

namespace Modules::Vessik {

/// Higher values are further inside the host: they start and resume first, and pause and quit last.
enum class AppHostLayer { Application = 0, PreApplication = 10, PostInternal = 90, Internal = 100, Default = Application };
REFLECT_ENUM(AppHostLayer, Application, PreApplication, PostInternal, Internal, Default)

}  // namespace Modules::Vessik
