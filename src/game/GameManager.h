/*
 * Declares the component that holds the scene's roots, cameras and light and moves the game from
 * one state to the next. Callers only leave a request in requestedGameState; the private methods
 * do the actual switching, and two static events let other code follow it without holding a
 * manager. A second, independent component reacts to the deletion of personal data.
 */
#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/ui/Canvas.h"
#include "framework/events/EventDispatcher.h"
#include "framework/events/FrameworkEvents.h"
#include "framework/singletons/SingletonSceneBehaviour.h"
#include "framework/startup/InitializationQueue.h"
#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

class LoaderScreen;

/// Starts the game and switches between its phases. Other code requests a phase with RequestGameState: there is at
/// most one change at the end of a frame, and the last request wins.
class GameManager final : public Modules::General::SingletonSceneBehaviour<GameManager> {
public:
    // The second argument is the state about to be entered. Being static, the event can be
    // subscribed to before any manager is at hand, as AnalyticsController does.
    static Event<GameManager*, GameStateType>& OnGameStateWillChange();
    // Carries no state, so a listener reads it from GameState() of the manager it is given.
    static Event<GameManager*>& OnGameStateChanged();

    Transform* GameRoot() const { return gameRoot; }
    Canvas* GuiRoot() const { return guiRoot; }
    Canvas* LateGuiRoot() const { return lateGuiRoot; }  // on top of GuiRoot
    Camera* GameCamera() const { return gameCamera; }
    Camera* GuiCamera() const { return guiCamera; }
    Light* LightSource() const { return lightSource; }
    GameStateType GameState() const { return gameState; }
    // Only stores the value: GameState() still returns the old state right after this call.
    // Requesting Result and then Reset in one frame leaves just Reset.
    void RequestGameState(GameStateType state) { requestedGameState = state; }

protected:
    void OnWake() override;
    void OnStart() override;
    void OnLateUpdate() override;

private:
    void StartServices();
    std::vector<Modules::General::AdPlacementModel> CreateCustomAdvertisingPlacements() const;
    void InitializationQueue_OnComplete();
    void InitializationQueue_OnError(Modules::General::IRegisterable* service, Modules::General::InitializationStatus status);
    void StartGame();
    void AddAdvertising();

    void ResolveNextGameState(GameStateType next);
    /// False if another state was requested instead.
    bool EnterState(GameStateType next);
    bool EnterGrinding();
    void BeginLevel();
    void StartGrinding();
    void EnterResult();
    void ShowResultScreen();

    Ref<Transform> gameRoot;
    Ref<Canvas> guiRoot, lateGuiRoot;
    Ref<Camera> gameCamera, guiCamera;
    Ref<Light> lightSource;
    Ref<LoaderScreen> loaderScreen;
    Ref<SceneObject> uiManagerPrefab, schedulerPrefab, privacyManagerPrefab, soundManagerPrefab;
    GameStateType gameState = GameStateType::None;
    GameStateType requestedGameState = GameStateType::None;
    // Not owned: the hub belongs to the static holder behind ServicesHub::Instance().
    ServicesHub* servicesHub = nullptr;
    std::shared_ptr<AbTestData> abTestData;

    // Names every Ref field and none of the run-time state, such as gameState or servicesHub.
    REFLECT(GameManager, Component, gameRoot, guiRoot, lateGuiRoot, gameCamera, guiCamera, lightSource, loaderScreen, uiManagerPrefab,
            schedulerPrefab, privacyManagerPrefab, soundManagerPrefab)
};

/// Stops the game permanently when the player's personal data is deleted.
class GameStopperOnPersonalDataDeleting final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnPersonalDataDeletingDetected(const Modules::General::PrivacyPersonalDataDeletingDetected& event);
    // Kept as a member so that the subscription made for this component can be let go again later.
    Modules::General::SubscriptionTokenPtr subscription;
    REFLECT(GameStopperOnPersonalDataDeleting, Component)
};

}  // namespace Mirovane
