/*
 * Loads what the player will probably need next in small steps, triggered by the screens being
 * shown. Screen events push files and folders onto paths, a stack from which ReadNextFiles takes
 * batches for a background read. LoadFiles then turns the finished batch into resources within a
 * time limit, and AddSprites queues the sprites of loaded screens, which PaintNext paints one per
 * update. As the last path added is read first, the order of the Add calls sets the priority.
 */
#include "game/levels/RoomPreloader.h"

#include <chrono>

#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/base/PlayerDataService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/shop/ShopService.h"
#include "game/targets/TargetTypesPoolFactory.h"

namespace Mirovane {

void RoomPreloader::OnEnable() {
    Listen(ScreenBase::OnShowScreen(), this, [this](ScreenType type) {
        const bool isResult = type == ScreenType::Result || type == ScreenType::Result_bonus, isGrinding = type == ScreenType::Grinding;
        // New players can't visit the fair yet, and their first level must run smoothly.
        const bool isBeginner = ServicesHub::Instance().PlayerDataService().CurrentLevel() == 1;
        // The flag is exchanged only if the conditions before it hold, so a beginner's grinding
        // screen doesn't use up the one chance to add the fair. Being added before the next rooms,
        // the fair is read after them.
        if ((isResult || (isGrinding && !isBeginner)) && !std::exchange(hasFunFair, true)) AddFunFair();
        if (isGrinding && !std::exchange(hasNextRooms, true)) AddNextRooms();
        if (isResult) AddNextLevel();
    });
}

void RoomPreloader::AddNextRooms() {
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems())
        paths.push_back(Assets::ShopAssetService::IconPath(item->InventoryItem));  // locked ones are offered as prizes
    // A trailing slash marks a folder, which ReadNextFiles expands when it gets there.
    paths.insert(paths.end(), {"Textures/FunFair/", "Prefabs/Awards/", "Prefabs/Cannons/", "Prefabs/Grindables/", "Prefabs/Characters/",
                               "Prefabs/Gui/Popups/", "Prefabs/Gui/Screens/Shop/", "Prefabs/MetaShop/", "Prefabs/VFX/"});
    for (const ScreenType screen :
         {ScreenType::Chests, ScreenType::Roulette, ScreenType::Shop, ScreenType::SingleChest, ScreenType::MetaShop, ScreenType::PowerMeter,
          ScreenType::Result_bonus, ScreenType::Result, ScreenType::ShootingGallery})
        paths.push_back(Paths::Screens::Get(screen));
    paths.insert(paths.end(), {"Prefabs/PowerMeter/", "Prefabs/Gui/Common/", "Textures/Prizes/"});
    // Added last and therefore read first.
    paths.push_back(Paths::Screens::Get(ScreenType::Grinding));  // visible, but some of its sprites only appear later
}

void RoomPreloader::AddNextLevel() {
    ILevelService& levels = ServicesHub::Instance().LevelService();
    // The current level is added second, so its files are read before the next level's.
    for (const LevelInfo& info : {levels.GetNextLevelInfo(), levels.GetLevelInfo()})  // either can follow the result
        if (const Data::ILevelData* data = info.LevelData()) {
            const EnvironmentType environment = data->CommonLevelData().GetEnvironmentType();
            for (const TargetType target : TargetTypesPoolFactory(ServicesHub::Instance().ShopService()).Create(environment))
                paths.push_back(Paths::Targets::Get(target));
            paths.push_back(Paths::Levels::Get(environment, data->CommonLevelData().Lighting()));
            if (const auto* boss = dynamic_cast<const Data::IBossLevelData*>(data))
                paths.insert(paths.end(), {Paths::Objects::Rack, Paths::Targets::Get(boss->GetBossTargetType()),
                                           Assets::BossAssetService::IntroIconPath(boss->GetBossTargetType())});
        }
}

void RoomPreloader::AddFunFair() {
    paths.insert(paths.end(), {Paths::Screens::Get(ScreenType::FunFair), Paths::FunFair::Main, "Prefabs/Gui/Screens/FunFair/",
                               "Prefabs/FunFair/", "Meshes/FunFair/"});
}

