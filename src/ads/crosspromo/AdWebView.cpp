#include "ads/crosspromo/AdWebView.h"

#include "ads/crosspromo/CrossPromoSettings.h"
#include "engine/resources/Resources.h"

namespace CrossPromo {

using namespace Engine;

static void Log(const std::string& text) { CrossPromoDebug::Log(CrossPromoDebug::Tags::WebView, text); }

void AdWebView::Create(RectTransform& referenceRect) {
    auto* original = webView ? nullptr : Resources::Load<Web::WebView>("WebView/AdWebView");
    if (!original) return;
    webView = Instantiate(original, &referenceRect);
    webView->PageFinished.Add(this, &AdWebView::WebView_PageFinished);
    webView->MessageReceived.Add(this, &AdWebView::WebView_MessageReceived);
}

void AdWebView::LoadFromFile(const std::filesystem::path& path) {
    if (webView && !path.empty()) webView->Load(path);
}

void AdWebView::Show(Action completion) {
    isShowInvoked = !isShowReady;
    if (isShowInvoked) cachedShowCompletionHandler = std::move(completion);
    else if (webView) webView->Show(std::move(completion));
}

void AdWebView::Hide() {
    if (webView) webView->Hide({this, &AdWebView::DestroyWebView});
}

void AdWebView::DestroyWebView() {
    isShowReady = isShowInvoked = false;
    cachedShowCompletionHandler = {};
    if (Web::WebView* view = webView) Destroy(&view->Owner());
    webView = nullptr;
}

void AdWebView::WebView_PageFinished(int status) {
    Log(fmt::format("OnPageFinished [{}]", status));
    if (status == Web::WebView::Ok) {
        isShowReady = true;
        if (std::exchange(isShowInvoked, false)) Show(TakeCallback(cachedShowCompletionHandler));
        return;
    }
    OnErrorReceived.Raise();
    DestroyWebView();
}

void AdWebView::WebView_MessageReceived(const std::string& path) {
    Log("MessageReceived: " + path);
    if (path == "close") OnClosedWebView.Raise();
    else if (path == "open") OnOpenStore.Raise();
}

}  // namespace CrossPromo
