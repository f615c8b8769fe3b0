#pragma once

namespace Engine {

/// State that lives as long as the program: caches, singletons, static events.
///
/// It is never destroyed, since code that runs at exit may still use it. Instead, its owner registers a reset,
/// so that every test can start with a fresh program:
///
///     static const Statics::Reset reset{[] { Instance = nullptr; }};
class Statics {
public:
    struct Reset {
        explicit Reset(void (*reset)());
    };
    /// A reset that runs before all others: the scene's, since destroying objects may use everything else.
    struct FirstReset {
        explicit FirstReset(void (*reset)());
    };
    /// Runs all registered resets.
    static void ResetAll();
};

}  // namespace Engine
