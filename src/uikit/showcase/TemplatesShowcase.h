#pragma once
#include "framework/startup/InitializationQueue.h"
#include "uikit/showcase/ShowcaseData.h"
#include "uikit/templates/GallerySettings.h"

namespace Modules::UiKit::Builder {
class BuilderDecorService;
}
namespace Modules::UiKit::FlowKit {
class FlowSequencer;
}

namespace Modules::UiKit::Showcase {

/// A demo program for the ready-made screens: ./play --scene Templates. It starts the services, runs the kit's
/// flow, and provides each screen's settings. Progress is stored separately from the game's.
class TemplatesShowcase final : public Engine::Component {
public:
    static constexpr const char* PreferencesName = "templates.txt";
    /// Raised for each callback from the screens, in order; for tests.
    Event<const std::string&> Happened;

protected:
    void OnWake() override;
    void OnStart() override;

private:
    void Report(const std::string& what) { Happened.Raise(what); }
    void PrepareAdvertising();
    void PrepareServices();
    /// Calls `make` whenever the state is entered, to create its settings.
    template <class Make>
    void CreateSettingsOnEnter(const char* state, Make make);

    ScreenSettings MakeMenu();
    ScreenSettings MakeLevel();
    ScreenSettings MakeResult();
    ScreenSettings MakeSingleChest();
    ScreenSettings MakeChestRoom();
    ScreenSettings MakeRoulette();
    ScreenSettings MakePowerMeter();
    ScreenSettings MakeShop();
    ScreenSettings MakeGallery();
    ScreenSettings MakeBuilder();
    RouletteRewardList MakeWheel();
    void FinishLevel(int stars);
    void WatchDecorations();

    std::vector<General::InitializationQueueConfiguration::ServiceBinding> services;
    Ref<ShowcaseData> data;
    Ref<Transform> world;
    FlowKit::FlowSequencer* flow = nullptr;
    GalleryTabs tabs;  // current contents of the collection
    int levelStars = 0;
    Engine::LifeToken watchedDecorations;

    REFLECT(TemplatesShowcase, Engine::Component, services, data, world)
};

}  // namespace Modules::UiKit::Showcase
