#pragma once
#include "host/apphost/IAppHost.h"

namespace Modules::Vessik {

/// The currently running host, and the usual way to create one:
///
///     AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault(), handler);
///
/// A host is attached from its start until it quits: at the end of the program, or when its object "VessikAppHost" is
/// destroyed. Until all plug-ins are running and the host is launched, data models are only saved by Save. If a plug-in fails
/// or takes too long, call DetachAppHost to cancel the start, and start another host.
class AppHost {
public:
    static const AppHostPtr& Instance();
    /// Throws an invalid-operation error if another host is attached.
    static void AttachAppHost(const AppHostPtr& appHost);
    static void DetachAppHost(const AppHostPtr& appHost);
    /// A builder that already includes the storage plug-in.
    static std::shared_ptr<IAppHostBuilder> CreateDefault();
};

}  // namespace Modules::Vessik
