/*
 * Brings up the services and then runs the game as a state machine. OnStart registers settings and
 * queues the services; when the queue completes, StartGame adds the components and asks for the
 * first room or state. requestedGameState holds what is wanted and gameState what is reached;
 * OnLateUpdate compares them and resolves a difference through ResolveNextGameState and
 * EnterState. Two static events surround a change, and EnterGrinding can turn one down in favour
 * of the wheel. A small component at the end stops time and sound when a deletion of personal data
 * is detected.
 */
#include "game/GameManager.h"

#include "ads/manager/AdvertisingManager.h"
#include "audio/SoundManager.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "framework/Services.h"
#include "framework/log/CustomDebug.h"
#include "framework/popups/SystemPopupService.h"
#include "framework/scheduler/Scheduler.h"
#include "game/ads/AdvertisingNecessaryInfoImpl.h"
#include "game/ads/AnalyticsController.h"
#include "game/ads/ICountryRestrictionsService.h"
#include "game/ads/InterstitialPresenters.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/IFirstRoom.h"
#include "game/base/LevelEvents.h"
#include "game/base/LevelTypeExtension.h"
#include "game/base/RateUsService.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairVisualService.h"
#include "game/gui/LoaderScreen.h"
#include "game/gui/ScreenService.h"
#include "game/judges/JudgesController.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelExitService.h"
#include "game/levels/LevelService.h"
#include "game/levels/LightRotator.h"
#include "game/levels/RoomPreloader.h"
#include "game/powermeter/PowerMeterService.h"
#include "game/reminders/LocalNotificationsService.h"
#include "game/result/ResultService.h"
#include "game/roulette/RouletteService.h"
#include "game/shop/PaidPrizes.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"
#include "game/ua/UaSquareCamera.h"
#include "game/ua/UaSquareCanvasScaler.h"
#include "game/ua/UaUpdateLevel.h"
#include "platform/abtest/AbTestService.h"
#include "platform/analytics/AnalyticsManager.h"
#include "platform/analytics/AppsFlyerAnalyticsServiceImplementor.h"
#include "platform/privacy/KxPrivacyManager.h"
#include "uikit/UiAdsController.h"
#include "uikit/UiManager.h"

