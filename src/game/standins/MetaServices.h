#pragma once
#include "game/base/Game.h"

// Services of parts of the game that are still closed: they answer that there is nothing to do.

namespace Hc::Services {

class ILobbyRoomService {
public:
    virtual ~ILobbyRoomService() = default;
};
class LobbyRoomServiceImpl final : public Object, public ILobbyRoomService {};

class ILobbyUnlockService {
public:
    virtual ~ILobbyUnlockService() = default;
};
class LobbyUnlockServiceImpl final : public Object, public ILobbyUnlockService {};

class ILobbyFunFairService {
public:
    virtual ~ILobbyFunFairService() = default;
};
class LobbyFunFairServiceImpl final : public Object, public ILobbyFunFairService {};

class IRouletteService {
public:
    virtual ~IRouletteService() = default;
    virtual bool IsUnlocked() = 0;
    /// It may be turned for free.
    virtual bool IsRouletteRefreshed() = 0;
    virtual void TryRefresh() = 0;
    virtual bool ShouldShowRouletteAutomatically() = 0;
    virtual void WriteRouletteShow() = 0;
};
class RouletteService final : public Object, public IRouletteService {
public:
    bool IsUnlocked() override { return false; }
    bool IsRouletteRefreshed() override { return false; }
    void TryRefresh() override {}
    bool ShouldShowRouletteAutomatically() override { return false; }
    void WriteRouletteShow() override {}
};

class ILocalNotificationsService {
public:
    virtual ~ILocalNotificationsService() = default;
    virtual void Start() = 0;
};
class LocalNotificationServiceImpl final : public Object, public ILocalNotificationsService {
public:
    void Start() override {}
};

}  // namespace Hc::Services
