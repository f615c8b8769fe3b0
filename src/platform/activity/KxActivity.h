#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// A button in a system dialog.
struct KxAndroidButtonOnPopup {
    enum class ButtonIndex { Positive, Negative, Neutral };

    std::string label;
    Engine::Action clickCallback;
    ButtonIndex index = ButtonIndex::Positive;
};

/// The phone's window: system dialogs, toasts, and whether the game is visible.
class KxActivity {
public:
    /// Raised with false on the plug-in's thread while the main thread waits; with true on the main thread.
    static Engine::Event<bool>& OnChangeVisibleState();

    static void SetDebugEnable(bool value);
    static void ShowToast(const std::string& text);
    /// Of several buttons with the same index, only the last appears. Click callbacks run on the plug-in's thread.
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
