#pragma once
#include "engine/ui/Sprite.h"
#include "meta/DecorItem.h"
#include "meta/IPark.h"

namespace Modules::Meta {

class FreeLookTarget;

enum class DecorObjectStatus { None, Incomplete, Complete, Locked };
REFLECT_ENUM(DecorObjectStatus, None, Incomplete, Complete, Locked)

/// A decoration of several pieces, which the player completes one by one.
class DecorObject final : public Component {
public:
    Sprite* Icon() const { return icon; }
    DecorObjectStatus Status() const { return status; }
    const std::string& LocationId() const { return locationId; }
    const std::vector<Ref<DecorItem>>& DecorItems();
    int ItemCount() { return static_cast<int>(DecorItems().size()); }
    int ItemCompletedCount();
    /// Where the camera goes when a piece comes; may be none.
    FreeLookTarget* Target() const;

    void Initialize(const std::string& locationId);
    void UpdateStatus();
    void UpdateDecorItems();
    bool IsObjectCompleted() { return ItemCompletedCount() == ItemCount(); }
    /// Brings the next piece. The placement of the video that paid for it is empty when it was free.
    void OpenItem(const std::string& placement);

private:
    Ref<Sprite> icon;
    std::vector<Ref<DecorItem>> decorItems;
    std::string locationId;
    DecorObjectStatus status = DecorObjectStatus::None;

    REFLECT(DecorObject, Component, icon)
};

}  // namespace Modules::Meta
