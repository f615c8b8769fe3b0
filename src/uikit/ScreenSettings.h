#pragma once
#include <memory>

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Event;
using Engine::Ref;

/// Parameters for showing an item, which is a screen or a popup. Each item requires its own type.
class IScreenSettings {
public:
    virtual ~IScreenSettings() = default;
};
using ScreenSettings = std::shared_ptr<IScreenSettings>;

/// For items that offer a video.
class IAdvertisedScreenSettings : public IScreenSettings {
public:
    virtual const std::string& Placement() const = 0;
};

/// Notifies the caller when the item appears and disappears.
class IScreenStateEvents {
public:
    virtual ~IScreenStateEvents() = default;
    virtual Event<>& OnShow() = 0;
    virtual Event<>& OnHide() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};
using ScreenStateEvents = std::shared_ptr<IScreenStateEvents>;

}  // namespace Modules::UiKit
