#pragma once
#include <tuple>

#include "framework/ioc/IServiceProvider.h"

namespace Foundation::Ioc {

/// A public constructor of a service, with its parameter types.
struct ServiceConstructor {
    std::vector<const TypeInfo*> parameters;
    std::function<ServicePtr(const std::vector<ServicePtr>& arguments)> invoke;

    /// "Void .ctor(N.IA, N.IB)", as used in error messages.
    std::string Signature() const;

    /// For types that haven't been registered: the default constructor, if there is one.
    static std::vector<ServiceConstructor> Of(const TypeInfo& type);
    template <class T>
    static void Register();

private:
    static void Add(const TypeInfo& type, std::vector<ServiceConstructor> constructors);
};

/// The parameter types of a constructor. A service lists its constructors, which receive shared pointers:
///
///     using Constructors = std::tuple<Takes<IPrefs, IClock>, Takes<IPrefs>>;
///
/// Without this declaration the default constructor is used.
template <class... Services>
struct Takes {};

template <class T>
void ServiceConstructor::Register() {
    static const bool isRegistered = [] {
        std::vector<ServiceConstructor> list;
        const auto add = [&]<class... Services>(Takes<Services...>) {
            list.push_back({{&TypeOf<Services>()...}, [](const std::vector<ServicePtr>& arguments) {
                                return [&]<size_t... I>(std::index_sequence<I...>)->ServicePtr {
                                    return std::make_shared<T>(std::dynamic_pointer_cast<Services>(arguments[I])...);
                                }
                                (std::index_sequence_for<Services...>());
                            }});
        };
        if constexpr (requires { typename T::Constructors; }) {
            std::apply([&](auto... constructors) { (add(constructors), ...); }, typename T::Constructors());
        } else if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T> && std::is_base_of_v<Engine::Object, T>) {
            add(Takes<>());
        }
        Add(TypeOf<T>(), std::move(list));
        return true;
    }();
    (void)isRegistered;
}

}  // namespace Foundation::Ioc
