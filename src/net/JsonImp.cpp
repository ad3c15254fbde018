#include "JsonImp.h"

#include "core/BLogger.h"

DJsonData JsonImp::Deserialize(std::string_view json) {
    std::string error;
    std::optional<engine::Json> value = engine::Json::Parse(json, &error);
    // The text itself stays out of the log: answers of the account service hold secrets.
    if (!value) BLogger::Warning("parse json failed: {0}, {1}", std::to_string(json.size()) + " bytes", error);
    if (!value || !(value->Is(engine::Json::Kind::Object) || value->Is(engine::Json::Kind::Array))) return nullptr;
    return DJsonData(*std::move(value));
}

std::string JsonImp::Serialize(const DJsonData& jsonData) {
    return jsonData.IsTableType() || jsonData.IsArrayType() ? jsonData.GetJsonDataObject().Write() : "";
}
