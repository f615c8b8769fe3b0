#pragma once
#include "framework/startup/IRegisterable.h"
#include "meta/ParkShows.h"
#include "uikit/UiBaseManager.h"
#include "uikit/UiScreen.h"
#include "uikit/templates/builder/BuilderController.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

/// Owns the builder's park, and decides which show is due: first a new trophy, then a location to unlock, then an
/// affordable item.
class BuilderService final : public Component, public IBuilderService, public General::IRegisterable {
public:
    static constexpr const char* TutorialShowedPrefsKey = PrefsKeys::Builder::FreeLookTutorialShowed;
    BuilderService();
    static std::shared_ptr<IBuilderService> Service() { return IBuilderService::Find(); }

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
    using ScreenHideStarted = UiBaseItemHideStarted<UiScreen::Definition>;

    /// Creates it on first use.
    BuilderController& Park();
    BuilderController& PrepareParkForShow();
    BuilderController* CreateBuilder();
    bool IsBuilderActive() const { return activeBuilder && activeBuilder->Owner().IsActive(); }

    // Each starts its show if one is due, otherwise returns false.
    bool TryShowNewTrophy();
    bool TryShowNewLocation();
    bool TryShowNewItem();

    void RunFreeLookAndWaitForContinue();
    void ActivateFreeLookModeAndWaitForExit();
    void StopWaitingForExit();
    void Exit() { Close(true); }
    /// Continues with the next show instead, if one is due and `canContinue` is set.
    void Close(bool canContinue);
    void Screen_OnHideStarted(const ScreenHideStarted& info);

    Ref<BuilderController> builderPrefab;
    BuilderMode startMode = BuilderMode::None;
    std::shared_ptr<IBuilderSettings> settings;
    Ref<BuilderController> activeBuilder;
    BuilderEvents events;
    BuilderDecorEvents decorEvents;
    Meta::ParkShows shows;
    std::shared_ptr<Builder::TrophiesService> trophiesService;
    std::shared_ptr<BuilderDecorService> decorService;
    std::shared_ptr<BuilderUnlockService> unlockService;
    bool isWaitingForExit = false;

    REFLECT(BuilderService, Component, builderPrefab)
};

}  // namespace Modules::UiKit::Builder
