/*
 * Shows an HTML file inside a scroll view and passes certain links on as messages. Load reads and
 * prepares the file on a worker, then calls Open to build the page, and raises PageFinished
 * whether or not this worked. The prepared content is kept, so a change of size can lay the page
 * out anew without reading the file again. The view starts out transparent and without blocking
 * input, until Fade shows it.
 */
#include "ads/web/WebView.h"

#include "engine/base/Cancellation.h"
#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/store/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"

namespace Web {

using namespace Engine;

static constexpr float FadeTime = 0.1f;
static constexpr std::string_view Scheme = "adview://";

void WebView::OnWake() {
    canvasGroup->alpha = 0;
    canvasGroup->blocksInput = false;
    Listen(Owner().GetRectTransform()->Resized, &WebView::RectTransform_Resized);
}

void WebView::RectTransform_Resized() {
    if (page) Open();
}

Task<> WebView::Load(std::filesystem::path file) {
    const Task<HtmlPage::Content> task = Workers::Run([file] {
        const std::optional<std::string> text = Files::ReadText(file);
        if (!text) throw IoError("There is no file " + file.string());
        return HtmlPage::Prepare(*text);
    });
    co_await Delay(0);  // even if the task is already done, the caller must not get the event during this call
    int status = NotFound;
    try {
        content = co_await task;
        // Inside the try block because the layout can still be refused: the status then remains
        // NotFound, as for a missing file.
        Open();
        status = Ok;
    } catch (const std::exception& error) {
        Log::Warning("The page cannot be shown: {}", error.what());
    }
    PageFinished.Raise(status);
}

void WebView::Open() {
    // The page is laid out in its own units and then enlarged: a view 1080 wide with a scale of 3
    // has a page of 360.
    const Vector2 size = Owner().GetRectTransform()->Size() / scale;
    if (root) Destroy(root);
    root = SceneObject::CreateRect("Page", &GetTransform());
    RectTransform& rect = *root->GetRectTransform();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    rect.SetAnchoredPosition(Vector2(0));
    rect.SetLocalScale(scale);
    root->SetLayer(Owner().Layer());
    page = std::make_unique<HtmlPage>(content, static_cast<int>(size.x), static_cast<int>(size.y));
    const float height = static_cast<float>(page->Height());
    rect.SetSizeDelta({size.x, std::max(size.y, height)});
    scrollView->content = &rect;
    scrollView->vertical = height > size.y + 1;  // less is a rounding error
    page->LinkClicked.Add(this, &WebView::HtmlPage_LinkClicked);
    page->Draw(rect);
}

void WebView::Fade(float alpha, Action completion) {
    // Input switches when the fade starts, so a page that is fading out no longer blocks it.
    canvasGroup->blocksInput = alpha > 0;
    Tweens::Kill(canvasGroup);
    Tweens::Fade(canvasGroup, alpha, FadeTime).SetClock(TweenClock::Unscaled).OnComplete([completion] { completion.Call(); });
}

void WebView::OnPointerClick(const PointerEvent& event) {
    if (!page || !root) return;
    const Ray ray = GetComponentInParent<Canvas>()->Root().ViewCamera()->ScreenRay(event.position);
    const Vector3 from = root->GetTransform().InverseTransformPoint(ray.origin);
    const Vector3 step = root->GetTransform().InverseTransformPoint(ray.At(1)) - from;
    // This is where the ray meets the page's plane, z = 0. With from.z = -10 and step.z = 2, it is
    // five steps ahead. The point is in page units, because the root's transform includes the
    // scale.
    const Vector3 point = from - step * (from.z / step.z);
    page->Click(static_cast<int>(point.x), static_cast<int>(-point.y));
}

void WebView::HtmlPage_LinkClicked(const std::string& url) {
    // Links with other addresses do nothing.
    if (url.starts_with(Scheme)) MessageReceived.Raise(url);
}

}  // namespace Web
