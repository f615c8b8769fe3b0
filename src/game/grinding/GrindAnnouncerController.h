#pragma once
#include "engine/tween/Tween.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/gui/Announcer.h"
#include "game/gui/AnnouncerPanel.h"

namespace Mirovane {

/// Reacts when the player cuts too deep, and comments on the result.
class GrindAnnouncerController final : public Component {
public:
    static constexpr float ReactionSeconds = 2;  // minimum time between two reactions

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
    Tween reactionPause;  // until the next reaction is allowed
    size_t emotionIndex = 0;
    std::unique_ptr<Announcer> grindIncorrectAnnouncer, grindFinishAnnouncer;
    REFLECT(GrindAnnouncerController, Component, GrindIncorrectPanel, GrindFinishPanel)
};

}  // namespace Mirovane
