/*
 * Shows a toast in one of the panels and puts a face into the same panel. ShowEmotion lets the
 * toast roots choose the place, then finds the panel that owns it. The pool and the icon are
 * remembered so that the Remove methods can take them away again. Clean also disposes of the pools
 * and belongs at the end of the owner's life.
 */
#include "game/gui/Announcer.h"

#include "engine/base/Log.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/ContentSizeFitter.h"
#include "engine/ui/Image.h"
#include "game/gui/Toast.h"
#include "game/ua/UaService.h"

namespace Mirovane {

const std::vector<AnnouncerEmotionType>& Announcer::NegativeEmotions() {
    static const std::vector emotions{AnnouncerEmotionType::Negative_00, AnnouncerEmotionType::Negative_01,
                                      AnnouncerEmotionType::Negative_02};
    return emotions;
}

const std::vector<AnnouncerEmotionType>& Announcer::PositiveEmotions() {
    static const std::vector emotions{AnnouncerEmotionType::Positive_00, AnnouncerEmotionType::Positive_01,
                                      AnnouncerEmotionType::Positive_02, AnnouncerEmotionType::Positive_03,
                                      AnnouncerEmotionType::Positive_04};
    return emotions;
}

// The panels must not be null here, so WithoutNulls has to come first.
static std::vector<Transform*> ToastContainers(const std::vector<Ref<AnnouncerPanel>>& panels) {
    std::vector<Transform*> containers;
    for (const AnnouncerPanel* panel : panels) containers.push_back(panel->ToastContainer);
    return containers;
}

/// Panels that can't be loaded are null. The level works without them.
static std::vector<Ref<AnnouncerPanel>> WithoutNulls(std::vector<Ref<AnnouncerPanel>> panels) {
    std::erase(panels, nullptr);
    return panels;
}

// The toast roots are built from the member, not from the parameter of the same purpose, because
// only the member is free of nulls.
Announcer::Announcer(const Assets::AnnouncerAssetService& announcerAssetService, IUaService& ua,
                     const std::vector<Ref<AnnouncerPanel>>& panels)
    : randomPanels(WithoutNulls(panels)), assets(announcerAssetService), uaService(ua), randomToastRoots(ToastContainers(randomPanels)) {}

void Announcer::ShowEmotion(AnnouncerEmotionType emotion, ToastType toastType) {
    if (!uaService.Gui().AreAnnouncersEnabled() || randomPanels.empty()) return;
    // A failure here must not affect the level.
    Guarded("Announcer", nullptr, [&] {
        // The toast comes first because its container decides which panel gets the face. Without a
        // container no face is added.
        const Transform* toastRoot = AddToast(toastType);
        for (const AnnouncerPanel* panel : randomPanels)
            if (toastRoot && panel->ToastContainer == toastRoot) return AddEmotionIcon(emotion, *panel->IconContainer);
    });
}

// Both lists have entries, so there is something to choose from.
void Announcer::ShowRandomEmotion(bool isPositive, ToastType toastType) {
    const auto& emotions = isPositive ? PositiveEmotions() : NegativeEmotions();
    ShowEmotion(emotions[static_cast<size_t>(random.Range(0, static_cast<int>(emotions.size())))], toastType);
}

Transform* Announcer::AddToast(ToastType toastType) {
    const auto pool = toastPoolCache.TryGetPool(toastType);
    if (!pool) return nullptr;
    // Stored only after the check, so a type without a pool doesn't make RemoveToast forget the
    // toast before it.
    toastPool = pool;
    return randomToastRoots.Show(pool);
}

void Announcer::AddEmotionIcon(AnnouncerEmotionType emotion, Transform& container) {
    SceneObject* icon = SceneObject::CreateRect("Icon", &container);
    icon->SetLayer(container.Owner().Layer());
    icon->AddComponent<ContentSizeFitter>();
    auto* image = icon->AddComponent<Image>();
    // Otherwise the face could catch touches meant for the controls beneath it.
    image->receivesTouches = false;
    image->sprite = assets.LoadEmotionIcon(emotion);
    emotionIcon = icon;
    // The id is the icon itself, which is how RemoveEmotionIcon finds the sequence. After
    // appearing, the face shrinks to nothing within 0.3 seconds.
    Toast::AppearSequence(icon->GetTransform()).SetId(icon).Append(Tweens::Scale(icon, 0, 0.3f));
}

void Announcer::RemoveEmotionIcon() {
    if (!emotionIcon) return;
    // The sequence must end before its target is destroyed.
    Tweens::Kill(emotionIcon);
    Destroy(emotionIcon);
}

void Announcer::RemoveToast() {
    // The member is emptied at the same time, so a second call does nothing.
    if (const auto pool = std::exchange(toastPool, nullptr)) randomToastRoots.Close(pool);
}

void Announcer::RemoveEmotion() {
    RemoveEmotionIcon();
    RemoveToast();
}

void Announcer::Clean() {
    // The toast has to be closed while its pool still exists.
    RemoveEmotion();
    toastPoolCache.DisposePools();
}

}  // namespace Mirovane
