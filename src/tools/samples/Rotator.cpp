/*
 * Scales speed by the elapsed time, so the turn rate doesn't depend on the frame rate.
 */
#include "tools/samples/Rotator.h"

#include "engine/base/Time.h"

namespace UaMenu::Example {

using namespace Engine;

void Rotator::OnUpdate() {
    Transform& transform = GetTransform();
    transform.SetLocalRotation(transform.LocalRotation() * Euler(speed * Time::Delta()));
}

}  // namespace UaMenu::Example
