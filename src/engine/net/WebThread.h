#pragma once
#include "engine/net/WebRequest.h"

namespace Engine {

/// The network thread, shared by all requests.
class WebThread {
public:
    static void Add(std::shared_ptr<WebRequest> request);
    /// Makes the thread check for new and cancelled requests.
    static void Wake();

private:
    struct Transfer;
    struct Network;
};

}  // namespace Engine
