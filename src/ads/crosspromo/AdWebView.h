#pragma once
#include "ads/web/WebView.h"

namespace CrossPromo {

/// The page of a promotion. It is shown as soon as it is there, and knows two ways out.
class AdWebView final : public Engine::Object {
public:
    Engine::Event<> OnErrorReceived, OnClosedWebView, OnOpenStore;

    /// Over a rectangle, within it.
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
