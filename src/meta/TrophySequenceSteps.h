#pragma once
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"
#include "meta/TrophyAnimator.h"

namespace Modules::Meta {

/// Drops a new trophy onto its place. Derived classes choose the shelf and save the progress.
class PlaceTrophySequenceStep : public SequenceStepBase {
public:
    void Run() override;
    void Dispose() override;

protected:
    /// Creates the trophy under the parent, hidden until the step starts.
    PlaceTrophySequenceStep(SceneObject* prefab, Transform* parent, ParkEvents& events);

    /// Saves that this trophy is now on the shelf.
    virtual void StoreShownLevel() = 0;
    /// False if the shelf no longer exists.
    virtual bool ReplaceTrophy(SceneObject* trophy) = 0;
    virtual void PlaySpawnVfx() = 0;

private:
    bool PlaceTrophy();
    void TrophyAnimator_OnAppearanceExit(TrophyAnimator*);

    ParkEvents& events;
    Ref<SceneObject> trophyGo;
    Ref<TrophyAnimator> trophyAnimator;
};

/// Shows a panel until the player continues. The panel needs Show, Hide and the event Continue.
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
