/*
 * Holds the standalone tweens, advances them in Run and frees the ended ones. A node's index leads
 * straight to its entry. Ending a tween or moving it into a sequence only marks it or its entry,
 * and positions stay valid until Clean compacts the list. So callbacks can add and end tweens
 * while Run or Complete goes through the entries.
 */
#include <vector>

#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/tween/TweenNode.h"

namespace Engine {

/// Ids and targets are stored contiguously, so that filters don't have to access the tweens themselves.
struct TweenList::Entry {
    TweenNode* node;
    LifeToken id, target;

    bool Matches(const LifeToken& key, TweenMatch match) const {
        const bool found = (match != TweenMatch::Target && id == key) || (match != TweenMatch::Id && target == key);
        return found && node && !node->finished;
    }
};

struct TweenList::State {
    std::vector<Entry> entries;
    std::vector<TweenNode*> ended;
};

TweenList::State& TweenList::Get() {
    // Never deleted, so the list stays usable while static objects are destroyed at exit.
    static auto* state = new State();
    return *state;
}

static const Statics::Reset reset{&TweenList::Clear};

void TweenList::Add(TweenNode& node, const LifeToken& target) {
    node.index = Get().entries.size();
    Get().entries.push_back({&node, {}, target});
}

// Empties the slot instead of erasing it, since erasing would shift the entries behind it and
// falsify their nodes' indexes.
void TweenList::Remove(TweenNode& node) { Get().entries[std::exchange(node.index, TweenNode::NoIndex)].node = nullptr; }
void TweenList::SetId(TweenNode& node, const LifeToken& id) { Get().entries[node.index].id = id; }
void TweenList::SetTarget(TweenNode& node, const LifeToken& target) { Get().entries[node.index].target = target; }

int TweenList::Stop(const LifeToken& key, TweenMatch match) {
    int count = 0;
    // Entries without an id or target hold an empty token, which an empty key must not be compared
    // with.
    if (key.IsEmpty()) return count;
    for (const Entry& entry : Get().entries) {
        if (!entry.Matches(key, match)) continue;
        entry.node->Stop();
        ++count;
    }
    return count;
}

int TweenList::Complete(const LifeToken& key, TweenMatch match) {
    int count = 0;
    if (key.IsEmpty()) return count;
    std::vector<Entry>& entries = Get().entries;
    // Callbacks can append entries and thereby move the vector's storage, hence the indexes
    // instead of iterators, and the fixed bound.
    const size_t known = entries.size();
    for (size_t i = 0; i < known; ++i) {
        if (!entries[i].Matches(key, match)) continue;
        entries[i].node->Complete();
        ++count;
    }
    // Callbacks may have started new tweens with the same key.
    for (size_t i = known; i < entries.size(); ++i)
        if (entries[i].Matches(key, match)) entries[i].node->Stop();
    return count;
}

bool TweenList::HasAny(const LifeToken& key, TweenMatch match) {
    if (key.IsEmpty()) return false;
    for (const Entry& entry : Get().entries)
        if (entry.Matches(key, match)) return true;
    return false;
}

int TweenList::Count() {
    int count = 0;
    for (const Entry& entry : Get().entries) count += entry.node && !entry.node->finished;
    return count;
}

void TweenList::Run(bool late) {
    std::vector<Entry>& entries = Get().entries;
    const float scaled = Time::Delta(), unscaled = Time::UnscaledDelta();
    const size_t count = entries.size();  // tweens created by callbacks start in the next run
    bool hasEnded = false;
    for (size_t i = 0; i < count; ++i) {
        TweenNode* node = entries[i].node;
        if (node && !node->finished && (node->clock == TweenClock::Late) == late) {
            // Sequences have no target by default. Endless ones then end with the object that is their id.
            const LifeToken& owner = entries[i].target.IsEmpty() && node->loops < 0 ? entries[i].id : entries[i].target;
            const float delta = node->clock == TweenClock::Unscaled ? unscaled : scaled;
            // With a delta of 0 nothing plays, so a scaled tween created during a pause reads its
            // start value only when time moves again.
            if (!owner.IsEmpty() && !owner.IsAlive()) node->Stop();
            else if (delta > 0) node->Play(node->time += static_cast<double>(delta));
        }
        // Looks at the tweens of both passes, and so also finds those that were ended outside of
        // Run.
        hasEnded |= !node || node->finished;
    }
    if (hasEnded) Clean();
}

/// Frees ended tweens. Called after all have run, since any callback may end any tween.
void TweenList::Clean() {
    State& state = Get();
    size_t kept = 0;
    for (Entry& entry : state.entries) {
        if (!entry.node) continue;
        if (entry.node->finished) {
            state.ended.push_back(entry.node);
        } else {
            // Of A, an ended B, an emptied slot and D, A keeps index 0 and D moves from 3 to 1, so
            // the order of creation survives.
            entry.node->index = kept;
            state.entries[kept++] = entry;
        }
    }
    state.entries.resize(kept);
    // This also destroys the callbacks with all they captured, so it waits until entries and
    // indexes are consistent again.
    for (TweenNode* node : state.ended) delete node;
    state.ended.clear();
}

void TweenList::Clear() {
    for (const Entry& entry : Get().entries)
        if (entry.node) entry.node->Stop();
    Clean();
}

}  // namespace Engine
