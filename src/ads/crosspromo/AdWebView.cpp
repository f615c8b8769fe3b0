/*
 * Shows a local promotion page in a web view and turns the page's links into events. Create must
 * come first, as LoadFromFile does nothing without a view. A Show that comes before the page has
 * loaded is remembered and carried out by WebView_PageFinished; a page error raises
 * OnErrorReceived and then destroys the view.
 */
#include "ads/crosspromo/AdWebView.h"

#include "ads/crosspromo/CrossPromoSettings.h"
#include "engine/resources/Resources.h"

namespace CrossPromo {

using namespace Engine;

static void Log(const std::string& text) { CrossPromoDebug::Log(CrossPromoDebug::Tags::WebView, text); }

void AdWebView::Create(RectTransform& referenceRect) {
    // An existing view leaves original null too, so a second Create changes nothing and adds no
    // second pair of handlers.
    auto* original = webView ? nullptr : Resources::Load<Web::WebView>("WebView/AdWebView");
    if (!original) return;
    webView = Instantiate(original, &referenceRect);
    webView->PageFinished.Add(this, &AdWebView::WebView_PageFinished);
    webView->MessageReceived.Add(this, &AdWebView::WebView_MessageReceived);
}

void AdWebView::LoadFromFile(const std::filesystem::path& path) {
    if (!webView || path.empty()) return;
    address = "file://" + path.string();
    Log("AdWebView OnPageStarted: " + address);
    webView->Load(path);
}

void AdWebView::Show(Action completion) {
    // Until the page is ready, one completion is kept: a second early Show replaces the first
    // one's.
    isShowInvoked = !isShowReady;
    if (isShowInvoked) cachedShowCompletionHandler = std::move(completion);
    else if (webView) webView->Show(std::move(completion));
}

void AdWebView::Hide(Action completion) {
    if (webView) webView->Hide(std::move(completion));
}

void AdWebView::DestroyWebView() {
    isShowReady = isShowInvoked = false;
    // A pending completion is dropped without being called.
    cachedShowCompletionHandler = {};
    if (Web::WebView* view = webView) Destroy(&view->Owner());
    webView = nullptr;
}

void AdWebView::WebView_PageFinished(int status) {
    if (status == Web::WebView::Ok) {
        Log(fmt::format("AdWebView OnPageFinished [{}]: {}", status, address));
        isShowReady = true;
        // isShowReady is already true here, so Show goes straight to the view instead of storing
        // the handler again.
        if (std::exchange(isShowInvoked, false)) Show(TakeCallback(cachedShowCompletionHandler));
        return;
    }
    Log(fmt::format("AdWebView OnPageErrorReceived [{}]: {}", status, address));
    OnErrorReceived.Raise();
    DestroyWebView();
}

void AdWebView::WebView_MessageReceived(const std::string& message) {
    const size_t schemeEnd = message.find("://"), pathStart = schemeEnd + 3, pathEnd = std::min(message.find('?'), message.size());
    const std::string scheme = message.substr(0, schemeEnd), path = message.substr(pathStart, pathEnd - pathStart);
    const std::string arguments = message.substr(std::min(pathEnd + 1, message.size()));
    Log("AdWebView MessageReceived:");
    for (const auto& [part, text] : {std::pair("RawMessage", message), {"Scheme", scheme}, {"Path", path}, {"Arg", arguments}})
        Log(fmt::format("{}: {}", part, text));
    if (path == "close") OnClosedWebView.Raise();
    else if (path == "open") OnOpenStore.Raise();
}

}  // namespace CrossPromo
