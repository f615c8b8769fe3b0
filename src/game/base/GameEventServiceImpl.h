/*
 * Stores the event groups by value and returns them through the accessors of IGameEventService.
 * They live exactly as long as the service, so a reference from an accessor must not outlive it.
 * Members need complete types, which is why the event definitions are included here and not in the
 * interface.
 */
#pragma once
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Services::Events {

/// Owns all of the game's events.
class GameEventService final : public Object, public IGameEventService {
public:
    // Returns the same object on every call, so those who subscribe and those who raise events
    // meet in one group.
    Events::GrindEvents& GrindEvents() override { return grindEvents; }
    Events::ShootEvents& ShootEvents() override { return shootEvents; }
    Events::ResultEvents& ResultEvents() override { return resultEvents; }
    Events::BossEvents& BossEvents() override { return bossEvents; }
    Events::LobbyEvents& LobbyEvents() override { return lobbyEvents; }
    Events::GalleryEvents& GalleryEvents() override { return galleryEvents; }
    Events::ShopEvents& ShopEvents() override { return shopEvents; }
    Events::ChestEvents& ChestEvents() override { return chestEvents; }
    Events::CurrencyEvents& CurrencyEvents() override { return currencyEvents; }
    Events::MinigunEvents& MinigunEvents() override { return minigunEvents; }
    Events::FunFairEvents& FunFairEvents() override { return funFairEvents; }
    Events::KeyEvents& KeyEvents() override { return keyEvents; }
    Events::MetaShopEvents& MetaShopEvents() override { return metaShopEvents; }
    Events::RouletteEvents& RouletteEvents() override { return rouletteEvents; }
    Events::PowerMeterEvents& PowerMeterEvents() override { return powerMeterEvents; }
    // A separate object from FunFairEvents, so subscribing to one doesn't deliver the other's
    // events.
    Events::FunFairDecorEvents& FunFairDecorEvents() override { return funFairDecorEvents; }

private:
    // A new group needs a member here, an override above, and a declaration and pure virtual
    // accessor in the interface. Without the override this class is abstract and can't be created.
    Events::GrindEvents grindEvents;
    Events::ShootEvents shootEvents;
    Events::ResultEvents resultEvents;
    Events::BossEvents bossEvents;
    Events::LobbyEvents lobbyEvents;
    Events::GalleryEvents galleryEvents;
    Events::ShopEvents shopEvents;
    Events::ChestEvents chestEvents;
    Events::CurrencyEvents currencyEvents;
    Events::MinigunEvents minigunEvents;
    Events::FunFairEvents funFairEvents;
    Events::KeyEvents keyEvents;
    Events::MetaShopEvents metaShopEvents;
    Events::RouletteEvents rouletteEvents;
    Events::PowerMeterEvents powerMeterEvents;
    Events::FunFairDecorEvents funFairDecorEvents;
};

}  // namespace Mirovane::Services::Events
