#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// A button of a question that the phone itself asks.
struct KxAndroidButtonOnPopup {
    enum class ButtonIndex { Positive, Negative, Neutral };

    std::string label;
    Engine::Action clickCallback;
    ButtonIndex index = ButtonIndex::Positive;
};

/// What the phone's window can do for the game: its own popups and toasts, and whether the game is seen.
class KxActivity {
public:
    /// Raised with false on the plug-in's thread, which the main thread waits for; with true on the main thread.
    static Engine::Event<bool>& OnChangeVisibleState();

    static void SetDebugEnable(bool value);
    static void ShowToast(const std::string& text);
    /// Each place has one button at most, the last one given. A press calls back on the plug-in's thread.
    static void ShowPopup(const std::string& title, const std::string& message, bool isCancelable,
                          const std::vector<KxAndroidButtonOnPopup>& buttons, bool isBoldAcceptButton);

    static bool IsNeedUpdate();
    static void ProcessReferrer();
    static bool IsReferrerInfoValid();
    static std::string ReferrerScheme();
    static std::string ReferrerInfo();
    static std::string ReferrerString();

private:
    static void InvokeOnChangeVisibleState(bool isVisible);
};

}  // namespace Modules::General
