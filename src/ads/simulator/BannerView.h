#pragma once
#include "ads/simulator/AdvertisingEditorSettings.h"
#include "engine/ui/Label.h"

namespace Modules::Advertising {

/// The simulator's banner: a placeholder with the position and size it would have on a phone held upright.
class BannerView final : public Engine::Component {
public:
    struct BannerViewSettings {
        Engine::Vector2 size, anchor, shift;
    };
    static BannerViewSettings SettingsFor(const AdvertisingEditorSettings::CustomBannerSettings& banner, int deviceDpi);

    void Show(const std::string& placement, const BannerViewSettings& settings);
    void Hide() { Owner().SetActive(false); }

private:
    Engine::Ref<Engine::RectTransform> viewRect;
    Engine::Ref<Engine::Label> viewText;
    REFLECT(BannerView, Engine::Component, viewRect, viewText)
};

}  // namespace Modules::Advertising
