// A text with links in it, written as in web pages: "Read <a href=https://example.org>the news</a>".
#pragma once
#include "VyxLinkText.h"

using HrefClickEvent = engine::Event<std::string>;

struct HyperlinkInfo {
    std::size_t startIndex, endIndex;  // of its letters in the text as drawn
    std::string name;                  // where it leads
    std::vector<engine::Rect> boxes;   // what it covers, one a line, in the label's space
};

class VyxHyperlinkText : public VyxText, public engine::PointerDownHandler, public engine::PointerClickHandler {
public:
    VyxHyperlinkText() { m_takesHits = true; }

    // `linkParam` is told the target of each link that is tapped, and then that it was.
    void SetLinkInfo(std::string_view linkText, std::shared_ptr<IVyxLinkParam> linkParam);
    HrefClickEvent& onHrefClick() { return m_OnHrefClick; }

    const std::vector<HyperlinkInfo>& HrefInfos() const { return m_HrefInfos; }

    void SetDirty() override;
    void OnPointerDown(engine::PointerData&) override {}  // else the press would belong to what lies below
    void OnPointerClick(engine::PointerData& data) override;

protected:
    // The text without the marks of its links, which it finds on the way.
    virtual std::string GetOutputText(std::string_view outputText);
    const std::string& ShownText() const override { return m_OutputText; }
    void Build(engine::Mesh& mesh) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnHyperlinkTextInfo(std::string info);
    std::shared_ptr<IVyxLinkParam> m_linkParam;
    std::string m_OutputText;
    std::vector<HyperlinkInfo> m_HrefInfos;
    HrefClickEvent m_OnHrefClick;
};
