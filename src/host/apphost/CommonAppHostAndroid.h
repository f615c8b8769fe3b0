#pragma once
#include "host/apphost/CommonAppHost.h"
#include "platform/bridge/AndroidJavaClass.h"

namespace Modules::Vessik {

/// A host that first starts its counterpart in the phone's plug-in.
class CommonAppHostAndroid final : public CommonAppHost {
public:
    explicit CommonAppHostAndroid(Parts parts) : CommonAppHost(Engine::TypeOf<CommonAppHostAndroid>(), std::move(parts)) {}

protected:
    Engine::Task<> RunAsyncImpl() override;

private:
    std::optional<General::AndroidJavaClass> appHostClass;

    REFLECT(CommonAppHostAndroid, CommonAppHost)
};

}  // namespace Modules::Vessik
