#pragma once
#include "engine/base/Delegate.h"
#include "engine/ui/Button.h"

namespace Engine {

class LayoutGroup;

/// A dialog on top of everything else, also while the game is paused or suspended:
///
///     MessageBox::Show({.title = "Error", .text = "No connection", .buttons = {"Retry", "Cancel"},
///                       .closed = [](int button) { ... }});
///
/// Can be shown and hidden on any thread. The callback is called once, on the main thread, after the box has closed.
/// Return presses the first button; Tab and the arrow keys select the others. Without buttons, the box stays until it
/// is hidden.
class MessageBox {
public:
    static constexpr int Cancelled = -1;

    struct Message {
        std::string title;
        std::string text;
        std::vector<std::string> buttons;  // up to three
        bool isCancelable = false;         // a click outside or Escape also closes it
        Delegate<void(int button)> closed;
        std::string templatePath = "Prefabs/UI/MessageBox";  // template with a MessageBoxView
    };

    /// Returns an id for Hide. Newer boxes are shown on top of older ones.
    static int Show(Message message);
    /// Closes a box without calling its callback. No-op if it is already closed.
    static void Hide(int id);
    /// The topmost box; null if there is none.
    static const Message* Current();

    /// For tests and runs without a window: the next box closes with this button one frame after it appears.
    static void PressNext(int button);

    /// Called by the frame loop, also while it is suspended.
    static void Run();
};

}  // namespace Engine
