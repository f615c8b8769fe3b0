#pragma once
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"
#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

/// A new trophy drops onto its place. Which shelf that is, and who remembers it, is up to the derived class.
class PlaceTrophySequenceStep : public SequenceStepBase {
public:
    void Run() override;
    void Dispose() override;

protected:
    /// It waits unseen under the parent.
    PlaceTrophySequenceStep(SceneObject* prefab, Transform* parent, ParkEvents& events);

    /// From now on this one stands on the shelf.
    virtual void StoreShownLevel() = 0;
    /// False when the shelf has gone.
    virtual bool ReplaceTrophy(SceneObject* trophy) = 0;
    virtual void PlaySpawnVfx() = 0;

private:
    bool PutInPlace();
    void TrophyAnimator_OnAppearanceExit(TrophyAnimator*);

    ParkEvents& events;
    Ref<SceneObject> trophyGo;
    Ref<TrophyAnimator> trophyAnimator;
};

/// Shows a panel until the player goes on. A panel has Show, Hide and the event Continue.
template <class Panel>
class PanelSequenceStep : public SequenceStepBase {
public:
    void Run() override {
        panel = MakePanel();
        panel->Continue.Add(this, &PanelSequenceStep::Panel_OnContinue);
        panel->Show();
    }
    void Dispose() override {
        if (panel) Destroy(&panel->Owner());
        panel = nullptr;
    }

protected:
    virtual Panel* MakePanel() = 0;

private:
    void Panel_OnContinue(Panel* sender) {
        sender->Continue.Remove(this, &PanelSequenceStep::Panel_OnContinue);
        sender->Hide({this, &PanelSequenceStep::Panel_OnHidden});
    }
    void Panel_OnHidden(Panel*) {
        Dispose();
        FireCompletedEvent();
    }

    Ref<Panel> panel;
};

}  // namespace Modules::Meta
