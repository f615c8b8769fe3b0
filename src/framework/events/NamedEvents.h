#pragma once
#include "engine/base/Event.h"

// Declares an event and the method that raises it, for event classes:
//     GAME_EVENT(GrindStarted, StartGrind)
//     GAME_EVENT1(ProgressChanged, ChangeProgress, float, progress)
#define GAME_EVENT(Event_, Raise_) \
    ::Engine::Event<> Event_;      \
    void Raise_() { Event_.Raise(); }
#define GAME_EVENT1(Event_, Raise_, Type1_, name1_) \
    ::Engine::Event<Type1_> Event_;                 \
    void Raise_(Type1_ name1_) { Event_.Raise(name1_); }
#define GAME_EVENT2(Event_, Raise_, Type1_, name1_, Type2_, name2_) \
    ::Engine::Event<Type1_, Type2_> Event_;                         \
    void Raise_(Type1_ name1_, Type2_ name2_) { Event_.Raise(name1_, name2_); }
