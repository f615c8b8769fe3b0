/*
 * Keeps data sources in a map by identifier and saves, closes or deletes all of them in one call.
 * Lookups go through GetDataSource, which gives null for a miss; At turns that null into an
 * exception. The bulk operations hand a copy of the list to ForEach, which holds back errors until
 * each source has had its turn.
 */
#include "host/storage/DataSourceHub.h"

#include "framework/events/EventAggregator.h"

namespace Modules::Vessik::Storage {

using namespace Engine;

bool DataSourceHub::Contains(const DataSourcePtr& dataSource) const {
    // Compares the pointers, so another source with the same identifier gives false. Null is
    // tested first, because Identifier() is called on the pointer.
    return dataSource && GetDataSource(dataSource->Identifier()) == dataSource;
}

void DataSourceHub::Add(const DataSourcePtr& dataSource) {
    if (!dataSource) throw ArgumentNullError("dataSource");
    // If the identifier is taken, try_emplace keeps the existing entry, so the hub is unchanged
    // when this throws.
    if (!dataSources.try_emplace(dataSource->Identifier(), dataSource).second)
        throw ArgumentError("A data source with the identifier " + dataSource->Identifier() + " already exists");
}

// The instance is checked first, since removing by identifier alone could drop a different source
// of the same name.
bool DataSourceHub::Remove(const DataSourcePtr& dataSource) { return Contains(dataSource) && Remove(dataSource->Identifier()); }

DataSourcePtr DataSourceHub::GetDataSource(const std::string& identifier) const {
    const auto found = dataSources.find(identifier);
    return found != dataSources.end() ? found->second : nullptr;
}

DataSourcePtr DataSourceHub::At(const std::string& identifier) const {
    if (DataSourcePtr source = GetDataSource(identifier)) return source;
    throw KeyNotFoundError("There is no data source with the identifier " + identifier);
}

std::vector<DataSourcePtr> DataSourceHub::All() const {
    std::vector<DataSourcePtr> list;
    for (const auto& [identifier, source] : dataSources) list.push_back(source);
    return list;
}

template <class F>
static void ForEach(const std::vector<DataSourcePtr>& sources, const std::string& operation, F&& action) {
    std::vector<std::exception_ptr> errors;
    for (const DataSourcePtr& source : sources) {
        try {
            action(*source);
        } catch (...) {
            // With three sources of which the second fails, the third is still handled, and the
            // AggregateError then holds one error.
            errors.push_back(std::current_exception());
        }
    }
    if (!errors.empty())
        throw Foundation::Ioc::AggregateError(std::move(errors), "One or more exceptions occurred in method '" + operation + "'.");
}

void DataSourceHub::SaveAll() {
    ForEach(All(), "SaveAll", [](IDataSource& each) { each.Save(); });
}
void DataSourceHub::CloseAll(bool save) {
    ForEach(All(), "CloseAll", [&](IDataSource& each) { each.Close(save); });
}
void DataSourceHub::DeleteAll() {
    ForEach(All(), "DeleteAll", [](IDataSource& each) { each.Delete(); });
}

}  // namespace Modules::Vessik::Storage
