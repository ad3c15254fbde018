// A helper of the phone's layer that answers by messages to the bridge's own node: a JSON text with "ret", 0 for success.
#pragma once
#include <cstdint>
#include <string>

#include "core/DJsonData.h"
#include "engine/Native.h"

class HelperBridge {
public:
    virtual ~HelperBridge() = default;

protected:
    // Fetches the helper and tells it where to answer. A missing one is normal.
    void InitHelper(std::string_view className, const std::string& nodeName);
    bool Have() const { return m_have; }
    const engine::NativeRef& Helper() const { return m_helper; }

    // `failure` names an answer that nobody can read in the crash report.
    void Decode(const std::string& answer, const char* failure);
    virtual bool HasCallback() const = 0;
    virtual void OnHelperError(std::int32_t code, const std::string& message) = 0;
    virtual void OnHelperSuccess(const std::string& answer, const DJsonData& json) = 0;

private:
    engine::NativeRef m_helper;
    bool m_have = false;
};
