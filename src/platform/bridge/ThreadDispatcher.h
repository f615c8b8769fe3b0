#pragma once
#include <thread>

#include "engine/scene/SceneObject.h"

namespace Modules::General {

/// Knows the main thread, and lets every other one speak with the plug-in for the length of a call.
class ThreadDispatcher final : public Engine::Component {
public:
    /// True for every thread as long as nobody has woken.
    static bool IsMainThread(std::thread::id thread);

    /// Runs the action on this thread, attached to the plug-in's machine when it needs that. The outermost
    /// of several calls holds the attachment.
    template <class F>
    static decltype(auto) CheckThreadAttach(F&& action) {
        const Attachment attachment;
        return std::forward<F>(action)();
    }

protected:
    void OnWake() override;

private:
    class Attachment {
    public:
        Attachment();
        ~Attachment();
        Attachment(const Attachment&) = delete;
        Attachment& operator=(const Attachment&) = delete;

    private:
        bool isNeeded;
    };

    REFLECT(ThreadDispatcher, Engine::Component)
};

}  // namespace Modules::General
