/*
 * Fits the shared decoration service to the fair by giving it the fair's rules and events.
 * Subscribing is a separate step after construction, made by StartListeningSubscriptionRequests.
 */
#pragma once
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairRules.h"
#include "meta/DecorService.h"

namespace Hc::Services {

using Mirovane::Services::Events::IGameEventService;
using Modules::Meta::DecorItem;
using Modules::Meta::DecorObject;

/// The fun fair's decorations.
class IFunFairDecorService : public Modules::Meta::IDecorService {};

class FunFairDecorServiceImpl final : public Modules::Meta::DecorService<Mirovane::FunFair::FunFairRules, IFunFairDecorService> {
public:
    // `events` must not be null: it is dereferenced for the base class, which is constructed
    // before gameEventService is set.
    FunFairDecorServiceImpl(std::shared_ptr<IPrefsService> prefs, const std::shared_ptr<IGameEventService>& events)
        : DecorService(std::move(prefs), events->FunFairDecorEvents()), gameEventService(events) {}
    void StartListeningSubscriptionRequests() override {
        SubscribeTo(gameEventService->FunFairEvents(), gameEventService->FunFairEvents().FunFairShowed);
    }

private:
    std::shared_ptr<IGameEventService> gameEventService;
};

}  // namespace Hc::Services
