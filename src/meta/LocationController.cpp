/*
 * Runs one location of a park: its item groups, the initial pieces that appear when it is
 * unlocked, and its decorations. Waking records where the initial pieces belong, and both the
 * immediate placement and the drop-in animation return them there. When the unlock event names
 * this location, the pieces drop in and the end is reported to the park's events.
 */
#include "meta/LocationController.h"

#include <set>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/tween/Tweens.h"
#include "meta/DecorObject.h"
#include "meta/ItemGroup.h"
#include "meta/LocationLockVisual.h"

namespace Modules::Meta {

void LocationController::OnWake() {
    for (ItemGroup* group : GetComponentsInChildren<ItemGroup>(true)) itemGroups.emplace_back(group);
    CollectInitialRoots(GetTransform());
    InitializeDecorObjects(decorRoot);
}

void LocationController::CollectInitialRoots(Transform& transform) {
    // Matches "Garden_Initial" as well as "garden_initial". Only children active at this moment
    // are recorded; the others are neither placed nor animated later.
    if (ToLower(transform.Owner().Name()).ends_with("_initial")) {
        InitialRoot& root = initialRoots.emplace_back(InitialRoot{&transform.Owner(), {}});
        for (Transform* child : transform.Children())
            if (child->Owner().IsActive()) root.pieces.push_back({child, child->LocalPosition(), child->LocalScale()});
    }
    // Goes on below a match too, so nested initial roots get their own entry.
    for (Transform* child : transform.Children()) CollectInitialRoots(*child);
}

void LocationController::InitializeDecorObjects(const Transform* root) {
    if (!root) return;
    const std::vector<DecorObject*> objects = root->GetComponentsInChildren<DecorObject>(true);
    if (objects.empty()) return;
    // Lower case, because DecorService::GetPrefKey ignores case as well: "Lamp" and "lamp" in one
    // location would share a saved value.
    std::set<std::string> names;  // the keys in saved data
    for (DecorObject* object : objects)
        for (const Ref<DecorItem>& item : object->DecorItems())
            if (!names.insert(ToLower(item->GetName())).second)
                Log::Error("{}: {}/{} needs another name, or it will be built together with the first piece of that name", locationId,
                           object->Owner().Name(), item->Owner().Name());
    // Every object gets its location id before the park learns of any of them.
    for (DecorObject* object : objects) object->Initialize(locationId);
    IPark::Of(*this).RegisterDecorObjects(objects);
}

void LocationController::OnEnable() {
    Listen(IPark::Of(*this).Events().LocationVisualUnlockStarted, &LocationController::OnLocationVisualUnlockStarted);
}

// Returns null if the location has no such item.
ItemGroup* LocationController::FindItemGroup(const std::string& itemId) const {
    for (const Ref<ItemGroup>& group : itemGroups)
        if (group->ItemId() == itemId) return group;
    return nullptr;
}

std::vector<std::string> LocationController::GetItemGroupIds() const {
    std::vector<std::string> ids;
    for (const Ref<ItemGroup>& group : itemGroups) ids.push_back(group->ItemId());
    return ids;
}

LocationLockVisual* LocationController::GetLockVisual() const { return GetComponent<LocationLockVisual>(); }

/// Ends the animation in which they drop in.
void LocationController::PlacePieces() {
    Tweens::Kill(this);
    for (const InitialRoot& root : initialRoots)
        for (const Piece& piece : root.pieces) {
            // A piece may have been destroyed since it was recorded.
            if (!piece.transform) continue;
            piece.transform->SetLocalPosition(piece.position);
            piece.transform->SetLocalScale(piece.scale);
        }
}

void LocationController::InitializeLockedState(bool isLocked) {
    // Must come first: an unlock animation still running would go on moving the pieces, or leave
    // them in mid-air.
    PlacePieces();
    if (LocationLockVisual* lock = GetLockVisual()) lock->SetLockedImmediately(isLocked);
    if (decorRoot)
        for (DecorObject* object : decorRoot->GetComponentsInChildren<DecorObject>(true)) object->UpdateStatus();
    for (const InitialRoot& root : initialRoots) root.object->SetActive(!isLocked);
}

void LocationController::ShowUnlockedItemsImmediately(const VariantProvider& unlockedVariantProvider) {
    for (const Ref<ItemGroup>& group : itemGroups) {
        // Clears what was shown before, so an item for which the provider returns nothing, or an
        // unknown variant, ends up hidden.
        group->HideImmediately();
        if (const auto variantId = unlockedVariantProvider(group->ItemId())) group->TryShowVariantImmediately(*variantId);
    }
}

void LocationController::OnLocationVisualUnlockStarted(const std::string& id) {
    if (id != locationId) return;
    const auto finish = [this] { IPark::Of(*this).Events().FinishUnlockLocationVisual(locationId); };
    // Without initial roots there is no animation to wait for, but the end must still be reported.
    if (initialRoots.empty()) finish();
    else CreateInitialRootsShowSequence().Then(Action(this, finish));
}

TweenSequence LocationController::CreateInitialRootsShowSequence() {
    static constexpr float Height = 20, Interval = 0.1f, Fall = 0.3f, Squash = 0.4f;
    Tweens::Kill(this);
    TweenSequence sequence = Tweens::Sequence().SetId(this);
    for (const InitialRoot& root : initialRoots) {
        root.object->SetActive(true);
        // Starts again for each root, so several roots drop in side by side.
        float time = 0;
        for (const Piece& piece : root.pieces) {
            // Skipped pieces don't advance the time, so they leave no gap in the rhythm.
            if (!piece.transform || !piece.transform->Owner().IsActive()) continue;
            // The tween changes only y, so x and z must be right from the start. The scale is
            // reset because a killed punch may have left the piece squashed.
            piece.transform->SetLocalPosition(piece.position + Up * Height);
            piece.transform->SetLocalScale(piece.scale);
            sequence.Insert(time, Tweens::MoveLocal(piece.transform, Axis::Y, piece.position.y, Fall));
            // The squash begins 0.1 seconds before landing. The third piece starts at 0.2,
            // squashes from 0.4 and lands at 0.5. The punch is relative to the piece's height: a
            // scale of 2 gives -0.8.
            sequence.Insert(time + 0.2f, Tweens::PunchScale(piece.transform, Fall, {.punch = {0, -Squash * piece.scale.y, 0}}));
            time += Interval;
        }
    }
    return sequence;
}

}  // namespace Modules::Meta
