#pragma once

namespace Modules::General::Pool {

/// The place to refer to classes that are only named in content, if the linker should ever drop them.
class CodeStrippingResolver {
public:
    static void Initialize() {}
};

}  // namespace Modules::General::Pool
