/*
 * Keeps the park's decorations, saves which are completed, and decides whether there are new ones
 * to point out. An unlocked location refreshes each decoration's status, and then the count of
 * incomplete ones is compared with the count saved earlier. Opening the builder repeats the
 * comparison, and a request to show the decorations saves the current count, which clears the
 * flag. The events reach this class only after StartListeningSubscriptionRequests.
 */
#include "uikit/templates/builder/BuilderDecorService.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

using General::CustomPrefStore;

void BuilderDecorService::SetObjects(const std::vector<DecorObject*>& objects) {
    // Objects are only added here, and ones already known are skipped, so repeated calls do not
    // list or count a decoration twice.
    for (DecorObject* object : objects)
        if (std::find(decorObjects.begin(), decorObjects.end(), object) == decorObjects.end()) decorObjects.emplace_back(object);
    TheBuilder::Get().DecorEvents().UpdateDecorObjects(decorObjects);
}

int BuilderDecorService::GetQuantityUnlockedObjects() const {
    return static_cast<int>(std::count_if(decorObjects.begin(), decorObjects.end(), [](const Ref<DecorObject>& object) {
        // A reference can be empty, so it is tested before its status is read.
        return object && object->Status() == Meta::DecorObjectStatus::Incomplete;
    }));
}

bool BuilderDecorService::IsNewObjects() const { return CustomPrefStore::GetBool(PrefsKeys::Decor::IsNewObjects); }
void BuilderDecorService::SetIsNewObjects() {
    const int seen = CustomPrefStore::GetInt(PrefsKeys::Decor::QuantityUnlocked);
    // With 2 seen and 3 incomplete now the flag is set; with 3 seen and 3 now it is cleared.
    CustomPrefStore::SetBool(PrefsKeys::Decor::IsNewObjects, seen < GetQuantityUnlockedObjects());
}

std::string BuilderDecorService::GetPrefKey(const std::string& locationId, const DecorItem& decorItem) {
    // Lower case makes the key independent of how the names are capitalized: "Park" and "Bench"
    // give "park_bench".
    return Engine::ToLower(locationId) + "_" + Engine::ToLower(decorItem.GetName());
}
bool BuilderDecorService::IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) const {
    return CustomPrefStore::GetBool(GetPrefKey(locationId, decorItem));
}
void BuilderDecorService::UnlockItem(const std::string& locationId, const DecorItem& decorItem) {
    CustomPrefStore::SetBool(GetPrefKey(locationId, decorItem), true);
}

void BuilderDecorService::StartListeningSubscriptionRequests() {
    IBuilderService& builder = TheBuilder::Get();
    builder.Events().LocationVisualUnlockFinished.Add(this, &BuilderDecorService::BuilderEvents_OnLocationVisualUnlockFinished);
    builder.Events().BuilderShowed.Add(this, &BuilderDecorService::SetIsNewObjects);
    builder.DecorEvents().DecorScrollRequest.Add(this, &BuilderDecorService::BuilderDecorEvents_OnDecorScrollRequest);
}

void BuilderDecorService::BuilderEvents_OnLocationVisualUnlockFinished(const std::string&) {
    // Statuses have to be refreshed first, because SetIsNewObjects counts by them.
    for (const Ref<DecorObject>& object : decorObjects)
        if (object) object->UpdateStatus();
    SetIsNewObjects();
}

void BuilderDecorService::BuilderDecorEvents_OnDecorScrollRequest() {
    // Saved before the comparison, which then finds equal counts and clears the flag.
    CustomPrefStore::SetInt(PrefsKeys::Decor::QuantityUnlocked, GetQuantityUnlockedObjects());
    SetIsNewObjects();
}

}  // namespace Modules::UiKit::Builder
