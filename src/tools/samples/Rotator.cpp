#include "tools/samples/Rotator.h"

#include "engine/base/Time.h"

namespace UaMenu::Example {

using namespace Engine;

void Rotator::OnUpdate() {
    Transform& place = GetTransform();
    place.SetLocalRotation(place.LocalRotation() * Euler(speed * Time::Delta()));
}

}  // namespace UaMenu::Example
