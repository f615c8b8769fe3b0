#pragma once
#include "ads/web/WebView.h"

namespace CrossPromo {

/// A promotion's web page, with links that close it or open the store. Show can be called early; the
/// page appears once it is loaded.
class AdWebView final : public Engine::Object {
public:
    Engine::Event<> OnErrorReceived, OnClosedWebView, OnOpenStore;

    /// Creates it as a child of the given rectangle.
    void Create(Engine::RectTransform& referenceRect);
    void LoadFromFile(const std::filesystem::path& path);
    void Show(Engine::Action completion);
    void Hide(Engine::Action completion);
    void DestroyWebView();

private:
    void WebView_PageFinished(int status);
    void WebView_MessageReceived(const std::string& message);

    Engine::Ref<Web::WebView> webView;
    std::string address;  // of its page
    Engine::Action cachedShowCompletionHandler;
    bool isShowReady = false, isShowInvoked = false;
};

}  // namespace CrossPromo
