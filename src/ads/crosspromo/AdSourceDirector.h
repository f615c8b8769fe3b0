#pragma once
#include "ads/crosspromo/AdSource.h"

namespace CrossPromo {

/// Starts and stops the loading cycle of one source.
class AdSourceDirector final : public Engine::Object {
public:
    explicit AdSourceDirector(std::shared_ptr<IAdSource> adSource) : AdSource(std::move(adSource)) {}

    const std::shared_ptr<IAdSource> AdSource;

    /// No-op if already running; throws while shutting down.
    void StartLoadingCycle(ContentProvider& contentProvider);
    Engine::Task<> ShutdownLoadingCycle();

private:
    Engine::Task<> LogExceptions(Engine::Task<> task);

    Engine::Task<> loadingCycle;
    Engine::CancellationSource cancellation;
    bool isShuttingDown = false;
};

}  // namespace CrossPromo
