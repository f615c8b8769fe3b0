#pragma once
#include "host/apphost/IAppHost.h"

namespace Modules::Vessik {

/// The one host that runs, and the usual way to a new one:
///
///     AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault(), handler);
///
/// A host is attached from its start to its quit.
class AppHost {
public:
    static const AppHostPtr& Instance();
    /// An invalid-operation error while another one is attached.
    static void AttachAppHost(const AppHostPtr& appHost);
    static void DetachAppHost(const AppHostPtr& appHost);
    /// A builder that has the storage plug-in already.
    static std::shared_ptr<IAppHostBuilder> CreateDefault();
};

}  // namespace Modules::Vessik
