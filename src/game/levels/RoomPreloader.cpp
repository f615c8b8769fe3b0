#include "game/levels/RoomPreloader.h"

#include <chrono>

#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/base/PlayerDataService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

void RoomPreloader::OnEnable() {
    Listen(ScreenBase::OnShowScreen(), this, [this](ScreenType type) {
        const bool isResult = type == ScreenType::Result || type == ScreenType::Result_bonus, isGrinding = type == ScreenType::Grinding;
        // A beginner has no way to the fair yet, and his first level shall run smoothly.
        const bool isBeginner = ServicesHub::Instance().PlayerDataService().CurrentLevel() == 1;
        if ((isResult || (isGrinding && !isBeginner)) && !std::exchange(hasFunFair, true)) AddFunFair();
        if (isGrinding && !std::exchange(hasWaysOn, true)) AddWaysOn();
        if (isResult) AddNextLevel();
    });
}

void RoomPreloader::AddWaysOn() {
    for (const ScreenType screen : {ScreenType::Chests, ScreenType::Roulette, ScreenType::Shop, ScreenType::SingleChest,
                                    ScreenType::Result_bonus, ScreenType::Result, ScreenType::ShootingGallery})
        paths.push_back(Paths::Screens::Get(screen));
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems())
        if (item->IsUnlocked) paths.push_back(Assets::ShopAssetService::IconPath(item->InventoryItem));
    AddFolders({"Prefabs/Gui/Common", "Textures/Prizes"});
}

void RoomPreloader::AddNextLevel() {
    ILevelService& levels = ServicesHub::Instance().LevelService();
    for (const LevelInfo& info : {levels.GetNextLevelInfo(), levels.GetLevelInfo()})  // whichever this result leads to
        if (const Data::ILevelData* data = info.LevelData())
            paths.push_back(Paths::Levels::Get(data->CommonLevelData().GetEnvironmentType(), data->CommonLevelData().Hour()));
}

void RoomPreloader::AddFunFair() {
    paths.insert(paths.end(), {Paths::Screens::Get(ScreenType::FunFair), Paths::FunFair::Main});
    AddFolders({"Prefabs/VFX/FunFair", "Prefabs/FunFair", "Textures/FunFair", "Meshes/FunFair"});
}

void RoomPreloader::AddFolders(std::initializer_list<const char*> folders) {
    for (const char* folder : folders)  // what others are made of comes first, thus last here
        for (std::string& path : Resources::List(folder))
            if (path != Paths::FunFair::Main) paths.push_back(std::move(path));
}

void RoomPreloader::OnUpdate() {
    using Clock = std::chrono::steady_clock;  // it is the machine that is spared, not the player
    static constexpr auto Patience = std::chrono::milliseconds(3);
    for (const auto start = Clock::now(); !paths.empty() && Clock::now() - start < Patience;) {
        const std::string path = std::move(paths.back());
        paths.pop_back();
        Resources::Load<Object>(path);
    }
}

}  // namespace Mirovane
