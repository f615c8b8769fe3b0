#pragma once

namespace Mirovane {

/// Where a scene begins, if not with a level: a component beside its game manager.
class IFirstRoom {
public:
    virtual ~IFirstRoom() = default;
    /// The services have started.
    virtual void Enter() = 0;
};

}  // namespace Mirovane
