/*
 * Builds a page area with a scrolling label and fills it with text fetched over HTTP. LoadURL
 * remembers the address and starts a request; Update polls the request and then shows either the
 * text or the address. The other methods work on the nodes that Wake makes, so Wake must have run
 * before them.
 */
#include "WebViewObject.h"

#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/Phone.h"
#include "engine/ScrollView.h"
#include "ui/WebPageArea.h"

using engine::Node;

void WebViewObject::Wake() {
    Owner().Anchors();  // makes it a rectangle
    Owner().Add<engine::Canvas>()->SetSortingOrder(WebPageArea::SortingOrder());
    m_page = Node::Create("Page", &Owner());
    // Stretched over the whole parent, so the offsets from SetMargins are distances from its
    // edges.
    m_page->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {}});
    auto paper = m_page->Add<engine::Image>();
    paper->SetColor({0.055f, 0.07f, 0.11f, 1});  // like the frames that windows keep for it
    paper->SetEnabled(false);                    // until there is a page
    engine::Ref<Node> content = Node::Create("Text", m_page);
    // Full width and held at the top edge, so the text grows downwards as its height is fitted.
    content->SetAnchors({{0, 1}, {1, 1}, {0.5f, 1}, {}, {}});
    auto text = content->Add<engine::Label>();
    text->SetPadding({24, 20, 24, 20});
    text->SetFontSize(24);
    text->SetMarkup(false);
    text->SetWrap(true);
    content->Add<engine::SizeToContent>()->SetVertical(true);
    m_page->Add<engine::ScrollView>();
}

void WebViewObject::OnDestroy() {
    m_page->Destroy();
    Owner().Get<engine::Canvas>()->Destroy();
}

void WebViewObject::SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    float scale = Owner().Get<engine::Canvas>()->ScaleFactor();
    // Margins come in pixels but offsets are in canvas units: at a scale of 2, 100 pixels become
    // 50.
    auto units = [&](std::int32_t pixels) { return static_cast<float>(pixels) / scale; };
    m_page->SetOffsetMin({units(left), units(bottom)});
    // The upper right corner moves inwards, hence the minus signs.
    m_page->SetOffsetMax({-units(right), -units(top)});
}

void WebViewObject::LoadURL(const std::string& url) {
    if (!engine::IsWebAddress(url)) return engine::LogWarning("not a web address, so the web view does not open it");
    m_url = url;
    m_page->Get<engine::Image>()->SetEnabled(true);
    ShowText("");
    // Replaces the handle of an earlier request, so Update no longer shows that one's answer.
    m_loading = engine::HttpRequest::Get(url);
}

void WebViewObject::ShowText(std::string_view text) { m_page->Find("Text")->Get<engine::Label>()->SetText(text); }

void WebViewObject::Update() {
    Owner().Get<engine::Canvas>()->SetSortingOrder(WebPageArea::SortingOrder());  // a window that opens comes on top a little later
    if (!m_loading || !m_loading->IsDone()) return;
    // Clearing m_loading makes Update handle an answer once. The local handle keeps the page alive
    // while its text is in use.
    const engine::HttpHandle page = std::exchange(m_loading, nullptr);
    const std::string_view text = page->Text();
    // An answer that starts with '<' is taken for markup.
    const bool isPlain = page->Error().empty() && !text.empty() && !text.starts_with('<');
    ShowText(isPlain ? text : m_url);  // for those who want to read it elsewhere
}
