#pragma once
#include "game/targets/TargetDef.h"

namespace Mirovane {

/// Creates a level's targets; there is one implementation per type of level.
class ITargetsInfoFactory {
public:
    virtual ~ITargetsInfoFactory() = default;
    virtual std::unique_ptr<TargetsInfo> CreateTargets() = 0;
};

}  // namespace Mirovane
