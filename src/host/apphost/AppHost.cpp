/*
 * Keeps the one host that is attached at a time and refuses a second one until the first is
 * detached.
 */
#include "host/apphost/AppHost.h"

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "host/apphost/CommonAppHostBuilder.h"
#include "host/storage/StorageServicePlugin.h"

namespace Modules::Vessik {

static AppHostPtr& Attached() {
    // Allocated and never deleted, so the pointer can still be used while other static objects are
    // being destroyed at exit.
    static auto* instance = new AppHostPtr();
    return *instance;
}
static const Engine::Statics::Reset reset{[] { Attached() = nullptr; }};

const AppHostPtr& AppHost::Instance() { return Attached(); }

void AppHost::AttachAppHost(const AppHostPtr& appHost) {
    // Attaching the same host again is allowed, and so is null, which empties the slot.
    if (appHost && Attached() && Attached() != appHost) throw Engine::InvalidOperationError("Another application host is already active.");
    Attached() = appHost;
}

void AppHost::DetachAppHost(const AppHostPtr& appHost) {
    // Only the attached host can be detached, so one that quits late doesn't remove its successor.
    if (Attached() == appHost) Attached() = nullptr;
    else Engine::Log::Warning("Failed to detach application host because it is not attached.");
}

std::shared_ptr<IAppHostBuilder> AppHost::CreateDefault() {
    const auto builder = std::make_shared<CommonAppHostBuilder>();
    Storage::StorageServicePluginExtension::AddStorageService(*builder);
    return builder;
}

}  // namespace Modules::Vessik
