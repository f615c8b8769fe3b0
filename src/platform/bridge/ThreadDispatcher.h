#pragma once
#include <thread>

#include "engine/scene/SceneObject.h"

namespace Modules::General {

/// Identifies the main thread, and attaches other threads to the plug-in for the duration of a call.
class ThreadDispatcher final : public Engine::Component {
public:
    /// Always true before the first ThreadDispatcher is initialised.
    static bool IsMainThread(std::thread::id thread);

    /// Runs the action on this thread, attached to the plug-in if necessary. In nested calls, the outermost one
    /// holds the attachment.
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
