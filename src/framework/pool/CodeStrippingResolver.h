#pragma once

namespace Modules::General::Pool {

/// Code that only data names can be mentioned here, so that a build that strips unused code keeps it.
class CodeStrippingResolver {
public:
    static void Initialize() {}
};

}  // namespace Modules::General::Pool
