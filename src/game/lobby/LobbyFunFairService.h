/*
 * Gives access to the one fair instance and tells whether its flight is running. The instance is
 * created on demand and then kept, while its object is switched on and off for flights.
 */
#pragma once
#include "game/lobby/LobbyFunFairController.h"

namespace Hc::Services {

class IAssetServices;

/// Controls the flight over the fun fair to the lobby.
class ILobbyFunFairService {
public:
    virtual ~ILobbyFunFairService() = default;
    /// Null until created.
    virtual Mirovane::Lobby::LobbyFunFairController* ActiveLobbyFunFair() = 0;
    // Call it before using ActiveLobbyFunFair; further calls keep the existing instance.
    virtual void CreateFunFairIfNeeded() = 0;
    virtual bool IsFunFairCameraFlyActive() = 0;
};

class LobbyFunFairServiceImpl final : public Object, public ILobbyFunFairService {
public:
    explicit LobbyFunFairServiceImpl(std::shared_ptr<IAssetServices> assetServices) : assetServices(std::move(assetServices)) {}
    Mirovane::Lobby::LobbyFunFairController* ActiveLobbyFunFair() override { return activeLobbyFunFair; }
    void CreateFunFairIfNeeded() override;
    // An active fair object counts as a running flight, also during the fade at its end.
    bool IsFunFairCameraFlyActive() override { return activeLobbyFunFair && activeLobbyFunFair->Owner().IsActive(); }

private:
    std::shared_ptr<IAssetServices> assetServices;
    Ref<Mirovane::Lobby::LobbyFunFairController> activeLobbyFunFair;
};

}  // namespace Hc::Services
