#pragma once
#include "engine/ui/Sprite.h"
#include "meta/DecorItem.h"
#include "meta/IPark.h"

namespace Modules::Meta {

class FreeLookTarget;

enum class DecorObjectStatus { None, Incomplete, Complete, Locked };
REFLECT_ENUM(DecorObjectStatus, None, Incomplete, Complete, Locked)

/// A decoration made of several pieces, which the player builds one by one.
class DecorObject final : public Component {
public:
    Sprite* Icon() const { return icon; }
    DecorObjectStatus Status() const { return status; }
    const std::string& LocationId() const { return locationId; }
    const std::vector<Ref<DecorItem>>& DecorItems();
    int ItemCount() { return static_cast<int>(DecorItems().size()); }
    int ItemCompletedCount();
    /// The camera position for building a piece; may be null.
    FreeLookTarget* Target() const;

    void Initialize(const std::string& locationId);
    void UpdateStatus();
    void UpdateDecorItems();
    bool IsObjectCompleted() { return ItemCompletedCount() == ItemCount(); }
    /// Builds the next piece. `placement` names the video that paid for it; empty if it was free.
    void OpenItem(const std::string& placement);

private:
    Ref<Sprite> icon;
    std::vector<Ref<DecorItem>> decorItems;
    std::string locationId;
    DecorObjectStatus status = DecorObjectStatus::None;

    REFLECT(DecorObject, Component, icon)
};

}  // namespace Modules::Meta
