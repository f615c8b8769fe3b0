#pragma once
#include "ads/web/WebView.h"

namespace CrossPromo {

/// A promotion's web page. It appears as soon as it is loaded, and can be closed or followed.
class AdWebView final : public Engine::Object {
public:
    Engine::Event<> OnErrorReceived, OnClosedWebView, OnOpenStore;

    /// Creates it with the same position and size as the given rectangle.
    void Create(Engine::RectTransform& referenceRect);
    void LoadFromFile(const std::filesystem::path& path);
    void Show(Engine::Action completion);
    void Hide();
    void DestroyWebView();

private:
    void WebView_PageFinished(int status);
    void WebView_MessageReceived(const std::string& path);

    Engine::Ref<Web::WebView> webView;
    Engine::Action cachedShowCompletionHandler;
    bool isShowReady = false, isShowInvoked = false;
};

}  // namespace CrossPromo
