#pragma once
#include "engine/base/Enum.h"

namespace Modules::Vessik {

/// How deep something lies in the host. What lies deeper starts and resumes earlier, and pauses and quits later.
enum class AppHostLayer { Application = 0, PreApplication = 10, PostInternal = 90, Internal = 100, Default = Application };
REFLECT_ENUM(AppHostLayer, Application, PreApplication, PostInternal, Internal, Default)

}  // namespace Modules::Vessik
