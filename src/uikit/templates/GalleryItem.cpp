/*
 * Shows one record of the gallery in a reusable cell. Initialize binds the cell to a record and
 * sets all its parts anew, because they may still show the previous one. Icons arrive through a
 * callback, possibly late, and are dropped if the cell has moved on to another record. Taps and
 * Open both report through onSelected, and the screen updates the records.
 */
#include "uikit/templates/GalleryItem.h"

namespace Modules::UiKit {

void GalleryItem::Initialize(GalleryItemDataPtr newData, Selected onSelectedCallback, const Ref<Sprite>& closedSprite) {
    data = std::move(newData);
    onSelected = std::move(onSelectedCallback);
    isAvailable = data->isOpened || data->isPremium;
    icon->Owner().SetActive(false);
    newItemIndicator->SetActive(false);
    if (loadingIndicator) loadingIndicator->SetActive(false);
    if (isAvailable) LoadIcon();
    Image& closed = *closedBackground->GetComponent<Image>();
    // Read only once, before the first replacement; later the image may already hold a
    // placeholder's sprite.
    if (!defaultClosedSprite) defaultClosedSprite = closed.sprite;
    closed.sprite = closedSprite ? closedSprite : *defaultClosedSprite;
    ShowBackgrounds();
    premiumBackground->SetActive(data->isPremium && !isAvailable);
    ShowSelection(data->isSelected);
}

void GalleryItem::ShowBackgrounds() {
    closedBackground->SetActive(!isAvailable);
    openedBackground->SetActive(isAvailable);
}

void GalleryItem::ShowSelection(bool isSelected) {
    // A premium item has one of its two borders at any time, while a usual one has a border only
    // when selected.
    selectedBorder->SetActive(isSelected && !data->isPremium);
    premiumBorder->SetActive(data->isPremium && !isSelected);
    premiumSelectedBorder->SetActive(data->isPremium && isSelected);
}

void GalleryItem::SetIsSelected(bool value) {
    ShowSelection(value);
    if (value) onSelected.Call(*this);
}

void GalleryItem::LoadIcon() {
    icon->Owner().SetActive(false);
    if (loadingIndicator) loadingIndicator->SetActive(true);
    // A record may answer before GetIcon returns, so the loading state has to be set first. The
    // captured pointer also shares ownership of the record.
    data->GetIcon({this, [this, requested = data](Sprite* sprite) {
                       if (requested != data) return;  // the cell has been reused meanwhile
                       if (loadingIndicator) loadingIndicator->SetActive(false);
                       icon->sprite = sprite;
                       icon->Owner().SetActive(true);
                   }});
}

void GalleryItem::Open() {
    // Has to come before ShowBackgrounds, which reads it. The caller marks the record as opened;
    // this changes only the cell.
    isAvailable = true;
    ShowBackgrounds();
    premiumBackground->SetActive(data->isPremium);
    unlockSoundPlayer->Play();
    confettiFX->Restart();
    SetIsSelected(true);
    LoadIcon();
    ShowNewIndicator();
}

Engine::Tween GalleryItem::Grow(float duration) {
    // A delayed growth from an earlier call would otherwise compete with the new one. The scale of
    // 0 applies at once, so the cell stays invisible during a delay.
    Engine::Tweens::Kill(GetTransform());
    GetTransform().SetLocalScale(0);
    return Engine::Tweens::Scale(this, 1, duration);
}

void GalleryItem::OnPointerClick(const Engine::PointerEvent&) {
    if (isAvailable && data->isClikable) {
        SetIsSelected(true);
        Grow(scaleAnimationTime).SetEase(Engine::Ease::OutBounce);
        selectedSoundPlayer->Play();
    } else if (data->isPremium) {
        // A premium item that can't be chosen normally still reports the tap, but without the
        // bounce and the sound. Other closed cells ignore it.
        onSelected.Call(*this);
    }
}

}  // namespace Modules::UiKit
