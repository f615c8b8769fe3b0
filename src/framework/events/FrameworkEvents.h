#pragma once
#include "framework/events/EventDispatcher.h"

namespace Modules::General {
inline namespace Abstraction {

/// The player's personal data is about to be deleted.
struct PrivacyPersonalDataDeletingDetected final : IEvent {};

/// The first consent dialog may be shown.
struct PrivacyFirstGdprPopupReadyToShow final : IEvent {};

}  // namespace Abstraction
}  // namespace Modules::General
