/*
 * Leads the game's screens from the loader to the result, and then through two popups, taking
 * pictures at chosen moments. There are no expectations: the saved pictures are the outcome.
 * Events raised on the hub make the current screen react, and the time run after each one decides
 * which moment of its animation is seen.
 */
#include "game/screens/ScreensTest.h"

#include "game/gameplay/ResultService.h"
#include "game/presentation/screens/GrindingScreen.h"
#include "game/presentation/screens/LoaderScreen.h"
#include "game/presentation/screens/ResultScreen.h"
#include "game/presentation/screens/ShootingGalleryScreen.h"
#include "game/presentation/widgets/HammersProgress.h"
#include "uikit/UiManager.h"

class ScreenPicturesTest : public ScreensTest {};

TEST_F(ScreenPicturesTest, FromTheLoaderToTheResult) {
    auto* loader = Scene::Find("Loader")->GetComponent<LoaderScreen>();
    RunFrames(1);
    TakePicture();
    loader->Hide();
    Run(0.6);

    Show<GrindingScreen>(ScreenType::Grinding);
    Run(1);
    TakePicture();
    hub.GameEventService().GrindEvents().BeginTouch();
    hub.GameEventService().GrindEvents().ChangeIncorrectProgress(0.1f);
    Run(0.7);
    TakePicture();
    hub.GameEventService().GrindEvents().FinishGrind({0.9f, 0});
    Run(0.5);
    TakePicture();

    SavePictures("screens_grinding");

    Show<ShootingGalleryScreen>(ScreenType::ShootingGallery);
    Run(1.5);
    TakePicture();
    hub.GameEventService().ShootEvents().FinishAim({0.9f, AimZone::Green});
    Run(0.5);
    TakePicture();

    SavePictures("screens_shooting");

    // Clears what the events above have recorded, so that the result comes from the next three
    // alone.
    hub.ResultService().Reset();
    hub.GameEventService().GrindEvents().FinishGrind({0.8f, 0});
    hub.GameEventService().ShootEvents().FinishAim({1, AimZone::LightGreen1});
    hub.GameEventService().ShootEvents().FinishShoot({});
    auto* result = Show<ResultScreen>(ScreenType::Result);
    // These are steps, not times: the pictures show the screen after 0.3, 0.7, 1.1 and 2.4 s.
    for (const float seconds : {0.3f, 0.4f, 0.4f, 1.3f}) {
        Run(seconds);
        TakePicture();
    }
    result->GetTransform().Find("Buttons/GetTicketsVideo/NoThanks")->GetComponent<Button>()->Press();
    Run(0.4);
    TakePicture();
    auto* hammers = result->GetComponentInChildren<HammersProgress>();
    // Sets chosen numbers by hand, so the picture shows the same progress on every run.
    hammers->Initialize(3, 10);
    hammers->Show(0);
    Run(0.5);
    TakePicture();
    SavePictures("screens_result");
}

TEST_F(ScreenPicturesTest, Popups) {
    using namespace Modules::UiKit;
    auto* kit = Instantiate(Resources::Load<UiManager>("Prefabs/Gui/Gui_UiManager"));
    // Switches the loader off at once, with no need to wait for it as after Hide.
    Scene::Find("Loader")->SetActive(false);
    Show<ResultScreen>(ScreenType::Result_bonus);
    Run(2.5);
    TakePicture();
    kit->PopupManager().Show("RateUs");
    Run(0.8);
    TakePicture();
    // RateUs has not been closed, so this popup is requested on top of it.
    kit->PopupManager().Show("NoInternet");
    Run(0.8);
    TakePicture();
    SavePictures("screens_popups");
}
