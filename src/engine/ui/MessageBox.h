#pragma once
#include "engine/base/Delegate.h"
#include "engine/ui/Button.h"

namespace Engine {

class LayoutGroup;

/// A question in plain words above everything else, also while the game stands still or is held:
///
///     MessageBox::Show({.title = "Error", .text = "No connection", .buttons = {"Retry", "Cancel"},
///                       .closed = [](int button) { ... }});
///
/// A press closes the box first and then calls back, once. Return presses the first button; Tab and the arrows lead to
/// the others. Without buttons the box stays until it is hidden.
class MessageBox {
public:
    static constexpr int Cancelled = -1;

    struct Message {
        std::string title;
        std::string text;
        std::vector<std::string> buttons;  // three at most
        bool isCancelable = false;         // a press beside it, or Escape, closes it too
        Delegate<void(int button)> closed;
        std::string look = "Prefabs/UI/MessageBox";  // a template with a MessageBoxView
    };

    /// Gives a number to hide it by. A newer box lies above an older one.
    static int Show(Message message);
    /// Closes it without a call; a number that is gone does nothing.
    static void Hide(int id);
    /// The topmost one; none when nothing is asked.
    static const Message* Current();

    /// For tests and runs without a window: the next box answers itself one frame after it was shown.
    static void AnswerNext(int button);

    /// For the frame loop, which calls it whatever the game does.
    static void Run();
};

}  // namespace Engine
