/*
 * Starts services one at a time, driven by their reports instead of a loop. Apply turns the added
 * descriptions into instances, sorts them and calls Next, which takes out the first and hands it
 * to RegisterService. The callbacks given to Register lead to Service_OnRegistered, which calls
 * Next again unless the start failed. expectedReport ties each callback to one start, so a
 * repeated report can't advance the queue.
 */
#include "framework/startup/InitializationQueue.h"

#include <algorithm>

#include "framework/Services.h"

namespace Modules::General {

using namespace Engine;

// ---- the configuration

static auto FindBinding(auto& bindings, const TypeInfo& serviceClass) {
    return std::find_if(bindings.begin(), bindings.end(), [&](const auto& each) {
        // Without a comma, find gives npos and substr keeps the whole name.
        return std::string_view(each.serviceClass).substr(0, each.serviceClass.find(',')) == serviceClass.FullName();
    });
}

void InitializationQueueConfiguration::AddBinding(const TypeInfo& serviceClass, SceneObject* servicePrefab, Asset* serviceAsset) {
    const auto found = FindBinding(serviceBindings, serviceClass);
    ServiceBinding& binding = found != serviceBindings.end() ? *found : serviceBindings.emplace_back();
    binding = {serviceClass.FullName(), servicePrefab, serviceAsset};
}

const InitializationQueueConfiguration::ServiceBinding* InitializationQueueConfiguration::GetBinding(const TypeInfo& serviceClass) const {
    const auto found = FindBinding(serviceBindings, serviceClass);
    // The pointer leads into the vector, so adding or removing bindings can invalidate it.
    return found == serviceBindings.end() ? nullptr : &*found;
}

void InitializationQueueConfiguration::RemoveBinding(const TypeInfo& serviceClass) {
    const auto found = FindBinding(serviceBindings, serviceClass);
    if (found != serviceBindings.end()) serviceBindings.erase(found);
}

// ---- the queue

static std::unique_ptr<InitializationQueue>& TheQueue() {
    // The holder is never deleted, so no destructor runs at exit; a reset only empties it, and the
    // next Instance call makes a new queue.
    static auto* queue = new std::unique_ptr<InitializationQueue>();
    return *queue;
}
static const Statics::Reset reset{[] { TheQueue() = nullptr; }};

InitializationQueue& InitializationQueue::Instance() {
    if (!TheQueue()) TheQueue() = std::make_unique<InitializationQueue>();
    return *TheQueue();
}

IRegisterable* InitializationQueue::Create(const InitializableService& service) {
    if (service.servicePrefab) return Instantiate(service.servicePrefab.Get())->GetComponent<IRegisterable>();
    if (service.serviceAsset) return dynamic_cast<IRegisterable*>(service.serviceAsset.Get());
    if (service.serviceType->IsA(TypeOf<Component>())) {
        CustomDebug::LogError(service.serviceType->name + " isn't started, since a component needs a template");
        return nullptr;
    }
    std::shared_ptr<Object> object;
    if (service.create) object = service.create();
    else if (service.serviceType->create) object.reset(service.serviceType->create());
    auto* registerable = dynamic_cast<IRegisterable*>(object.get());
    // The queue holds only a Ref, so without this the object would be destroyed on return.
    if (registerable) created.push_back(std::move(object));
    return registerable;
}

void InitializationQueue::Apply() {
    queue.clear();
    for (const InitializableService& service : services)
        if (IRegisterable* registerable = Create(service)) queue.push_back(registerable);
    // Services of equal order keep the order in which they were added: A, B and C with 5, 0 and 5
    // start as B, A, C.
    std::stable_sort(queue.begin(), queue.end(), [](const auto& a, const auto& b) { return a->Order() < b->Order(); });
    Next();
}

void InitializationQueue::Apply(const InitializationQueueConfiguration& configuration) {
    for (const auto& binding : configuration.ServiceBindings()) {
        if (const TypeInfo* type = Types::Find(binding.serviceClass)) Add({type, {}, binding.servicePrefab, binding.serviceAsset});
        else CustomDebug::LogError("Type " + binding.serviceClass + " doesn't exists. Check your Initialization Queue Configurator");
    }
    Apply();
}

void InitializationQueue::Next() {
    std::erase_if(queue, [](const auto& service) { return !service; });  // destroyed while waiting
    if (queue.empty()) {
        // An exception from the game must not reach the last service.
        Guarded("end of the start-up queue", nullptr, [this] { onComplete.Call(); });
        return;
    }
    IRegisterable* service = queue.front();
    // Must come before the start: Register may report immediately, which calls Next again and
    // would otherwise start the same service twice.
    queue.erase(queue.begin());
    RegisterService(service);
}

static std::string NameOf(const IRegisterable* service) {
    const Object* object = AsObject(service);
    return object ? TypeOfObject(*object).name : "a service";
}

void InitializationQueue::RegisterService(IRegisterable* service) {
    // The first start gets 1, its accepted report raises the counter to 2, and the second start
    // gets 3. A repeated report 1 therefore never matches again.
    const int report = ++expectedReport;
    const Action onRegistered(this, [this, report, service = Ref(service)] { Service_OnRegistered(report, service, std::nullopt); });
    const IRegisterable::ErrorCallback onFailed(
        this, [=, this](IRegisterable* failed, InitializationStatus status) { Service_OnRegistered(report, failed, status); });
    const bool isStarted = Guarded("start of " + NameOf(service), AsObject(service),
                                   [&] { service->Register(Services::Container(), onRegistered, onFailed); });
    // A service may report and then throw. Its report has already moved the counter on, so the
    // exception isn't reported as a second result.
    if (!isStarted && report == expectedReport) onFailed(service, InitializationStatus::Failed);
}

void InitializationQueue::Service_OnRegistered(int report, IRegisterable* service, std::optional<InitializationStatus> error) {
    if (report != expectedReport) return CustomDebug::LogError(NameOf(service) + " has already reported its start; this report is ignored");
    ++expectedReport;
    if (error) onError.Call(service, *error);
    // After any error status but Warning, the run ends here: the remaining services stay unstarted
    // and onComplete isn't called.
    if (!error || *error == InitializationStatus::Warning) Next();
}

}  // namespace Modules::General
