// A link in a mail: a touch shows the web page in a window.
#pragma once
#include "ui/IVyxLinkParam.h"

class MailLinkParam : public IVyxLinkParam {
public:
    void InitParam(std::string_view url, const std::any&) override { m_url = url; }
    std::string GetText() const override { return ""; }
    void LinkOnClick() override;

private:
    std::string m_url;
};
