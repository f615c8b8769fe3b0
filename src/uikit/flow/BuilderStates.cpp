#include "uikit/flow/BuilderStates.h"

#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::FlowKit {

using namespace Builder;

void BuilderState::OnEnter() {
    SequencerState::OnEnter();
    const std::shared_ptr<IBuilderService> builder = TheBuilder::Find();
    if (!builder) return CloseState();
    const auto settings = std::dynamic_pointer_cast<IBuilderSettings>(Settings);
    if (Settings && !settings) throw Engine::InvalidCastError("The builder needs an IBuilderSettings");
    builder->Initialize(settings);
    builder->Events().OnExit.Add(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
    if (!Start()) CloseState();
}

void BuilderState::OnExit() {
    if (const auto builder = TheBuilder::Find())
        builder->Events().OnExit.Remove(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
    SequencerState::OnExit();
}

bool BuilderFreeLookState::Start() {
    TheBuilder::Get().StartFreeLook();
    return true;
}

bool BuilderUnlockState::Start() { return TheBuilder::Get().TryShowUnlock(); }

}  // namespace Modules::UiKit::FlowKit
