#pragma once
#include "engine/ui/Button.h"
#include "game/base/AssetServices.h"
#include "game/base/ScreenTypes.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

/// Base class of the game's screens; one is shown at a time.
class ScreenBase : public Component {
public:
    /// Raised when any screen is shown or closed.
    static Event<Mirovane::ScreenType>& OnShowScreen();
    static Event<Mirovane::ScreenType>& OnCloseScreen();

    void Initialize(Mirovane::ScreenType type);
    virtual void Close();
    Mirovane::ScreenType ScreenType() const { return screenType; }

private:
    Mirovane::ScreenType screenType = Mirovane::ScreenType::None;
    REFLECT(ScreenBase, Component)
};

/// Base class of popups over a screen. Any of its close buttons closes it.
class PopupBase : public Component {
public:
    static Event<Mirovane::PopupType>& OnShowPopup();
    static Event<Mirovane::PopupType>& OnClosePopup();

    Mirovane::PopupType PopupType = Mirovane::PopupType::None;  // set by derived classes in OnWake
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

/// Creates all screens and popups. A new screen replaces the current ones, or those for which the filter returns true.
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
    std::shared_ptr<Mirovane::IUaService> uaService;  // currently unused
    Assets::PopupAssetService& popupAssetService;
    std::vector<Ref<Mirovane::ScreenBase>> currentScreens;
    std::vector<Ref<Mirovane::PopupBase>> currentPopups;
};

}  // namespace Hc::Services
