/*
 * Puts a thin public container in front of a shared ServiceProviderEngine, which holds the
 * registrations and does the work.
 */
#include "framework/ioc/ServiceContainer.h"

#include "framework/ioc/ServiceProviderEngine.h"

namespace Foundation::Ioc {

const ServiceContainerOptions& ServiceContainerOptions::Default() {
    static const ServiceContainerOptions options;
    return options;
}

// Null selects the shared defaults. The engine copies the options, so the caller's object needn't
// outlive this call.
ServiceContainer::ServiceContainer(const ServiceContainerOptions* options)
    : engine(std::make_shared<ServiceProviderEngine>(options ? *options : ServiceContainerOptions::Default())) {}

int ServiceContainer::Count() const { return engine->Count(); }
void ServiceContainer::AddService(const IServiceDescriptor& serviceDescriptor) { engine->AddService(serviceDescriptor); }
bool ServiceContainer::RemoveService(const IServiceDescriptor& serviceDescriptor) { return engine->RemoveService(serviceDescriptor); }
ServicePtr ServiceContainer::GetService(const TypeInfo& serviceType) { return engine->GetService(serviceType); }
std::shared_ptr<IServiceScope> ServiceContainer::CreateScope() { return engine->CreateScope(); }
void ServiceContainer::Dispose() { engine->Dispose(); }

}  // namespace Foundation::Ioc
