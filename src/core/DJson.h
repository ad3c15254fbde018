// JSON texts to nodes and back.
#pragma once
#include "BaseClsTemplate.h"
#include "IJson.h"

class DJson : public BaseClsTemplate<IJson> {
public:
    // None without a service, for a broken text, and for one that is neither object nor array.
    static DJsonData Deserialize(std::string_view json) { return m_imp ? m_imp->Deserialize(json) : nullptr; }
    static std::string Serialize(const DJsonData& jsonData) { return m_imp ? m_imp->Serialize(jsonData) : ""; }
};
