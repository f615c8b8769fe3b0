/*
 * Creates screens and popups, keeps a list of each and announces them through shared events.
 * Showing a screen by type creates it, raises OnShowScreen through Initialize, removes the old
 * screens and plays the show animation. A removed screen leaves the list at once, but if it has a
 * hide animation, it is closed and destroyed only after that. Popups have their own list and root,
 * so a change of screens leaves them alone.
 */
#include "game/gui/ScreenService.h"

#include <algorithm>

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/Paths.h"
#include "game/gui/RoomDissolve.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane {

// Created on the first call, so subscribers don't depend on the order in which static objects are
// initialized.
Event<ScreenType>& ScreenBase::OnShowScreen() {
    static Event<Mirovane::ScreenType> event;
    return event;
}
Event<ScreenType>& ScreenBase::OnCloseScreen() {
    static Event<Mirovane::ScreenType> event;
    return event;
}
Event<PopupType>& PopupBase::OnShowPopup() {
    static Event<Mirovane::PopupType> event;
    return event;
}
Event<PopupType>& PopupBase::OnClosePopup() {
    static Event<Mirovane::PopupType> event;
    return event;
}

void ScreenBase::Initialize(Mirovane::ScreenType type) {
    screenType = type;
    OnShowScreen().Raise(type);
}

void ScreenBase::Close() {
    OnCloseScreen().Raise(screenType);
    Destroy(&Owner());
}

void PopupBase::OnEnable() {
    for (Button* button : closeButtons) Listen(button->Click, &PopupBase::CloseButton_OnClick);
}

void PopupBase::CloseButton_OnClick() {
    RoomDissolve::Begin();
    ServicesHub::Instance().ScreenService().DestroyPopup(this);
}

}  // namespace Mirovane

namespace Hc::Services {

using namespace Mirovane;

ScreenServiceImpl::ScreenServiceImpl(std::shared_ptr<IUaService> ua, Assets::PopupAssetService& popups)
    : uaService(std::move(ua)), popupAssetService(popups) {}

/// Levels need these screens, so they are shown even if parts of them can't be loaded. All others can be skipped.
static bool IsLevelScreen(ScreenType type) {
    return type == ScreenType::Grinding || type == ScreenType::ShootingGallery || type == ScreenType::ShootingGalleryMinigun;
}

// The new screen is active before the old one starts to disappear.
ScreenBase* ScreenServiceImpl::ShowScreen(ScreenType screenType, const DestroyFilter& destroyFilter) {
    const auto create = IsLevelScreen(screenType) ? &Assets::Create<ScreenBase> : &Assets::CreateComplete<ScreenBase>;
    ScreenBase* screen = create(Paths::Screens::Get(screenType), &GameManager::Instance()->GuiRoot()->GetTransform());
    // Raises OnShowScreen before any replaced screen raises OnCloseScreen.
    screen->Initialize(screenType);
    return ShowScreen(screen, destroyFilter);
}

// Doesn't call Initialize. A caller that brings its own screen has to do so, or its type stays
// None and OnShowScreen isn't raised.
ScreenBase* ScreenServiceImpl::ShowScreen(ScreenBase* screen, const DestroyFilter& destroyFilter) {
    // Must come before the new screen is added, or an empty filter would remove that one too.
    DestroyActiveScreens(destroyFilter);
    currentScreens.emplace_back(screen);
    if (auto* animations = screen->GetComponent<ScreenAnimations>()) animations->Show();
    return screen;
}

void ScreenServiceImpl::DestroyActiveScreens(const DestroyFilter& destroyFilter) {
    // Runs backwards, so that erasing doesn't shift entries still to be visited: after index 2 is
    // erased, 1 and 0 are where they were.
    for (size_t i = currentScreens.size(); i-- > 0;) {
        ScreenBase* screen = currentScreens[i];
        // Entries whose screen no longer exists skip the filter and are dropped.
        if (screen && destroyFilter && !destroyFilter(*screen)) continue;
        currentScreens.erase(currentScreens.begin() + static_cast<std::ptrdiff_t>(i));
        if (!screen) continue;
        if (auto* animations = screen->GetComponent<ScreenAnimations>())
            animations->Hide([](ScreenAnimations& sender) { sender.GetComponent<ScreenBase>()->Close(); });
        else screen->Close();
    }
}

PopupBase* ScreenServiceImpl::ShowPopup(PopupType type) {
    SceneObject* object = Instantiate(popupAssetService.Load(type), &GameManager::Instance()->LateGuiRoot()->GetTransform());
    currentPopups.emplace_back(object->GetComponent<PopupBase>());
    return currentPopups.back();
}

void ScreenServiceImpl::DestroyPopup(PopupBase* popup) {
    // Removed before it is destroyed, so IsShowingPopup no longer counts it when OnClosePopup is
    // raised.
    std::erase(currentPopups, popup);
    if (popup) Destroy(&popup->Owner());
}

}  // namespace Hc::Services
