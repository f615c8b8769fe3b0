#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// The price of a lobby item.
class LobbyItemAssetData final : public Asset {
public:
    int Price() const { return price; }

private:
    int price = 0;
    REFLECT(LobbyItemAssetData, Asset, price)
};

}  // namespace Mirovane::Data
