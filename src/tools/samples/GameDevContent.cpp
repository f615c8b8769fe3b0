/*
 * Connects the older menu to the game's shop, GUI and background. A chosen sky or colour ends up
 * in one private material, which ShowBackground puts on the game camera; a new colour recolours
 * that material, and a new sky replaces it.
 */
#include "tools/samples/GameDevContent.h"

#include "engine/render/Skybox.h"
#include "engine/resources/Resources.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/shop/ShopService.h"
#include "game/ua/UaService.h"

namespace Mirovane {

static const std::string Skies = "Materials/Skies/";

static DevMenu::BaseDevContent::Options BackgroundNames() {
    std::vector<std::string> names = Resources::List(Skies);
    // Cuts the folder, so "Materials/Skies/BrightBlue" is listed as "BrightBlue";
    // OnChangeBackground adds it back.
    for (std::string& name : names) name = name.substr(Skies.size());
    return names;
}

GameDevContent::GameDevContent() : OptionalDevContent(BackgroundNames(), 0, Color::Hex(0x18BDF2)) {
    AddColorSchemeWidget();
    AddStaticCameraPresetsWidget();
}

void GameDevContent::OnUnlockAll() {
    IShopService& shop = ServicesHub::Instance().ShopService();
    // Loops over a copy, so that unlocking may change the shop's own list.
    for (const ShopItemPtr& item : std::vector(shop.AllItems())) shop.TryUnlockItem(item->InventoryItem, false);
}

void GameDevContent::OnChangeUIUX(bool isActive) {
    dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Gui().SetGuiEnabled(isActive);
}

void GameDevContent::OnChangeBackground(const std::string& backgroundName) {
    // A copy, because OnChangeBackgroundColor writes to it and must not alter the loaded resource.
    background = Resources::Load<Material>(Skies + backgroundName)->Copy();
    ShowBackground();
}

void GameDevContent::OnChangeBackgroundColor(const Color& backgroundColor) {
    if (!background) background = Resources::Load<Material>(Skies + "BrightBlue")->Copy();
    // This is 80% of the way to white: a channel of 0.5 becomes 0.9.
    const Color horizon = Lerp(backgroundColor, White, 0.8f);
    background->SetColor("_Sky", backgroundColor);
    background->SetColor("_Horizon", horizon);
    background->SetColor("_Ground", horizon);
    ShowBackground();
}

void GameDevContent::ShowBackground() {
    Camera* camera = GameManager::Instance()->GameCamera();
    auto* skybox = camera->GetComponent<Skybox>();
    if (!skybox) {
        // Done only when the skybox is missing, so that repeated choices don't push the clear mode
        // again.
        skybox = camera->Owner().AddComponent<Skybox>();
        camera->PushClearMode(*skybox, ClearMode::Skybox);
    }
    skybox->material = background.get();
}

}  // namespace Mirovane
