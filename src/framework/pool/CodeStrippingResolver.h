#pragma once

namespace Modules::General::Pool {

/// Classes that are only named in data can be mentioned here, so that the linker doesn't strip them.
class CodeStrippingResolver {
public:
    static void Initialize() {}
};

}  // namespace Modules::General::Pool
