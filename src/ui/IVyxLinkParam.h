// What stands behind a link in a text: what it shows, and what a tap on it does.
#pragma once
#include <any>
#include <memory>
#include <string>
#include <string_view>

struct IVyxLinkParam {
    virtual ~IVyxLinkParam() = default;
    // `token` is the link as it was written, `extra` what the owner of the text handed along. A token that cannot be
    // read changes nothing.
    virtual void InitParam(std::string_view token, const std::any& extra) = 0;
    virtual std::string GetText() const = 0;  // may stand in one colour tag
    virtual void LinkOnClick() = 0;
};

struct IVyxLinkParamCreator {
    virtual ~IVyxLinkParamCreator() = default;
    virtual std::shared_ptr<IVyxLinkParam> CreateParam() = 0;
};
