#pragma once
#include <string>

#include "engine/base/Task.h"

namespace Engine {

/// Gets what lies at an address. The work is done on a thread of the pool, so a caller may await the task,
/// look at it once a frame, or block until it has ended.
class Web {
public:
    /// The whole text of a "file://" address, with or without "jar:" before it. Other kinds are not
    /// supported; a missing file is an IO error of the task.
    static Task<std::string> Fetch(std::string address);
};

}  // namespace Engine
