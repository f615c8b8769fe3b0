/*
 * Wraps a button and its canvas group, so that owners can subscribe to clicks and control its
 * appearance without access to either.
 */
#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Continues without a reward. It appears slightly later than the offer that it declines.
class NoThanksButton final : public Component {
public:
    template <class T, class Method>
    void AddListener(T* receiver, Method method) {
        noThanksButton->Click.Add(receiver, method);
    }
    template <class T, class Method>
    void RemoveListener(T* receiver, Method method) {
        noThanksButton->Click.Remove(receiver, method);
    }
    void SetVisible(bool visible);
    void SetEnabled(bool value) { noThanksButton->SetEnabled(value); }

protected:
    void OnDestroy() override;

private:
    // Counts from SetVisible(true) to the start of the fade. With 0.3 and a fade of 0.15, the
    // button reacts after about 0.45 seconds.
    float showDelay = 0.3f;
    Ref<CanvasGroup> noThanksCanvasGroup;
    Ref<Button> noThanksButton;
    REFLECT(NoThanksButton, Component, showDelay, noThanksCanvasGroup, noThanksButton)
};

}  // namespace Mirovane
