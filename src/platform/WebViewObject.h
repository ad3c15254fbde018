// The phone reads pages of plain text. Of others the view shows the address, where the page would be.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Http.h"
#include "engine/Node.h"

class WebViewObject : public engine::Component {
public:
    // Distances from the screen's edges in pixels.
    void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);
    // Ignored unless it is a web address.
    void LoadURL(const std::string& url);
    void SetVisibility(bool visible) { m_page->SetActive(visible); }

    const std::string& Url() const { return m_url; }
    const engine::Ref<engine::Node>& Page() const { return m_page; }

protected:
    void Wake() override;
    void Update() override;
    void OnDestroy() override;

private:
    void ShowText(std::string_view text);
    engine::Ref<engine::Node> m_page;
    std::string m_url;
    engine::HttpHandle m_loading;
};
