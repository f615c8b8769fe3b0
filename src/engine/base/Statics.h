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
    /// One that runs before all others: the scene's, whose destroy steps still use everything.
    struct FirstReset {
        explicit FirstReset(void (*reset)());
    };
    /// Runs every registered reset.
    static void ResetAll();
};

}  // namespace Engine
