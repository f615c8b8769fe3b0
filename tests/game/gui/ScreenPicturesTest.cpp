/*
 * Walks through the game's screens and takes pictures at chosen moments, with few checks of its
 * own. Each test shows a screen, raises the events that would normally come from play, waits until
 * an animation has reached the wanted state, and calls TakePicture. SavePictures then stores the
 * pictures gathered so far under one name. The order matters, because a screen carries on from the
 * events raised before it.
 */
#include "game/gui/ScreensTest.h"

#include "engine/scene/Scene.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/grinding/GrindingScreen.h"
#include "game/gui/LoaderScreen.h"
#include "game/result/HammersProgress.h"
#include "game/result/ResultScreen.h"
#include "game/result/ResultService.h"
#include "game/shooting/ShootingGalleryScreen.h"
#include "uikit/UiManager.h"

class ScreenPicturesTest : public ScreensTest {};

TEST_F(ScreenPicturesTest, RendersLoaderToResult) {
    auto* loader = Scene::Find("Loader")->GetComponent<LoaderScreen>();
    RunFrames(1);
    TakePicture();
    // The loader is pictured first and then given 0.6 seconds to disappear, so it doesn't cover
    // the grinding screen.
    loader->Hide();
    Run(0.6);

    Show<GrindingScreen>(ScreenType::Grinding);
    Run(1);
    TakePicture();
    hub.GameEventService().GrindEvents().BeginTouch();
    // Raised directly, as no object is being ground here. It puts the display into the state of a
    // player who has removed a little too much.
    hub.GameEventService().GrindEvents().ChangeIncorrectProgress(0.1f);
    Run(0.7);
    TakePicture();
    hub.GameEventService().GrindEvents().FinishGrind({0.9f, 0});
    Run(0.5);
    TakePicture();

    SavePictures("screens_grinding");

    auto* gallery = Show<ShootingGalleryScreen>(ScreenType::ShootingGallery);
    Run(1.5);
    // The bare level doesn't show the power bar by itself.
    Transform* power = gallery->GetTransform().Find("Aim/Power");
    power->Owner().SetActive(true);
    power->GetComponent<CanvasGroup>()->alpha = 1;
    // The arrow's anchors and the light's fill are set to the same 0.62, so the two agree in the
    // picture.
    power->Find("Area/Arrow")->GetComponent<RectTransform>()->SetAnchors({0, 0.62f}, {0, 0.62f});
    power->Find("Area/Light")->GetComponent<Image>()->fillAmount = 0.62f;
    RunFrames(1);
    TakePicture();
    hub.GameEventService().ShootEvents().FinishAim({0.9f, AimZone::Green});
    Run(0.5);
    TakePicture();

    SavePictures("screens_shooting");

    // The events above have already been raised in this test. After the reset, the result is built
    // from the three calls below.
    hub.ResultService().Reset();
    hub.GameEventService().GrindEvents().FinishGrind({0.8f, 0});
    hub.GameEventService().ShootEvents().FinishAim({1, AimZone::LightGreen1});
    hub.GameEventService().ShootEvents().FinishShoot({});
    auto* result = Show<ResultScreen>(ScreenType::Result);
    // The pictures are taken 0.3, 0.7, 1.1 and 2.4 seconds after the screen appears, to catch its
    // parts while they come in and once they have settled.
    for (const float seconds : {0.3f, 0.4f, 0.4f, 1.3f}) {
        Run(seconds);
        TakePicture();
    }
    result->GetTransform().Find("Buttons/GetTicketsVideo/NoThanks")->GetComponent<Button>()->Press();
    Run(0.4);
    TakePicture();
    auto* hammers = result->GetComponentInChildren<HammersProgress>();
    // Sets the values by hand, so the picture doesn't depend on how many hammers this run would
    // have earned.
    hammers->Initialize(3, 10);
    hammers->Show(0);
    Run(0.5);
    TakePicture();
    SavePictures("screens_result");
}

TEST_F(ScreenPicturesTest, RendersPopups) {
    using namespace Modules::UiKit;
    auto* kit = Instantiate(Resources::Load<UiManager>("Prefabs/Managers/UiManager"));
    Scene::Find("Loader")->SetActive(false);
    Show<ResultScreen>(ScreenType::Result_bonus);
    Run(2.5);
    TakePicture();
    kit->PopupManager().Show("RateUs");
    Run(0.8);
    TakePicture();
    kit->PopupManager().Show("NoInternet");
    Run(0.8);
    TakePicture();
    hub.ScreenService().ShowPopup(PopupType::Settings);
    // The two popups before belong to this kit. Hiding it leaves the settings popup, which comes
    // from the screen service, alone in the last picture.
    kit->Owner().SetActive(false);
    Run(0.5);
    TakePicture();
    SavePictures("screens_popups");
}

TEST_F(ScreenPicturesTest, RendersBossScreens) {
    Scene::Find("Loader")->SetActive(false);
    hub.LevelService().DisposeActiveLevel();
    // The level number has to be stored before CreateLevel, which reads it to decide what to
    // build. The old level is disposed of first.
    Modules::General::CustomPrefStore::SetInt("current_level", 10);
    hub.LevelService().CreateLevel();
    // Without a boss level the pictures below would show ordinary screens, so the test stops here.
    ASSERT_TRUE(hub.LevelService().ActiveLevel()->BossModeController());
    Show<GrindingScreen>(ScreenType::Grinding);
    Run(0.3);
    TakePicture();
    hub.GameEventService().BossEvents().StartFirstGrind();
    // The first picture catches the start of the boss display and the next one, a second later,
    // its later state.
    Run(0.35);
    TakePicture();
    Run(1);
    TakePicture();
    // Earned before the gallery is shown, so the screen starts with two keys already in place.
    hub.CurrencyService().EarnKeys(2);
    Show<ShootingGalleryScreen>(ScreenType::ShootingGallery);
    Run(1);
    TakePicture();
    hub.GameEventService().BossEvents().RequestExtraTry();
    Run(1);
    TakePicture();
    SavePictures("screens_boss");
}
