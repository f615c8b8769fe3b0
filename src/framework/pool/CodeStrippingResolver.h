#pragma once

namespace Modules {
namespace General {
namespace Pool {

/// Code that only data names can be mentioned here, so that a build that strips unused code keeps it.
class CodeStrippingResolver {
public:
    static void Initialize() {}
};

}  // namespace Pool
}  // namespace General
}  // namespace Modules
