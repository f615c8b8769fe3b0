#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A short text that pops up, stays for a second and shrinks away.
class Toast final : public Component {
public:
    void SetText(const std::string& text);
    TweenSequence Show();
    /// Grows, then stays for a second.
    static TweenSequence AppearSequence(Transform& target);

protected:
    void OnWake() override { GetTransform().SetLocalScale(0); }
    void OnDestroy() override { Tweens::Kill(this); }

private:
    std::vector<Ref<Label>> labels;
    REFLECT(Toast, Component, labels)
};

}  // namespace Mirovane