void RoomPreloader::AddFilesIn(const std::string& folder) {
    for (std::string& path : Resources::List(folder)) {
        const bool isPart = path.find("/Parts/") != std::string::npos;  // loaded with the templates that use it
        // AddFunFair adds the main fair file itself, so it is left out here.
        if (!isPart && path != Paths::FunFair::Main) paths.push_back(std::move(path));
    }
}

/// The size of part of a template, estimated before its layout.
static Vector2 SizeOf(const RectTransform& rect, const Vector2& canvas) {
    // Works upwards until a part has no parent rectangle and takes the canvas size there. On a
    // canvas 1000 wide, a part anchored from 0 to 1 with a size delta of -40 is 960 wide; a child
    // with both anchors at 0.5 and a delta of 100 is 0 * 960 + 100 = 100 wide.
    const RectTransform* parent = rect.Parent() ? rect.Parent()->Owner().GetRectTransform() : nullptr;
    return (rect.AnchorMax() - rect.AnchorMin()) * (parent ? SizeOf(*parent, canvas) : canvas) + rect.SizeDelta();
}

/// Paints a screen's sprites in advance.
void RoomPreloader::AddSprites(const SceneObject& screen) {
    const Canvas& canvas = *GameManager::Instance()->GuiRoot();
    const Vector2 whole = canvas.Owner().GetRectTransform()->Rect().Size();
    for (const Image* image : screen.GetComponentsInChildren<Image>(true)) {
        const RectTransform* rect = image->Owner().GetRectTransform();
        if (!image->sprite || !rect) continue;
        // Sprites with a border count as unscaled. A 200 by 100 sprite in a 100 by 100 part has
        // scales 0.5 and 1: keeping the aspect ratio uses 0.5, stretching uses 1 so that neither
        // direction lacks detail.
        const Vector2 scale = image->sprite->border == Vector4(0) ? SizeOf(*rect, whole) / image->sprite->size : Vector2(1);
        sprites.emplace_back(image->sprite,
                             canvas.PixelsPerUnit() * (image->keepsAspectRatio ? std::min(scale.x, scale.y) : std::max(scale.x, scale.y)));
    }
}

void RoomPreloader::PaintNext() {
    // A copy, so it stays valid after pop_back.
    const auto [sprite, pixelsPerUnit] = sprites.back();
    sprites.pop_back();
    if (sprite && pixelsPerUnit > 0) sprite->PaintAhead(pixelsPerUnit);
}

void RoomPreloader::OnUpdate() {
    // Sprites go first and take the whole update, so files wait until the queue is empty.
    if (!sprites.empty()) return PaintNext();
    if (ahead && ahead->IsDone()) LoadFiles();
    if (!ahead && !paths.empty()) ReadNextFiles();
}

/// Loads files that the worker thread has read, for at most a few milliseconds.
void RoomPreloader::LoadFiles() {
    using Clock = std::chrono::steady_clock;  // real time, since this limits the load on the machine
    static constexpr auto FrameBudget = std::chrono::milliseconds(3);
    const std::vector<std::string>& files = ahead->Paths();
    // The clock is checked between files, so one slow file can exceed the budget. The position is
    // kept in loaded, and the next call continues there.
    for (const auto start = Clock::now(); loaded < files.size() && Clock::now() - start < FrameBudget;) {
        const auto* room = dynamic_cast<const SceneObject*>(Resources::Load<Object>(files[loaded++]));
        if (room && room->GetRectTransform()) AddSprites(*room);
    }
    // Comes last, because files refers to data inside ahead.
    if (loaded == files.size()) ahead.reset();
}

void RoomPreloader::ReadNextFiles() {
    constexpr size_t BatchSize = 8;
    std::vector<std::string> batch;
    while (batch.size() < BatchSize && !paths.empty()) {
        std::string path = std::move(paths.back());
        paths.pop_back();
        // The folder's files go on top of the stack and so are next in line. If only empty folders
        // were left, the batch stays empty and LoadFiles simply drops it.
        if (path.ends_with('/')) AddFilesIn(path);
        else batch.push_back(std::move(path));
    }
    ahead = std::make_unique<ReadAhead>(std::move(batch));
    loaded = 0;
}

}  // namespace Mirovane
