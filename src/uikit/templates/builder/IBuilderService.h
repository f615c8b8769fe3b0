#pragma once
#include "framework/Services.h"
#include "uikit/templates/TemplateSetting.h"
#include "uikit/templates/builder/BuilderEvents.h"

namespace Modules::UiKit::Builder {

class BuilderDecorService;
class BuilderUnlockService;
class TrophiesService;

/// What a builder needs from the program.
class IBuilderSettings : public IScreenSettings {
public:
    ABSTRACT_SETTING(Ref<Engine::Transform>, Root)  // of the park
    ABSTRACT_SETTING(BoolOfInt, IsEnoughCurrency)
    ABSTRACT_SETTING(IntAction, SpendMoney)  // the item is stored after this: to save at once, do it in Events().ItemUnlocked
    ABSTRACT_SETTING(std::string, BuildingPreviewSoundKey)
    ABSTRACT_SETTING(std::string, BuildingUnlockSoundKey)
    ABSTRACT_SETTING(std::string, DecorUnlockSoundKey)
};
class BuilderSettings final : public IBuilderSettings {
    SETTING(Ref<Engine::Transform>, Root)
    SETTING(BoolOfInt, IsEnoughCurrency)
    SETTING(IntAction, SpendMoney)
    SETTING(std::string, BuildingPreviewSoundKey)
    SETTING(std::string, BuildingUnlockSoundKey)
    SETTING(std::string, DecorUnlockSoundKey)
};

/// Why the builder was opened.
enum class BuilderMode { None, NewUnlock, FreeLook };
REFLECT_ENUM(BuilderMode, None, NewUnlock, FreeLook)

/// A park that the player builds piece by piece.
class IBuilderService {
public:
    virtual ~IBuilderService() = default;
    virtual IBuilderSettings& Settings() = 0;
    virtual BuilderEvents& Events() = 0;
    virtual Builder::TrophiesService& TrophiesService() = 0;
    virtual BuilderDecorEvents& DecorEvents() = 0;
    /// Replaced whenever the park is recreated.
    virtual BuilderDecorService& DecorService() = 0;
    virtual BuilderUnlockService& UnlockService() = 0;
    virtual BuilderMode Mode() = 0;
    /// Must be called before the builder is opened.
    virtual void Initialize(std::shared_ptr<IBuilderSettings> settings) = 0;
    /// Shows what was newly unlocked; returns false if there is nothing.
    virtual bool TryShowUnlock() = 0;
    virtual void StartFreeLook() = 0;
    /// Same as clicking the continue button: if another show is due, it starts instead.
    virtual void HideBuilder() = 0;

    /// The program's builder; null if it has none.
    static std::shared_ptr<IBuilderService> Find() { return General::Services::GetService<IBuilderService>(); }
    /// The program's builder; throws if it has none.
    static IBuilderService& Get() { return *General::Services::GetRequiredService<IBuilderService>(); }
};

}  // namespace Modules::UiKit::Builder
