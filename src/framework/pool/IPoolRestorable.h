#pragma once

namespace Modules::General::Pool {

/// Implemented by components that are notified when their object returns to its pool.
class IPoolRestorable {
public:
    virtual ~IPoolRestorable() = default;
    virtual void Restore() = 0;
};

/// Not called by the pool.
class IPoolRespawnable {
public:
    virtual ~IPoolRespawnable() = default;
    virtual void Respawn() = 0;
};

}  // namespace Modules::General::Pool
