/*
 * Turns JSON text into DJsonData and back, for objects and arrays.
 */
#pragma once
#include "core/IJson.h"

class JsonImp : public IJson {
public:
    DJsonData Deserialize(std::string_view json) override;
    std::string Serialize(const DJsonData& jsonData) override;
};
