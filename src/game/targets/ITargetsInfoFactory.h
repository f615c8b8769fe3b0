#pragma once
#include "game/targets/TargetDef.h"

namespace Mirovane {

/// Builds the targets of one level, in its own way for each kind of level.
class ITargetsInfoFactory {
public:
    virtual ~ITargetsInfoFactory() = default;
    virtual std::unique_ptr<TargetsInfo> CreateTargets() = 0;
};

}  // namespace Mirovane