namespace Mirovane {

using Modules::General::AdModule;
using Modules::General::AdPlacementModel;

// Raised with the wanted state while gameState still holds the old one. It is no promise:
// EnterState can still throw or decline, and then OnGameStateChanged doesn't follow.
Event<GameManager*, GameStateType>& GameManager::OnGameStateWillChange() {
    static Event<GameManager*, GameStateType> event;
    return event;
}
// Raised once gameState is updated. After a Reset the manager is already in Grinding, so handlers
// don't find Reset there.
Event<GameManager*>& GameManager::OnGameStateChanged() {
    static Event<GameManager*> event;
    return event;
}

// ---- start

void GameManager::OnWake() {
    SingletonSceneBehaviour::OnWake();
    Input::SetMultiTouch(false);
    if (loaderScreen) loaderScreen->Show();
    servicesHub = &ServicesHub::Instance();
    // Added here and not in StartGame, so that it doesn't depend on the service queue completing.
    Owner().AddComponent<GameStopperOnPersonalDataDeleting>();
}

// Puts the settings for analytics, A/B tests and advertising in place first and starts the queue
// last, so that the services can find them when they come up.
void GameManager::OnStart() {
    using GeneralServices = Modules::General::Services;
    using namespace Modules::General;
    const std::vector<std::shared_ptr<IAnalyticsService>> analyticsServices{
        std::make_shared<AppsFlyerAnalyticsServiceImplementor>(KxAppsFlyerSettings::GetAppsFlyerSettings())};
    GeneralServices::CreateServiceSingleton<IAnalyticsManagerSettings, AnalyticsManagerSettings>(
        std::make_shared<AnalyticsManagerSettings>(analyticsServices));

    // This one object is shared by the A/B test settings and the advertising placements, so it
    // must exist before either is created. Replacing it later would leave both with the old
    // object.
    abTestData = std::make_shared<AbTestData>();
    ICountryRestrictionsService& restrictions = servicesHub->CountryRestrictions();
    GeneralServices::CreateServiceSingleton<AbTest::IAbTestServiceSettings, AbTest::AbTestServiceSettings>(
        restrictions.CreateAbTestServiceSettings("mirovane", abTestData));

    const auto advertising = restrictions.CreateAdvertisingManagerSettings();
    // Must come after abTestData is assigned, because the placements copy that pointer.
    advertising->AdvertisingPlacements = CreateCustomAdvertisingPlacements();
    GeneralServices::CreateServiceSingleton<IAdvertisingManagerSettings, AdvertisingManagerSettings>(advertising);
    StartServices();
}

void GameManager::StartServices() {
    using namespace Modules::General;
    namespace UiKit = Modules::UiKit;
    // StartGame is reached only through the completion callback, so code that needs these services
    // belongs there or later.
    InitializationQueue::Instance()
        .AddService<SystemPopupService>()
        .AddService<KxPrivacyManager>(privacyManagerPrefab)
        .AddService<AnalyticsManager>()
        .AddService<AbTest::AbTestService>()
        .AddService<Modules::Advertising::AdvertisingManager>()
        .AddService<UiKit::UiAdsController>()
        .AddService<UiKit::UiManager>(uiManagerPrefab)
        .AddService<Scheduler>(schedulerPrefab)
        .AddService<SoundManager>(soundManagerPrefab)
        .SetOnComplete({this, &GameManager::InitializationQueue_OnComplete})
        .SetOnError({this, &GameManager::InitializationQueue_OnError})
        .Apply();
}

std::vector<AdPlacementModel> GameManager::CreateCustomAdvertisingPlacements() const {
    std::vector<AdPlacementModel> placements;
    // Settings are read on every request, since they change once the remote configuration is loaded.
    const auto add = [&](const std::string& name, bool AbTestData::*flag) {
        // The flag is a pointer to member, so one lambda serves all placements: the one for
        // BeforeRouletteScreen reads isNeedShowRouletteInterstitialBefore at each request. The
        // data pointer is captured by value and keeps the flags alive independently of the
        // manager, and the string argument isn't used.
        placements.emplace_back(AdModule::Interstitial, name, "Default", std::vector<std::string>{},
                                [data = abTestData, flag](const std::string&) { return (*data).*flag; });
    };
    add(InterstitialPlacements::BeforeNineChestsScreen, &AbTestData::isNeedShow9ChestInterstitialBefore);
    add(InterstitialPlacements::AfterNineChestsScreen, &AbTestData::isNeedShow9ChestInterstitialAfter);
    add(InterstitialPlacements::NoThanksClickNineChestsScreen, &AbTestData::isNeedShow9ChestInterstitialNoThanks);
    add(InterstitialPlacements::FairContinueClicked, &AbTestData::isNeedShowFairAfterContinueInterstitial);
    add(InterstitialPlacements::GalleryTabSwitched, &AbTestData::isNeedShowGalleryTabSwitchInterstitials);
    add(InterstitialPlacements::ChestSkinReceivedClick, &AbTestData::isNeedShowInterstitialChestOpen);
    add(InterstitialPlacements::BeforeRouletteScreen, &AbTestData::isNeedShowRouletteInterstitialBefore);
    add(InterstitialPlacements::AfterRouletteScreen, &AbTestData::isNeedShowRouletteInterstitialAfter);
    add(InterstitialPlacements::BeforePowerMeterScreen, &AbTestData::isNeedShowPowerMeterInterstitialBefore);
    add(InterstitialPlacements::AfterPowerMeterScreen, &AbTestData::isNeedShowPowerMeterInterstitialAfter);
    return placements;
}

void GameManager::InitializationQueue_OnComplete() {
    if (loaderScreen) loaderScreen->Hide();
    StartGame();
}

// Only logs. StartGame isn't called from here and the loader screen isn't hidden.
void GameManager::InitializationQueue_OnError(Modules::General::IRegisterable* service, Modules::General::InitializationStatus) {
    Modules::General::CustomDebug::Log("[InitializationQueue] error: " + TypeOfObject(*AsObject(service)).name);
}

void GameManager::StartGame() {
    // The presenters are added before the first room or state is asked for, so that they are
    // present for the first state change.
    AddAdvertising();
    Owner().AddComponent<UaUpdateLevel>();
    Owner().AddComponent<RoomPreloader>();
    UaSquareCamera::Setup();
    UaSquareCanvasScaler::Setup();
    LightRotator::Setup();
    servicesHub->PlayerDataService().WriteFirstLaunchDateTimeIfNeeded();
    servicesHub->LocalNotificationsService().Start();
    servicesHub->ResultService().CompleteRewardedLevel();
    // A first room on the same object takes over the opening; otherwise the game begins with
    // Grinding, which may still give way to the wheel in EnterGrinding.
    if (auto* room = GetComponent<IFirstRoom>()) room->Enter();
    else RequestGameState(GameStateType::Grinding);
    servicesHub->Sounds().Play(Sounds::AudioKeys::Music::Gameplay);
    servicesHub->FunFairDecor().StartListeningSubscriptionRequests();
}

// Called after the service queue has completed, so the components can rely on the advertising and
// analytics services being registered.
void GameManager::AddAdvertising() {
    SceneObject& owner = Owner();
    owner.AddComponent<AnalyticsController>();
    owner.AddComponent<InterstitialAfterResultPresenter>();
    owner.AddComponent<InterstitialOnOpenSettingsPresenter>();
    owner.AddComponent<InterstitialOnCloseSettingsPresenter>();
    owner.AddComponent<InterstitialGalleryPresenter>();
    owner.AddComponent<InterstitialFunFairOnContinuePresenter>();
    owner.AddComponent<InterstitialOnChestInventoryItemUnlockPresenter>();
    owner.AddComponent<InterstitialRoulettePresenter>();
    owner.AddComponent<InterstitialPowerMeterPresenter>();
}

// ---- phases

void GameManager::OnLateUpdate() {
    // Copied, because event handlers and EnterState can request another state while this one is
    // being resolved.
    const GameStateType next = requestedGameState;
    // Requesting the current state does nothing. Starting a level again from Grinding therefore
    // goes through Reset, which is never stored in gameState and so differs from it.
    if (next == gameState) return;
    try {
        // If this throws, gameState is unchanged, since it is assigned only after EnterState
        // succeeds. A different request made during the attempt survives the handler below.
        ResolveNextGameState(next);
    } catch (...) {
        // It would fail again in every frame, so skip it. A room that can't be opened is followed by the next level.
        if (requestedGameState == next) requestedGameState = next > GameStateType::Result ? GameStateType::Reset : gameState;
        // Passed on after the request has been corrected, so the error still reaches the caller
        // without repeating in the next frame.
        throw;
    }
}

void GameManager::ResolveNextGameState(GameStateType next) {
    const bool needsLevel = next == GameStateType::ShootingGallery || next == GameStateType::Result;
    // EnterState uses the active level without checking it for these two states, so the check must
    // stay ahead of it.
    if (needsLevel && !servicesHub->LevelService().ActiveLevel()) {
        Log::Error("The game cannot go to {} without a level", EnumName(next));
        // Withdraws the request; otherwise the same error would be logged in every frame.
        requestedGameState = gameState;
        return;
    }
    OnGameStateWillChange().Raise(this, next);
    // False means that another state was requested instead. With the wheel due, Shop to Grinding
    // stops here with gameState still Shop, and a later OnLateUpdate resolves Roulette.
    if (!EnterState(next)) return;
    gameState = next == GameStateType::Reset ? GameStateType::Grinding : next;
    // For Reset, gameState is now Grinding while the request still says Reset, so without this
    // line the level would restart in every frame. If something requested another state meanwhile,
    // that request is kept. It has to precede the event, so that requests from its handlers aren't
    // overwritten.
    if (requestedGameState == next) requestedGameState = gameState;
    OnGameStateChanged().Raise(this);
}

// Returns false only if EnterGrinding redirects to the wheel. A state without a case of its own
// simply becomes the current one.
bool GameManager::EnterState(GameStateType next) {
    PaidPrizes::GiveAll();  // before the shop or the wheel could offer the same items again
    switch (next) {
        case GameStateType::Reset:
            // Goes straight to BeginLevel, so a Reset neither keeps the current level nor checks
            // for the wheel as Grinding does.
            servicesHub->LevelExitService().Reset();
            BeginLevel();
            break;
        case GameStateType::Grinding:
            return EnterGrinding();
        case GameStateType::ShootingGallery:
            // The level's mode chooses the screen, so a new kind of level needs no case here.
            servicesHub->ScreenService().ShowScreen(servicesHub->LevelService().ActiveLevel()->Mode().ShootingScreen());
            break;
        case GameStateType::Result:
            EnterResult();
            break;
        case GameStateType::Shop:
            // Shop, Roulette and FunFairFreeLook give up the level. Until a new one is active,
            // ResolveNextGameState refuses ShootingGallery and Result.
            servicesHub->LevelService().DisposeActiveLevel();
            servicesHub->ScreenService().ShowScreen(ScreenType::Shop);
            break;
        case GameStateType::Roulette:
            servicesHub->LevelService().DisposeActiveLevel();
            servicesHub->ScreenService().ShowScreen(ScreenType::Roulette);
            // Recorded after the screen is shown, so a screen that throws doesn't count as a
            // showing.
            servicesHub->RouletteService().WriteRouletteShow();
            break;
        case GameStateType::FunFairFreeLook:
            servicesHub->LevelService().DisposeActiveLevel();
            servicesHub->FunFairVisualService().StartFreeLook();
            break;
        default:
            break;
    }
    return true;
}

// Has three outcomes: continue the current level, give way to the wheel, or begin a level. The
// order matters, because a return from the shooting gallery must not be interrupted by the wheel.
bool GameManager::EnterGrinding() {
    LevelController* level = servicesHub->LevelService().ActiveLevel();
    // The level is still in progress here, so only the screen and the grind event are repeated.
    // BeginLevel would restart it and reset the result.
    if (gameState == GameStateType::ShootingGallery && level && level->Mode().ReturnsToGrinding()) {
        StartGrinding();
        return true;
    }
    // Don't return to the wheel after leaving it.
    if (gameState != GameStateType::Roulette && servicesHub->RouletteService().ShouldShowRouletteAutomatically()) {
        // Declines Grinding for now. When the wheel is left, gameState is Roulette, so the next
        // request for Grinding passes this check and reaches BeginLevel.
        RequestGameState(GameStateType::Roulette);
        return false;
    }
    BeginLevel();
    return true;
}

// Clears what the previous level left behind, such as camera shakes, the result, the power meter
// and the fun fair, before restarting the level. StartGrinding comes last, so that the screen
// opens on the restarted level. gameCamera must be set.
void GameManager::BeginLevel() {
    CameraExtension::GetOrAddShakesContainer(*gameCamera)->StopAll();
    servicesHub->ResultService().Reset();
    servicesHub->RouletteService().TryRefresh();
    servicesHub->PowerMeterService().Reset();
    servicesHub->FunFairVisualService().HideFunFair();
    LevelServiceExtension::Restart(servicesHub->LevelService());
    StartGrinding();
}

// Shared by a fresh level and the return from the shooting gallery, so StartGrind can be called
// more than once for the same level.
void GameManager::StartGrinding() {
    servicesHub->ScreenService().ShowScreen(ScreenType::Grinding);
    servicesHub->GameEventService().GrindEvents().StartGrind();
}

void GameManager::EnterResult() {
    // Not null, because ResolveNextGameState has checked it before entering Result.
    const LevelController& level = *servicesHub->LevelService().ActiveLevel();
    JudgesController* judges = level.JudgesController();
    // The judges appear only if the level has a controller for them and its data asks for them;
    // otherwise the result screen follows at once.
    if (!judges || !level.LevelInfo().LevelData()->CommonLevelData().Judges()) return ShowResultScreen();
    judges->Clean();
    // The result screen is left to the callback, so being in the Result state doesn't mean that
    // the screen is already showing.
    judges->Initialize(gameCamera, {this, &GameManager::ShowResultScreen});
}

// Runs directly or as the judges' callback. It reads the active level again, so the level must not
// be disposed of before the judges have finished.
void GameManager::ShowResultScreen() {
    // Guarded separately, so that a failing popup doesn't keep the player from the result.
    // Advertising is locked only if the popup was really shown.
    Guarded("The rating popup", this, [this] {
        if (servicesHub->RateUs().TryShowRateUs()) AdvertisingLockReasons::SetLockedForRateUs(true);
    });
    const LevelType type = servicesHub->LevelService().ActiveLevel()->LevelInfo().LevelType();
    const ScreenType screen = LevelTypeExtension::IsBonus(type) ? ScreenType::Result_bonus : ScreenType::Result;
    // If the screen can't be shown, the money due is paid and the level is left from here, so the
    // player neither loses the reward nor gets stuck.
    if (Guarded("The result", this, [&] { servicesHub->ScreenService().ShowScreen(screen); })) return;
    servicesHub->CurrencyService().EarnMoneyDue();
    servicesHub->LevelExitService().RunAfterResult();
}

// ---- deletion of personal data

void GameStopperOnPersonalDataDeleting::OnEnable() {
    // The subscription is kept so that OnDisable can end exactly this one. Each enabling
    // subscribes anew, so the two methods must stay a pair.
    subscription = Modules::General::EventDispatcher::Subscribe<Modules::General::PrivacyPersonalDataDeletingDetected>(
        this, &GameStopperOnPersonalDataDeleting::OnPersonalDataDeletingDetected);
}

void GameStopperOnPersonalDataDeleting::OnDisable() {
    Modules::General::EventDispatcher::Unsubscribe(subscription);
    subscription = nullptr;
}

// Stops the game by setting the time scale to 0 and muting all sound. Nothing in this class undoes
// either, not even OnDisable.
void GameStopperOnPersonalDataDeleting::OnPersonalDataDeletingDetected(const Modules::General::PrivacyPersonalDataDeletingDetected&) {
    ServicesHub::Instance().TimeService().SetTimeScale(0);
    ServicesHub::Instance().Sounds().MuteAll("GameStopperOnPersonalDataDeleting");
}

}  // namespace Mirovane
