#pragma once
#include "engine/ui/Button.h"
#include "game/base/AssetServices.h"
#include "game/base/ScreenTypes.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

/// The one screen that is up.
class ScreenBase : public Component {
public:
    /// Any screen of the game was shown or closed.
    static Event<Mirovane::ScreenType>& OnShowScreen();
    static Event<Mirovane::ScreenType>& OnCloseScreen();

    void Initialize(Mirovane::ScreenType type);
    virtual void Close();
    Mirovane::ScreenType ScreenType() const { return screenType; }

private:
    Mirovane::ScreenType screenType = Mirovane::ScreenType::None;
    REFLECT(ScreenBase, Component)
};

/// What comes up over a screen. Each of its close buttons ends it.
class PopupBase : public Component {
public:
    static Event<Mirovane::PopupType>& OnShowPopup();
    static Event<Mirovane::PopupType>& OnClosePopup();

    Mirovane::PopupType PopupType = Mirovane::PopupType::None;  // set by the derived class when it wakes
    void CloseButton_OnClick();

protected:
    void OnStart() override { OnShowPopup().Raise(PopupType); }
    void OnDestroy() override { OnClosePopup().Raise(PopupType); }
    void OnEnable() override;

private:
    std::vector<Ref<Button>> closeButtons;
    REFLECT(PopupBase, Component, closeButtons)
};

}  // namespace Mirovane

namespace Hc::Services {

/// The one place that makes screens and popups. A new screen replaces those that were up, but the ones
/// that the filter spares.
class IScreenService {
public:
    using DestroyFilter = Delegate<bool(Mirovane::ScreenBase&)>;

    virtual ~IScreenService() = default;
    virtual Mirovane::ScreenBase* ShowScreen(Mirovane::ScreenType screenType, const DestroyFilter& destroyFilter = {}) = 0;
    virtual Mirovane::ScreenBase* ShowScreen(Mirovane::ScreenBase* screen, const DestroyFilter& destroyFilter = {}) = 0;
    virtual void DestroyActiveScreens(const DestroyFilter& destroyFilter = {}) = 0;
    virtual bool IsShowingPopup() = 0;
    virtual Mirovane::PopupBase* ShowPopup(Mirovane::PopupType type) = 0;
    virtual void DestroyPopup(Mirovane::PopupBase* popup) = 0;
};

class ScreenServiceImpl final : public Object, public IScreenService {
public:
    ScreenServiceImpl(std::shared_ptr<Mirovane::IUaService> uaService, Assets::PopupAssetService& popupAssetService);
    Mirovane::ScreenBase* ShowScreen(Mirovane::ScreenType screenType, const DestroyFilter& destroyFilter) override;
    Mirovane::ScreenBase* ShowScreen(Mirovane::ScreenBase* screen, const DestroyFilter& destroyFilter) override;
    void DestroyActiveScreens(const DestroyFilter& destroyFilter) override;
    bool IsShowingPopup() override { return !currentPopups.empty(); }
    Mirovane::PopupBase* ShowPopup(Mirovane::PopupType type) override;
    void DestroyPopup(Mirovane::PopupBase* popup) override;

private:
    std::shared_ptr<Mirovane::IUaService> uaService;
    Assets::PopupAssetService& popupAssetService;
    std::vector<Ref<Mirovane::ScreenBase>> currentScreens;
    std::vector<Ref<Mirovane::PopupBase>> currentPopups;
};

}  // namespace Hc::Services
