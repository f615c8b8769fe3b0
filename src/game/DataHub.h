#pragma once
#include "game/base/Game.h"

namespace Mirovane::Data {

class CameraData;
class ChestsData;
class FunFairData;
class GrindablesData;
class GuiData;
class ILobbyData;
class JudgesData;
class LevelsData;
class MetaShopData;
class PowerMeterData;
class RouletteData;
class ShootingGalleryData;
class ShopData;
class TargetsData;

/// Access to all of the game's settings. Each asset is loaded on first use; one that can't be read keeps its
/// built-in values.
class DataHub {
public:
    static DataHub& Instance();

    GrindablesData* Grindables() const;
    JudgesData* Judges() const;
    ShootingGalleryData* ShootingGallery() const;
    CameraData* Camera() const;
    LevelsData* Levels() const;
    /// Never null. Empty until a scene with a lobby sets it.
    ILobbyData* Lobby() const;
    void SetLobby(ILobbyData* data);
    ShopData* Shop() const;
    GuiData* Gui() const;
    TargetsData* Targets() const;
    ChestsData* Chests() const;
    FunFairData* FunFair() const;
    MetaShopData* MetaShop() const;
    RouletteData* Roulette() const;
    PowerMeterData* PowerMeter() const;
};

}  // namespace Mirovane::Data
