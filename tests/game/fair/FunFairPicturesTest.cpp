/*
 * Renders picture sheets of the fun fair for people to look at. One shows the park at growing
 * stages of completion, then each location and a trophy from their own camera anchors; the other
 * follows an item show and a trophy show as they run. The stages are made by changing the saved
 * progress and then building the park again from it, so Open() has to come after the unlocking.
 */
#include "game/PictureSheet.h"
#include "game/base/GameEventService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/FunFairTest.h"
#include "game/fair/TrophyRoots.h"
#include "game/gui/ScreenService.h"

using namespace Mirovane;

class FunFairPicturesTest : public FunFairTest {
protected:
    /// Recreates the park from saved data, without its screen and the tutorial finger, which keeps the camera close.
    void Open() {
        // StartFreeLook would otherwise have an existing park to show instead of one built from
        // the saved data.
        if (Park()) DestroyNow(&Park()->Owner());
        RunFrames(1);
        Fair().StartFreeLook();
        Events().SetCameraFreeLookActive(false);
        RunFrames(60);
        Hub().ScreenService().DestroyActiveScreens();
    }
    static void FinishAll() {
        for (const std::string& id : Data::DataHub::Instance().FunFair()->AllLocationIds()) Unlocks().UnlockLocation(id);
        // Inactive objects are included, as decorations may still be hidden at this point.
        for (DecorObject* object : Park()->GetComponentsInChildren<DecorObject>(true))
            for (const auto& item : object->DecorItems()) Hub().FunFairDecor().UnlockItem(object->LocationId(), *item);
        for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone()) {
            for (int level = 0; level < 3; ++level) Hub().Trophies().IncrementLevelTrophy(type);
            // Brings the level displayed in the park up to the level just earned, so no trophy
            // show is left waiting.
            Hub().Trophies().EqualizeLevelTrophy(type);
        }
    }
    void Picture(PictureSheet& sheet, const Modules::Meta::CameraAnchorInfo& camera) {
        Events().ImmediateCameraMove(camera);
        // Gives the moved camera time to take effect before the picture is taken.
        RunFrames(2);
        sheet.Add();
    }
};

TEST_F(FunFairPicturesTest, RendersPark) {
    BootAtLevelEnd();
    PictureSheet sheet(5, 324, 576);
    for (const char* next : {"Balloons", "Ferris", ""}) {
        Fair().HideFunFair();
        BuildAllBefore(next);
        if (!*next) FinishAll();
        Open();
        Picture(sheet, {Vector3(0, 45, -31), Euler({40.8f, 0, 0})});
    }
    // The last round above has unlocked the locations, so their anchors look at finished places.
    for (const auto* location : Park()->GetComponentsInChildren<Modules::Meta::LocationController>())
        Picture(sheet, Modules::Meta::CameraAnchorInfo::CreateWithTransform(*location->CameraAnchor()));
    Picture(sheet, Modules::Meta::CameraAnchorInfo::CreateWithTransform(
                       *Trophies::TrophyRoots::Instance()->GetCameraAnchor(TrophyType::Boss_Safe)));
    sheet.Save("funfair_park");
}

TEST_F(FunFairPicturesTest, RendersShows) {
    BootAtLevelEnd();
    BuildAllBefore("Ferris");
    GiveHammers(15);
    PictureSheet sheet(5, 324, 576);
    // The first show is for the item Ferris, paid with the 15 hammers; the second is for the
    // trophy earned at the end of the first round.
    for (int kind = 0; kind < 2; ++kind) {
        ASSERT_TRUE(Fair().TryShowUnlock());
        for (int picture = 0; picture < 10; ++picture) {
            // The item show is longer: ten steps of 42 frames plus the extra 24 make 444 frames,
            // against 324 for the trophy.
            RunFrames(kind == 0 ? 42 : 30);
            if (picture == 7 || (picture == 6 && kind == 0)) Touch();  // selects and builds the item, or closes the trophy's panel
            if (picture == 6) RunFrames(24);
            sheet.Add();
        }
        Fair().HideFunFair();
        Hub().Trophies().IncrementLevelTrophy(TrophyType::Boss_Safe);
    }
    sheet.Save("funfair_shows");
}
