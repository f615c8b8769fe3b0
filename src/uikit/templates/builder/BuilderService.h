#pragma once
#include "framework/startup/IRegisterable.h"
#include "uikit/templates/builder/BuilderController.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::Meta {
class ShowSequence;
}

namespace Modules::UiKit::Builder {

using BuilderSequence = Meta::ShowSequence;

/// Keeps the builder's world, which is made once, and composes its shows. One is due for a new trophy, for a
/// location that waits, and for an item that can be paid, in this order; each leads on to the next.
class BuilderService final : public Component, public IBuilderService, public General::IRegisterable {
public:
    static constexpr const char* TutorialShowedPrefsKey = "builder_free_look_tutorial_showed";
    BuilderService();
    static std::shared_ptr<IBuilderService> Service() { return TheBuilder::Find(); }

    IBuilderSettings& Settings() override;
    BuilderEvents& Events() override { return events; }
    Builder::TrophiesService& TrophiesService() override { return *trophiesService; }
    BuilderDecorEvents& DecorEvents() override { return decorEvents; }
    BuilderDecorService& DecorService() override { return *decorService; }
    BuilderUnlockService& UnlockService() override { return *unlockService; }
    BuilderMode Mode() override { return startMode; }
    void Initialize(std::shared_ptr<IBuilderSettings> newSettings) override { settings = std::move(newSettings); }
    bool TryShowUnlock() override;
    void StartFreeLook() override;
    void HideBuilder() override { Exit(); }

    int Order() const override { return 999; }
    int ServiceId() const override { return 999; }
    void Register(General::IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) override;

private:
    BuilderController& World();
    BuilderController* CreateBuilder();
    bool IsBuilderActive() const { return activeBuilder && activeBuilder->Owner().IsActive(); }
    LocationController& FirstLocation();

    // Each begins its show, or answers false.
    bool TryShowNewTrophy();
    bool TryShowNewLocation();
    bool TryShowNewItem();
    /// An empty show in an open world; the camera stands at the location if the world was closed.
    std::shared_ptr<BuilderSequence> BeginShow(LocationController& startLocation, bool wasActive);
    void RunShow(std::shared_ptr<BuilderSequence> sequence);
    void AddMove(BuilderSequence& sequence, const Transform& anchor);
    void AddFreeLook(BuilderSequence& sequence);
    void DisposeSequence();

    void JumpTo(const LocationController& location);
    void RunFreeLookAndWaitForContinue();
    void ActivateFreeLookModeAndWaitForExit();
    void StopWaitingForExit();
    void Exit();

    void WatchFreeLookTutorial();
    void ForgetFreeLookTutorial();
    void BuilderEvents_OnItemUnlocked(const BuilderEvents::ItemUnlockInfo&);
    void BuilderEvents_OnCameraZoomedIn();
    void ShowFreeLookTutorialIfNeeded();

    Ref<BuilderController> builderPrefab;
    std::shared_ptr<BuilderSequence> builderSequence;
    BuilderMode startMode = BuilderMode::None;
    std::shared_ptr<IBuilderSettings> settings;
    Ref<BuilderController> activeBuilder;
    BuilderEvents events;
    BuilderDecorEvents decorEvents;
    std::shared_ptr<Builder::TrophiesService> trophiesService;
    std::shared_ptr<BuilderDecorService> decorService;
    std::shared_ptr<BuilderUnlockService> unlockService;
    bool isWaitingForExit = false;

    REFLECT(BuilderService, Component, builderPrefab)
};

}  // namespace Modules::UiKit::Builder
