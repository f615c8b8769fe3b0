#pragma once
#include "framework/assets/AssetLink.h"

namespace Modules::UiKit {

/// A prize, identified by its id: two records with the same id are the same prize.
class IPrizeInfo {
public:
    virtual ~IPrizeInfo() = default;
    virtual const std::string& Id() const = 0;
};

class PrizeInfo final : public IPrizeInfo {
public:
    PrizeInfo() = default;
    PrizeInfo(std::string id) : id(std::move(id)) {}
    PrizeInfo(const char* id) : id(id) {}
    const std::string& Id() const override { return id; }
    General::AssetLink icon, prefab;

private:
    std::string id;
    REFLECT_RECORD(PrizeInfo, id, icon, prefab)
};

class SimplePrizeInfo final : public IPrizeInfo {
public:
    SimplePrizeInfo() = default;
    explicit SimplePrizeInfo(std::string id) : id(std::move(id)) {}
    const std::string& Id() const override { return id; }

private:
    std::string id;
    REFLECT_RECORD(SimplePrizeInfo, id)
};

}  // namespace Modules::UiKit
