#include "WebViewObject.h"

#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/Phone.h"

using engine::Node;

void WebViewObject::Wake() {
    Owner().Anchors();  // makes it a rectangle
    auto canvas = Owner().Add<engine::Canvas>();
    canvas->SetSortingOrder(30000);  // above every window
    m_page = Node::Create("Page", &Owner());
    m_page->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {}});
    auto paper = m_page->Add<engine::Image>();
    paper->SetColor({0.95f, 0.945f, 0.91f, 1});
    paper->SetEnabled(false);  // until there is a page
    engine::Ref<Node> text = Node::Create("Address", m_page);
    text->SetAnchors({{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {-40, -40}});
    auto address = text->Add<engine::Label>();
    address->SetColor({0.2f, 0.2f, 0.25f, 1});
    address->SetMarkup(false);
    address->SetWrap(true);
    address->SetAlignment(engine::TextAnchor::MiddleCenter);
}

void WebViewObject::OnDestroy() {
    m_page->Destroy();
    Owner().Get<engine::Canvas>()->Destroy();
}

void WebViewObject::SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    float scale = Owner().Get<engine::Canvas>()->ScaleFactor();
    auto units = [&](std::int32_t pixels) { return static_cast<float>(pixels) / scale; };
    m_page->SetOffsetMin({units(left), units(bottom)});
    m_page->SetOffsetMax({-units(right), -units(top)});
}

void WebViewObject::LoadURL(const std::string& url) {
    if (!engine::IsWebAddress(url)) return engine::LogWarning("not a web address, so the web view does not open it");
    m_url = url;
    m_page->Get<engine::Image>()->SetEnabled(true);
    m_page->Find("Address")->Get<engine::Label>()->SetText(url);
}
