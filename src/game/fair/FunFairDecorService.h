#pragma once
#include "game/base/GameEventService.h"
#include "game/base/PrefsService.h"
#include "meta/DecorObject.h"

namespace Hc::Services {

using Mirovane::Services::Events::IGameEventService;
using Modules::Meta::DecorItem;
using Modules::Meta::DecorObject;

/// The fun fair's decorations: which pieces stand, and whether there is one that the player has not seen yet.
class IFunFairDecorService {
public:
    virtual ~IFunFairDecorService() = default;
    virtual std::vector<Ref<DecorObject>> DecorObjects() = 0;
    virtual void StartListeningSubscriptionRequests() = 0;
    virtual void SetObjects(const std::vector<DecorObject*>& objects) = 0;
    virtual bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual void UnlockItem(const std::string& locationId, const DecorItem& decorItem) = 0;
    virtual bool IsNewObjects() = 0;
};

class FunFairDecorServiceImpl final : public Object, public IFunFairDecorService {
public:
    FunFairDecorServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<IGameEventService> gameEventService)
        : prefsService(std::move(prefsService)), gameEventService(std::move(gameEventService)) {}
    std::vector<Ref<DecorObject>> DecorObjects() override;
    void StartListeningSubscriptionRequests() override;
    void SetObjects(const std::vector<DecorObject*>& objects) override;
    bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) override;
    void UnlockItem(const std::string& locationId, const DecorItem& decorItem) override;
    bool IsNewObjects() override;

private:
    int CountIncompleteObjects() const;
    void SetIsNewObjects();
    void FunFairEvents_OnLocationVisualUnlockFinished(const std::string&);
    void FunFairDecorEvents_OnDecorScrollRequest();

    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<IGameEventService> gameEventService;
    std::vector<Ref<DecorObject>> decorObjects;
};

}  // namespace Hc::Services
