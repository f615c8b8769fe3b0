#pragma once
#include "host/apphost/CommonAppHost.h"

namespace Modules::Vessik {

/// A host without a platform-specific part.
class CommonAppHostDummy final : public CommonAppHost {
public:
    explicit CommonAppHostDummy(Parts parts) : CommonAppHost(Engine::TypeOf<CommonAppHostDummy>(), std::move(parts)) {}

protected:
    Engine::Task<> RunAsyncImpl() override { return Engine::Task<>::Completed(); }

    REFLECT(CommonAppHostDummy, CommonAppHost)
};

}  // namespace Modules::Vessik
