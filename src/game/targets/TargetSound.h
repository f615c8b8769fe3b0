#pragma once
#include "game/base/Game.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// What a target is made of, for the ear. Belongs on its template.
class TargetSound final : public Component {
public:
    Mirovane::TargetSoundType TargetSoundType() const { return targetSoundType; }

private:
    Mirovane::TargetSoundType targetSoundType = Mirovane::TargetSoundType::None;
    REFLECT(TargetSound, Component, targetSoundType)
};

namespace TargetSoundTypeExtension {
/// A sound of something breaking, and never one of the last two.
const char* GetRandomAudioKey(TargetSoundType type);
}  // namespace TargetSoundTypeExtension

}  // namespace Mirovane
