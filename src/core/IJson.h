/*
 * Converts between JSON text and DJsonData, behind an interface for implementations to supply.
 */
#pragma once
#include <string>
#include <string_view>

#include "DJsonData.h"

class IJson {
public:
    virtual ~IJson() = default;
    virtual DJsonData Deserialize(std::string_view json) = 0;
    virtual std::string Serialize(const DJsonData& jsonData) = 0;
};
