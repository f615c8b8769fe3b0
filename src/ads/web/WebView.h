#pragma once
#include <filesystem>

#include "ads/web/HtmlPage.h"
#include "engine/base/Task.h"
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"

namespace Web {

/// Displays a page from disk, which can be scrolled if it is too long. Links to "adview://..." are sent as messages to its
/// owner; all others are ignored.
class WebView final : public Engine::Component, public Engine::PointerClickHandler {
public:
    static constexpr int Ok = 200, NotFound = 404;

    Engine::Event<int /*status*/> PageFinished;
    Engine::Event<const std::string& /*address*/> MessageReceived;

    /// Loads a page. PageFinished is raised in a later frame.
    Engine::Task<> Load(std::filesystem::path file);
    void Show(Engine::Action completion = {}) { Fade(1, std::move(completion)); }
    void Hide(Engine::Action completion = {}) { Fade(0, std::move(completion)); }

    void OnPointerClick(const Engine::PointerEvent& event) override;

protected:
    void OnWake() override;

private:
    /// Lays out the page for the current size.
    void Open();
    void Fade(float alpha, Engine::Action completion);
    void RectTransform_Resized();
    void HtmlPage_LinkClicked(const std::string& url);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::ScrollView> scrollView;
    float scale = 2;  // canvas units per page pixel
    Engine::Ref<Engine::SceneObject> root;
    HtmlPage::Content content;
    std::unique_ptr<HtmlPage> page;

    REFLECT(WebView, Engine::Component, canvasGroup, scrollView, scale)
};

}  // namespace Web
