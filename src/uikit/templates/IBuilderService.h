#pragma once
#include "framework/Services.h"
#include "uikit/UiBaseItem.h"

namespace Modules::UiKit::Builder {

/// What a builder wants to know of the program around it.
class IBuilderSettings : public IScreenSettings {};

/// How the parts of a builder hear of each other.
struct BuilderEvents {
    Event<> OnExit;  // it has been left, and its screen has gone
};

/// A world that the player builds up piece by piece.
class IBuilderService {
public:
    virtual ~IBuilderService() = default;
    virtual BuilderEvents& Events() = 0;
    /// The settings may be none.
    virtual void Initialize(std::shared_ptr<IBuilderSettings> settings) = 0;
    /// Shows what has become free; false when that is nothing.
    virtual bool TryShowUnlock() = 0;
    virtual void StartFreeLook() = 0;
};

class BuilderService {
public:
    /// None when the program has no builder.
    static std::shared_ptr<IBuilderService> Service() { return General::Services::GetService<IBuilderService>(); }
};

}  // namespace Modules::UiKit::Builder
