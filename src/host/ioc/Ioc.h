#pragma once
#include "framework/events/EventAggregator.h"
#include "framework/ioc/FluentDescriptor.h"
#include "framework/ioc/ServiceProviderEngine.h"
#include "framework/ioc/ServiceProviderUtilities.h"

/// The framework's container and event classes. Each host has its own instances, so services registered in one
/// aren't visible in another.
namespace Modules::Vessik::Ioc {

using namespace Foundation::Ioc;
using namespace Foundation::Ioc::ServiceDescriptorExtensions;

/// Unlike the framework's aggregator, this one passes derived events to objects that handle the base event.
using EventAggregator = BasicEventAggregator<true>;

}  // namespace Modules::Vessik::Ioc
