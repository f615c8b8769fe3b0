#pragma once

namespace Engine {

/// State that lives as long as the program: caches, singletons, static events.
///
/// It is never destroyed, since code that runs at exit may still use it. Instead, its owner registers a
/// function that resets it, which runs before every test:
///
///     static const Statics::Reset reset{[] { Instance = nullptr; }};
class Statics {
public:
    struct Reset {
        explicit Reset(void (*reset)());
    };
    /// The scene's reset, which runs before all others, since destroying objects may use everything else.
    struct FirstReset {
        explicit FirstReset(void (*reset)());
    };
    /// Runs all registered resets, the latest first.
    static void ResetAll();
};

}  // namespace Engine
