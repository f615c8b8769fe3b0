/*
 * Gives access to the game's events, split into groups by topic. The groups are only declared
 * here, so including this header doesn't bring in their definitions. Code that subscribes to an
 * event or raises one also needs the header that defines its group.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane::Services::Events {

class BossEvents;
class ChestEvents;
class CurrencyEvents;
class FunFairDecorEvents;
class FunFairEvents;
class GalleryEvents;
class GrindEvents;
class KeyEvents;
class LobbyEvents;
class MetaShopEvents;
class MinigunEvents;
class PowerMeterEvents;
class ResultEvents;
class RouletteEvents;
class ShootEvents;
class ShopEvents;

/// The game's event bus, through which its parts notify each other.
///
/// Handlers run immediately. Components subscribe while they are enabled, services in their constructor.
class IGameEventService {
public:
    virtual ~IGameEventService() = default;
    // The Events:: prefix is required: the method has the same name as its return type and hides
    // it inside the class.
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

}  // namespace Mirovane::Services::Events
