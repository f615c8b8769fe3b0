#pragma once
#include "framework/events/EventAggregator.h"
#include "framework/ioc/FluentDescriptor.h"
#include "framework/ioc/ServiceProviderUtilities.h"

/// Aliases for the framework's container and event classes. Each host has its own instances, so services
/// registered in one aren't visible in another.
namespace Modules::Vessik::Ioc {

using Foundation::Ioc::IDisposable;
using Foundation::Ioc::IServiceContainer;
using Foundation::Ioc::IServiceDescriptor;
using Foundation::Ioc::IServiceProvider;
using Foundation::Ioc::IServiceScope;
using Foundation::Ioc::IServiceScopeFactory;
using Foundation::Ioc::ServiceBinding;
using Foundation::Ioc::ServiceBindingOptions;
using Foundation::Ioc::ServiceContainer;
using Foundation::Ioc::ServiceContainerMode;
using Foundation::Ioc::ServiceContainerOptions;
using Foundation::Ioc::ServiceDescriptor;
using Foundation::Ioc::ServiceFactory;
using Foundation::Ioc::ServiceInstance;
using Foundation::Ioc::ServiceLifetime;
using Foundation::Ioc::ServiceList;
using Foundation::Ioc::ServiceProviderUtilities;
using Foundation::Ioc::ServicePtr;
using Foundation::Ioc::Takes;
namespace TypeNameHelper = Foundation::Ioc::TypeNameHelper;
using namespace Foundation::Ioc::ServiceDescriptorExtensions;

using Foundation::Ioc::CreateMotorService;
using Foundation::Ioc::CreateService;
using Foundation::Ioc::FluentDescriptorBase;
using Foundation::Ioc::IFluentGeneral;
using Foundation::Ioc::MotorFluentDescriptor;
using Foundation::Ioc::ServiceFluentDescriptor;

using Foundation::Ioc::ComplexSubscriberDescriptor;
using Foundation::Ioc::DelegateSubscriberDescriptor;
using Foundation::Ioc::EventFunction;
using Foundation::Ioc::IEvent;
using Foundation::Ioc::IEventAggregator;
using Foundation::Ioc::IEventAggregatorScope;
using Foundation::Ioc::IEventSubscriber;
using Foundation::Ioc::ISubscribersCollection;
using Foundation::Ioc::ISubscriptionToken;
using Foundation::Ioc::SimpleSubscriberDescriptor;
using Foundation::Ioc::SubscriptionTokenPtr;
/// Unlike the framework's aggregator, this one passes derived events to objects that handle the base event.
using EventAggregator = Foundation::Ioc::BasicEventAggregator<true>;

}  // namespace Modules::Vessik::Ioc
