#pragma once

namespace Engine {

/// State that lives as long as the program: caches, singletons, static events.
///
/// It is never destroyed, since destroy steps at exit may still use it. Whoever owns such state
/// registers how to empty it, so that one call gives the next test a fresh program:
///
///     static const Statics::Reset reset{[] { Instance = nullptr; }};
class Statics {
public:
    struct Reset {
        explicit Reset(void (*reset)());
    };
    /// Runs every registered reset, the last registered first.
    static void ResetAll();
};

}  // namespace Engine
