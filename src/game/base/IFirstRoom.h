#pragma once

namespace Mirovane {

/// Lets a scene start with something other than a level. Put it on the game manager's object.
class IFirstRoom {
public:
    virtual ~IFirstRoom() = default;
    /// Called once the services have started.
    virtual void Enter() = 0;
};

}  // namespace Mirovane
