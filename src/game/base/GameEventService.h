#pragma once
#include "game/base/FunFairEvents.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Services::Events {

/// The game's bus: how its parts tell each other what has happened.
///
/// Raising calls every handler at once. Components listen while they are enabled, services from their
/// constructor on.
class IGameEventService {
public:
    virtual ~IGameEventService() = default;
    virtual Events::GrindEvents& GrindEvents() = 0;
    virtual Events::ShootEvents& ShootEvents() = 0;
    virtual Events::ResultEvents& ResultEvents() = 0;
    virtual Events::BossEvents& BossEvents() = 0;
    virtual Events::LobbyEvents& LobbyEvents() = 0;
    virtual Events::GalleryEvents& GalleryEvents() = 0;
    virtual Events::ShopEvents& ShopEvents() = 0;
    virtual Events::ChestEvents& ChestEvents() = 0;
    virtual Events::CurrencyEvents& CurrencyEvents() = 0;
    virtual Events::MinigunEvents& MinigunEvents() = 0;
    virtual Events::FunFairEvents& FunFairEvents() = 0;
    virtual Events::KeyEvents& KeyEvents() = 0;
    virtual Events::MetaShopEvents& MetaShopEvents() = 0;
    virtual Events::RouletteEvents& RouletteEvents() = 0;
    virtual Events::PowerMeterEvents& PowerMeterEvents() = 0;
    virtual Events::FunFairDecorEvents& FunFairDecorEvents() = 0;
};

class GameEventService final : public Object, public IGameEventService {
public:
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
    Events::FunFairDecorEvents& FunFairDecorEvents() override { return funFairDecorEvents; }

private:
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
