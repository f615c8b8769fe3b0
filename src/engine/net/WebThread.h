#pragma once
#include "engine/net/WebRequest.h"

namespace Engine {

/// The one thread that speaks with the network, for all requests at once.
class WebThread {
public:
    static void Add(std::shared_ptr<WebRequest> request);
    /// Looks for cancelled requests.
    static void Wake();

private:
    struct Transfer;
    struct Network;
};

}  // namespace Engine
