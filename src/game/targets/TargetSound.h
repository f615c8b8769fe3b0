#pragma once
#include "game/base/Game.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// Which sound a target makes when it breaks. Part of its template.
class TargetSound final : public Component {
public:
    Mirovane::TargetSoundType TargetSoundType() const { return targetSoundType; }

private:
    Mirovane::TargetSoundType targetSoundType = Mirovane::TargetSoundType::None;
    REFLECT(TargetSound, Component, targetSoundType)
};

namespace TargetSoundTypeExtension {
/// A random breaking sound, different from the last two.
const char* GetRandomAudioKey(TargetSoundType type);
}  // namespace TargetSoundTypeExtension

}  // namespace Mirovane
