#pragma once
#include "engine/base/Delegate.h"
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"

namespace Modules::Meta {

class LocationController;

class ActionSequenceStep final : public SequenceStepBase {
public:
    explicit ActionSequenceStep(Action action) : action(std::move(action)) {}
    void Run() override;

private:
    Action action;
};

class WaitForTimeSequenceStep final : public SequenceStepBase {
public:
    explicit WaitForTimeSequenceStep(float seconds, Action then = {}) : timeToWaitFor(seconds), then(std::move(then)) {}
    void Run() override;
    void Dispose() override;

private:
    float timeToWaitFor;
    Action then;
};

/// Moves the camera to where the anchor was when the step was created.
class MoveCameraSequenceStep final : public SequenceStepBase {
public:
    MoveCameraSequenceStep(const ParkEvents::CameraMoveStartInfo& startInfo, ParkEvents& events)
        : cameraMoveStartInfo(startInfo), events(events) {}
    void Run() override;
    void Dispose() override;

private:
    void OnCameraMoveFinished();

    ParkEvents::CameraMoveStartInfo cameraMoveStartInfo;
    ParkEvents& events;
};

/// Moves the camera to a location, removes its lock and lets its first pieces drop in.
class ShowNewLocationSequenceStep final : public SequenceStepBase {
public:
    ShowNewLocationSequenceStep(LocationController& location, ParkEvents& events);
    void Run() override;
    void Dispose() override;

private:
    void OnCameraMoveFinished();
    void StartVisual();
    void OnLocationVisualUnlockFinished(const std::string&);

    Ref<LocationController> newLocation;
    ParkEvents& events;
};

/// Waits until the player has chosen an item's variant.
class WaitForItemUnlockSequenceStep final : public SequenceStepBase {
public:
    explicit WaitForItemUnlockSequenceStep(ParkEvents& events) : events(events) {}
    void Run() override;
    void Dispose() override;

private:
    void OnItemUnlocked(const ParkEvents::ItemUnlockInfo&);

    ParkEvents& events;
};

}  // namespace Modules::Meta
