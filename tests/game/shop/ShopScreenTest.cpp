#include "game/shop/ShopScreen.h"

#include "engine/scene/Scene.h"
#include "game/base/CurrencyService.h"
#include "game/gui/ScreensTest.h"

class ShopScreenTest : public ScreensTest {
protected:
    ShopScreenTest() {
        Scene::Find("Loader")->SetActive(false);
        hub.LevelService().DisposeActiveLevel();
        hub.ShopService().ResetNewItems();
    }
};

TEST_F(ShopScreenTest, Pictures) {
    for (const CannonSkinType skin : {CannonSkinType::Classic, CannonSkinType::Golden, CannonSkinType::Ice})
        hub.ShopService().TryUnlockItem(skin, false);
    hub.ShopService().ResetNewItems();
    hub.CurrencyService().EarnMoney(600);
    hub.ShopService().TryUnlockItem(GrinderSkinType::Red, false);
    auto* shop = Show<ShopScreen>(ScreenType::Shop);
    RunFrames(1);
    TakePicture();
    Run(2);
    TakePicture();
    shop->GetTransform().Find("Tabs/TabCannon")->GetComponent<Button>()->Press();
    Run(1);
    TakePicture();
    shop->GetTransform().Find("Tabs/TabTarget")->GetComponent<Button>()->Press();
    Run(1);
    TakePicture();
    shop->GetTransform().Find("OpenNew/Available")->GetComponent<Button>()->Press();
    Run(0.2);
    TakePicture();
    Run(1.5);
    TakePicture();
    SavePictures("prizes_shop");
}
