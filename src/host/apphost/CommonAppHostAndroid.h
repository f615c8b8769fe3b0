#pragma once
#include "host/apphost/CommonAppHost.h"
#include "platform/bridge/AndroidJavaClass.h"

namespace Modules::Vessik {

/// A host with a counterpart on the phone, which is started first.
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
