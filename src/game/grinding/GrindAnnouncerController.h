#pragma once
#include "engine/tween/Tween.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/gui/Announcer.h"
#include "game/gui/AnnouncerPanel.h"

namespace Mirovane {

/// Winces when the part to save is cut, and gives the verdict at the end.
class GrindAnnouncerController final : public Component {
public:
    static constexpr float ReactionSeconds = 2;  // until it may wince again
    static constexpr float Sliver = 0.05f;       // less than this over the line is no mistake

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnIncorrectProgressChanged(float);
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info);
    void ShowReaction();

    Ref<AnnouncerPanel> GrindIncorrectPanel, GrindFinishPanel;
    IGameEventService* gameEvents = nullptr;
    Tween reaction;  // the wait until the next one
    size_t emotionIndex = 0;
    std::unique_ptr<Announcer> grindIncorrectAnnouncer, grindFinishAnnouncer;
    REFLECT(GrindAnnouncerController, Component, GrindIncorrectPanel, GrindFinishPanel)
};

}  // namespace Mirovane
