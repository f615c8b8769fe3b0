#pragma once
#include <algorithm>
#include <list>

#include "framework/ioc/FluentDescriptor.h"
#include "framework/serialization/SerializableDictionary.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "uikit/flow/DataStateService.h"

namespace Modules::UiKit {

/// Prizes in lists; each can be received once. Callers identify themselves by name (`meta`), so that they get prizes
/// from several lists in turn, and one that was offered stays reserved for them.
template <class TList, class TPrizeInfo>
class IPrizePool {
public:
    using Lists = std::vector<TList>;
    using AbData = Engine::OrderedMap<std::string, std::vector<std::string>>;

    virtual ~IPrizePool() = default;
    virtual Lists PoolsList() = 0;
    virtual std::vector<TPrizeInfo*> GetReceivedRewards(const Lists& fromLists) = 0;
    /// Null if there is nothing left. The prize is marked as received or reserved for the caller. If one is already
    /// reserved, that is returned again, and stays reserved until MarkAsReceived.
    virtual TPrizeInfo* GetNextPrize(const std::string& meta, const Lists& fromLists, bool markAsReceived) = 0;
    virtual TPrizeInfo* GetNextPrize(const std::string& meta, const TList& fromList, bool markAsReceived) = 0;
    virtual bool CanBeReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAsReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAsNotReceived(const TPrizeInfo& prize) = 0;
    virtual void MarkAllAsNotReceived() = 0;
    virtual void ReserveReward(const std::string& meta, const TPrizeInfo& prize) = 0;
    virtual void UnreserveReward(const TPrizeInfo& prize) = 0;
    virtual void SetPoolFromAbTest(const AbData& abData) = 0;
};

/// The part of a pool that doesn't depend on the types of lists and prizes: its saved state.
class PrizePoolState {
public:
    static constexpr const char *DataMainLeaf = "prize_pool", *ReceivedLeaf = "received", *ReservedLeaf = "reserved",
                                *MetaLeaf = "reservers", *ListLoopLeaf = "list_loop";
    static std::string GetReceivedLeaf(const std::string& id) { return Path(ReceivedLeaf, id); }
    static std::string GetReservedLeaf(const std::string& id) { return Path(ReservedLeaf, id); }
    static std::string GetMetaLeaf(const std::string& id) { return Path(MetaLeaf, id); }
    FlowKit::IDataStateService& DataStateService();

protected:
    bool IsReceived(const std::string& id) { return DataStateService().Get<int>(GetReceivedLeaf(id)) != 0; }
    void SetReceived(const std::string& id) { DataStateService().Set(GetReceivedLeaf(id), 1); }
    void ClearReceived(const std::string& id) { DataStateService().Remove(GetReceivedLeaf(id)); }
    /// The caller for which a prize is reserved; empty if it isn't reserved.
    std::string Reserver(const std::string& id) { return DataStateService().Get<std::string>(GetReservedLeaf(id)); }
    /// The prize reserved for a caller; empty if there is none.
    std::string ReservedPrize(const std::string& meta) { return DataStateService().Get<std::string>(GetMetaLeaf(meta)); }
    void Reserve(const std::string& meta, const std::string& id);
    void Unreserve(const std::string& id);
    void DropReservation(const std::string& meta, const std::string& id);
    /// Index of the list that a caller's last prize came from; -1 if there was none.
    int LastList(const std::string& meta) { return DataStateService().Get<int>(Path(ListLoopLeaf, meta), -1); }
    void SetLastList(const std::string& meta, int index) { DataStateService().Set(Path(ListLoopLeaf, meta), index); }

private:
    static std::string Path(const char* leaf, const std::string& id) { return std::string(DataMainLeaf) + "." + leaf + "." + id; }
    std::shared_ptr<FlowKit::IDataStateService> dataStateService;
};

/// A pool that is both a settings asset and a service for the start-up queue. The lists come from its file,
/// unless others are set for this run. `Self` is the derived class.
template <class Self, class TList, class TPrizeInfo>
class PrizePool : public General::ScriptableSingleton<Self>,
                  public IPrizePool<TList, TPrizeInfo>,
                  public PrizePoolState,
                  public General::IRegisterable {
public:
    using Interface = IPrizePool<TList, TPrizeInfo>;
    using Lists = typename Interface::Lists;
    using Pools = General::SerializableDictionary<TList, std::vector<TPrizeInfo>>;

    Pools& PrizePools() { return prizePoolsOverrides.empty() ? OwnPools() : prizePoolsOverrides.back(); }
    void SetPrizePools(Pools value) { prizePoolsOverrides.push_back(std::move(value)); }

    Lists PoolsList() override { return PrizePools().Keys(); }

    std::vector<TPrizeInfo*> GetReceivedRewards(const Lists& fromLists) override {
        std::vector<TPrizeInfo*> received;
        for (const TList& list : fromLists)
            for (TPrizeInfo& prize : Find(list))
                if (IsReceived(prize.Id())) received.push_back(&prize);
        return received;
    }

    TPrizeInfo* GetNextPrize(const std::string& meta, const Lists& fromLists, bool markAsReceived) override {
        if (fromLists.empty()) return nullptr;
        const int count = static_cast<int>(fromLists.size());
        if (!ReservedPrize(meta).empty()) {
            const auto index = static_cast<size_t>(std::clamp(LastList(meta), 0, count - 1));
            if (TPrizeInfo* prize = GetNextPrize(meta, fromLists[index], markAsReceived)) return prize;
        }
        const int last = LastList(meta);
        const int start = last + 1 < count ? last + 1 : 0;
        for (int i = 0; i < count; ++i) {
            const int index = (start + i) % count;
            TPrizeInfo* prize = GetNextPrize(meta, fromLists[static_cast<size_t>(index)], markAsReceived);
            if (!prize) continue;
            SetLastList(meta, index);
            return prize;
        }
        return nullptr;
    }

    TPrizeInfo* GetNextPrize(const std::string& meta, const TList& fromList, bool markAsReceived) override {
        std::vector<TPrizeInfo>& pool = Find(fromList);
        if (const std::string reserved = ReservedPrize(meta); !reserved.empty()) {
            for (TPrizeInfo& prize : pool)
                if (prize.Id() == reserved) return &prize;
            DropReservation(meta, reserved);
        }
        for (TPrizeInfo& prize : pool) {
            if (!CanBeReceived(prize)) continue;
            const std::string reserver = Reserver(prize.Id());
            if (!reserver.empty() && reserver != meta) continue;
            if (markAsReceived) MarkAsReceived(prize);
            else ReserveReward(meta, prize);
            return &prize;
        }
        return nullptr;
    }

    bool CanBeReceived(const TPrizeInfo& prize) override { return !IsReceived(prize.Id()); }
    void MarkAsReceived(const TPrizeInfo& prize) override {
        UnreserveReward(prize);
        SetReceived(prize.Id());
    }
    void MarkAsNotReceived(const TPrizeInfo& prize) override { ClearReceived(prize.Id()); }
    void MarkAllAsNotReceived() override {
        for (const auto& [list, pool] : PrizePools())
            for (const TPrizeInfo& prize : pool) MarkAsNotReceived(prize);
    }
    void ReserveReward(const std::string& meta, const TPrizeInfo& prize) override { Reserve(meta, prize.Id()); }
    void UnreserveReward(const TPrizeInfo& prize) override { Unreserve(prize.Id()); }
    void SetPoolFromAbTest(const typename Interface::AbData&) override {}

    int Order() const override { return 700; }
    int ServiceId() const override { return 700; }
    void Register(General::IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback&) override {
        Foundation::Ioc::CreateService<Self>(container, static_cast<Self*>(this)).template BindTo<Interface>().AsSingleton();
        onComplete.Call();
    }

protected:
    virtual Pools& OwnPools() = 0;

private:
    static std::string NameOf(const TList& list) {
        if constexpr (std::is_enum_v<TList>) return Engine::EnumName(list);
        else return list;
    }
    std::vector<TPrizeInfo>& Find(const TList& list) {
        if (!PrizePools().ContainsKey(list)) throw Engine::KeyNotFoundError("List " + NameOf(list) + " not found in prizes pool.");
        return PrizePools()[list];
    }

    std::list<Pools> prizePoolsOverrides;  // only the last one counts; callers may still hold prizes of the others
};

}  // namespace Modules::UiKit
