#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/gui/ScreenService.h"

namespace Mirovane::Gui {

/// Presents what was won, above every screen, until the player goes on. Then it goes by itself, and so it does with
/// the screen that it lies over.
class PrizePanel : public Component {
protected:
    /// One that cannot be read is closed at once, and there is none: the room behind it waits for nothing else.
    template <class Panel, class... Prize>
    static Panel* Create(const std::string& path, const Action& onClose, const Prize&... prize) {
        Panel* panel = nullptr;
        const bool isReady = Guarded("A prize", nullptr, [&] {
            panel = Assets::CreateWhole<Panel>(path, &GameManager::Instance()->LateGuiRoot()->GetTransform());
            if (!panel->template GetComponent<Animator>()->Controller()) throw KeyNotFoundError("Nothing lets '" + path + "' appear");
            panel->Initialize(prize...);
        });
        if (!isReady) {
            if (panel) Destroy(&panel->Owner());
            onClose.Call();
            return nullptr;
        }
        panel->onClose = onClose;
        panel->Listen(ScreenBase::OnCloseScreen(), panel, [panel](ScreenType) { Destroy(&panel->Owner()); });
        return panel;
    }
    void Close();

private:
    Action onClose;
    REFLECT(PrizePanel, Component)
};

}  // namespace Mirovane::Gui
