/*
 * Declares the class that pairs a face with a toast. Callers show an emotion, may remove it early,
 * and call Clean when they are done. The panels, pools and last icon are its state between calls.
 */
#pragma once
#include "engine/base/Random.h"
#include "game/base/AssetServices.h"
#include "game/gui/AnnouncerPanel.h"
#include "game/gui/RandomToastRoots.h"
#include "game/gui/ToastPool.h"

namespace Mirovane {

class IUaService;

/// Comments on the player's actions with a face and a few words, in one of its panels.
class Announcer {
public:
    static const std::vector<AnnouncerEmotionType>& NegativeEmotions();
    static const std::vector<AnnouncerEmotionType>& PositiveEmotions();

    Announcer(const Assets::AnnouncerAssetService& announcerAssetService, IUaService& uaService,
              const std::vector<Ref<AnnouncerPanel>>& randomPanels);

    void ShowEmotion(AnnouncerEmotionType emotion, ToastType toastType);
    void ShowRandomEmotion(bool isPositive, ToastType toastType);
    void RemoveEmotion();
    void RemoveEmotionIcon();
    void RemoveToast();
    void Clean();

private:
    Transform* AddToast(ToastType toastType);
    void AddEmotionIcon(AnnouncerEmotionType emotion, Transform& container);

    // Must stay declared before randomToastRoots, whose initializer reads it; members are
    // initialized in the order of declaration.
    std::vector<Ref<AnnouncerPanel>> randomPanels;
    RandomSource random{Random::CosmeticSeed()};
    // This and the next member are references, so both services must outlive the announcer.
    const Assets::AnnouncerAssetService& assets;
    IUaService& uaService;
    // Creates pools through the factory; emptied by Clean.
    ToastPoolCache<ToastType> toastPoolCache{ToastPoolFactory::Create};
    RandomToastRoots randomToastRoots;
    std::shared_ptr<ToastPool> toastPool;  // of the last toast
    Ref<SceneObject> emotionIcon;
};

}  // namespace Mirovane
