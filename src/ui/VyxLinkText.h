// A label that is a link.
#pragma once
#include "IVyxLinkParam.h"
#include "VyxText.h"
#include "engine/PointerEvents.h"

class VyxLinkText : public VyxText, public engine::PointerDownHandler, public engine::PointerClickHandler {
public:
    VyxLinkText() { m_takesHits = true; }
    void SetLinkInfo(std::string_view linkText, std::shared_ptr<IVyxLinkParam> linkParam);

    void OnPointerDown(engine::PointerData&) override {}  // else the press would belong to what lies below
    void OnPointerClick(engine::PointerData&) override;

private:
    std::shared_ptr<IVyxLinkParam> m_param;
};
