#pragma once

namespace Modules::General::Pool {

/// For components that want to know when their object returns to its pool.
class IPoolRestorable {
public:
    virtual ~IPoolRestorable() = default;
    virtual void Restore() = 0;
};

class IPoolRespawnable {
public:
    virtual ~IPoolRespawnable() = default;
    virtual void Respawn() = 0;
};

}  // namespace Modules::General::Pool
