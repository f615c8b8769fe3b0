#pragma once
#include "host/apphost/IAppHost.h"

namespace Modules::Vessik {

/// The currently running host, and the usual way to create one:
///
///     AppHostBuilderExtension::BuildAndRunAsync(*AppHost::CreateDefault(), handler);
///
/// A host is attached from its start until it quits: at the end of the program, or when its object "VessikAppHost" is
/// destroyed. It has that object from its launch on, even if a handler fails then. To end a host before that, because a
/// plug-in has failed or takes too long, call DetachAppHost: its start is cancelled, and another host can be started. Until a
/// host is launched, data models are only saved by Save.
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
