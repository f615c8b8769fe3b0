#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// What one thing in the lobby costs.
class LobbyItemAssetData final : public Asset {
public:
    int Price() const { return price; }

private:
    int price = 0;
    REFLECT(LobbyItemAssetData, Asset, price)
};

}  // namespace Mirovane::Data
