/*
 * Holds the state of one offer and switches the card's parts to match it. ShowOffer comes first,
 * because it sets the mode on which the price and the opened state depend; ShowPrice and
 * ShowReward then fill in the details, and ShowOpened marks the offer as taken. Nothing here
 * watches the player's money, so UpdatePriceLabels has to be called again when it changes.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Modules::Meta {

using namespace Engine;

/// An offer on the shop's counter: an item or tickets, for money or a video, available once. Derived classes
/// handle the payment.
template <class VideoButton>
class ShopCard : public Component {
public:
    enum class Mode { Price, Ads };
    bool IsOpened() const { return isOpened; }
    // The price doesn't matter for a video. At a price of 100, having 99 isn't enough, but exactly
    // 100 is.
    bool CanBeOpened() const { return currentMode == Mode::Ads || Money() >= price; }

protected:
    virtual int Money() const = 0;

    void ShowOffer(Mode mode, const std::string& placement) {
        currentMode = mode;
        isOpened = false;
        const bool isAds = currentMode == Mode::Ads;
        priceOpened->SetActive(false);
        adsOpened->SetActive(false);
        for (SceneObject* part : {&priceButton->Owner(), priceButtonRoot.Get(), priceOutline.Get()}) part->SetActive(!isAds);
        for (SceneObject* part : {&rewardVideoButton->Owner(), adsButtonRoot.Get(), adsOutline.Get()}) part->SetActive(isAds);
        // Hidden in both modes at first; for a price, UpdatePriceLabels shows it if needed.
        notEnoughTicketsRoot->SetActive(false);
        if (isAds) rewardVideoButton->Initialize(placement);
    }
    void ShowPrice(int newPrice, const std::string& text) {
        // Stored before the labels are updated, because CanBeOpened compares the money with it.
        price = newPrice;
        for (const Ref<Label>& label : textPriceLabels) label->text = text;
        UpdatePriceLabels();
    }
    /// Shows whether the player can currently afford it.
    void UpdatePriceLabels() {
        // For a video offer, the lines below would bring back parts that ShowOffer has hidden.
        if (currentMode != Mode::Price) throw InvalidOperationError();
        const bool isEnough = CanBeOpened();
        priceButtonRoot->SetActive(isEnough);
        notEnoughTicketsRoot->SetActive(!isEnough);
    }
    void ShowReward(bool isTickets) {
        textTicketsReward->Owner().SetActive(isTickets);
        ticketsRoot->SetActive(isTickets);
        inventoryItemRoot->SetActive(!isTickets);
    }
    void ShowOpened() {
        const bool isAds = currentMode == Mode::Ads;
        (isAds ? adsOpened : priceOpened)->SetActive(true);
        (isAds ? rewardVideoButton->Owner() : priceButton->Owner()).SetActive(false);
        // Hides the parts of both modes, whichever is current. The outlines stay as ShowOffer has
        // set them.
        for (SceneObject* root : {priceButtonRoot.Get(), adsButtonRoot.Get(), notEnoughTicketsRoot.Get()}) root->SetActive(false);
        isOpened = true;
    }

    Ref<Image> rewardImage;
    Ref<Button> commonButton;
    Ref<SceneObject> priceOpened, priceButtonRoot, priceOutline;
    Ref<Button> priceButton;
    Ref<SceneObject> adsOpened, adsButtonRoot, adsOutline;
    Ref<VideoButton> rewardVideoButton;
    std::vector<Ref<Label>> textPriceLabels;
    Ref<Label> textTicketsReward;
    Ref<SceneObject> notEnoughTicketsRoot, ticketsRoot, inventoryItemRoot;
    Mode currentMode = Mode::Price;
    int price = 0;
    bool isOpened = false;
};

}  // namespace Modules::Meta
