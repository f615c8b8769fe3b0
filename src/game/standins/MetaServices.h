#pragma once
#include "game/base/Game.h"

// Services of parts of the game that are still closed: they answer that there is nothing to do.

namespace Mirovane::Data {
class ItemData;
}

namespace Hc::Services {

namespace Data = Mirovane::Data;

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

class IFunFairUnlockService {
public:
    virtual ~IFunFairUnlockService() = default;
    /// Hammers that the next item costs; -1 when there is none.
    virtual int GetNextUnlockHammersPrice() = 0;
    /// That item, when there are hammers enough for it.
    virtual Data::ItemData* GetNextUnlockItemData() = 0;
};
class FunFairUnlockServiceImpl final : public Object, public IFunFairUnlockService {
public:
    int GetNextUnlockHammersPrice() override { return -1; }
    Data::ItemData* GetNextUnlockItemData() override { return nullptr; }
};

class IFunFairVisualService {
public:
    virtual ~IFunFairVisualService() = default;
    /// Whether there is something new to show, which it does then.
    virtual bool TryShowUnlock() = 0;
    virtual void StartFreeLook() = 0;
    virtual void HideFunFair() = 0;
};
class FunFairVisualServiceImpl final : public Object, public IFunFairVisualService {
public:
    bool TryShowUnlock() override { return false; }
    void StartFreeLook() override {}
    void HideFunFair() override {}
};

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

class IFunFairDecorService {
public:
    virtual ~IFunFairDecorService() = default;
    virtual void StartListeningSubscriptionRequests() = 0;
    virtual bool IsNewObjects() = 0;
};
class FunFairDecorServiceImpl final : public Object, public IFunFairDecorService {
public:
    void StartListeningSubscriptionRequests() override {}
    bool IsNewObjects() override { return false; }
};

}  // namespace Hc::Services
