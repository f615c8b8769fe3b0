/*
 * Keeps the decorations registered for a park and, in the prefs that `Rules` supplies, which of
 * their pieces are built. It also maintains a flag saying whether more decorations can be built
 * than when the list was last scrolled to. The flag is stored rather than computed on reading, so
 * it changes only through the events that SubscribeTo connects. A derived class has to make that
 * call.
 */
#pragma once
#include <algorithm>

#include "engine/base/Text.h"
#include "meta/IDecorService.h"

namespace Modules::Meta {

/// Stores which decorations a park has. `Rules` defines the keys and the storage; `Interface` is the service's public
/// interface.
template <class Rules, class Interface = IDecorService>
class DecorService : public Object, public Interface {
public:
    // Returns a copy, so a caller's loop isn't disturbed when SetObjects adds to the list.
    std::vector<Ref<DecorObject>> DecorObjects() override {
        std::erase(decorObjects, nullptr);  // from a park that was destroyed
        return decorObjects;
    }
    // Adds to the list instead of replacing it, so several calls add up. Subscribers get the whole
    // list, not just the new objects.
    void SetObjects(const std::vector<DecorObject*>& objects) override {
        for (DecorObject* object : objects)
            if (std::find(decorObjects.begin(), decorObjects.end(), object) == decorObjects.end()) decorObjects.emplace_back(object);
        decorEvents.UpdateDecorObjects(DecorObjects());
    }
    // Counts only Incomplete: of two Incomplete, one Complete and one Locked, the result is 2.
    int GetQuantityUnlockedObjects() {
        const std::vector<Ref<DecorObject>> objects = DecorObjects();
        return static_cast<int>(std::count_if(objects.begin(), objects.end(), [](const Ref<DecorObject>& object) {
            return object->Status() == DecorObjectStatus::Incomplete;
        }));
    }

    // "Park1" and a piece "Lamp" give "park1_lamp". Names that differ only in case share a key,
    // and another format would no longer find what is already saved.
    static std::string GetPrefKey(const std::string& locationId, const DecorItem& decorItem) {
        return ToLower(locationId) + "_" + ToLower(decorItem.GetName());
    }
    bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) override {
        return prefsService->GetBool(GetPrefKey(locationId, decorItem), false);
    }
    void UnlockItem(const std::string& locationId, const DecorItem& decorItem) override {
        prefsService->SetBool(GetPrefKey(locationId, decorItem), true);
    }

    bool IsNewObjects() override { return prefsService->GetBool(Rules::IsNewDecor, false); }
    void SetIsNewObjects() {
        // With 2 seen and 3 available the flag is set; with 3 seen and 3 available it is cleared.
        prefsService->SetBool(Rules::IsNewDecor, prefsService->GetInt(Rules::SeenDecorQuantity, 0) < GetQuantityUnlockedObjects());
    }

protected:
    DecorService(std::shared_ptr<typename Rules::Prefs> prefs, ParkDecorEvents& decorEvents)
        : prefsService(std::move(prefs)), decorEvents(decorEvents) {}
    /// `parkShowed` must be raised whenever the player enters the park.
    void SubscribeTo(ParkEvents& events, Event<>& parkShowed) {
        events.LocationVisualUnlockFinished.Add(this, &DecorService::Events_OnLocationVisualUnlockFinished);
        parkShowed.Add(this, &DecorService::SetIsNewObjects);
        decorEvents.DecorScrollRequest.Add(this, &DecorService::DecorEvents_OnDecorScrollRequest);
    }

private:
    void Events_OnLocationVisualUnlockFinished(const std::string&) {
        // The statuses must be updated first, because SetIsNewObjects counts them.
        for (const Ref<DecorObject>& object : DecorObjects()) object->UpdateStatus();
        SetIsNewObjects();
    }
    void DecorEvents_OnDecorScrollRequest() {
        // Storing the current count makes the comparison in SetIsNewObjects false, which clears
        // the flag.
        prefsService->SetInt(Rules::SeenDecorQuantity, GetQuantityUnlockedObjects());
        SetIsNewObjects();
    }

    std::shared_ptr<typename Rules::Prefs> prefsService;
    // Not owned; must outlive the service.
    ParkDecorEvents& decorEvents;
    std::vector<Ref<DecorObject>> decorObjects;
};

}  // namespace Modules::Meta
