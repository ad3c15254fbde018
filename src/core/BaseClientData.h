// A record that the client keeps on the phone, as one JSON text among its preferences.
#pragma once
#include <string>

#include "DJsonData.h"

class BaseClientData {
public:
    virtual ~BaseClientData() = default;
    void Init(std::string configName);
    void Load();
    void Save();

protected:
    virtual void Serialize(DJsonData& /*json*/) {}
    // Throws for a value that does not fit, before it has changed a field.
    virtual void Deserialize(const DJsonData& /*json*/) {}

private:
    std::string m_configName;
};
