#include "game/screens/ScreensTest.h"

#include "game/core/services/CurrencyService.h"
#include "game/presentation/screens/GrindingScreen.h"
#include "game/presentation/screens/LoaderScreen.h"
#include "game/presentation/screens/ResultScreen.h"
#include "game/presentation/screens/ShootingGalleryScreen.h"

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

    Show<ResultScreen>(ScreenType::Result);
    for (int i = 0; i < 5; ++i) {
        Run(0.4);
        TakePicture();
    }
    SavePictures("screens_result");
}
