// Addresses and keys of the outside services that a deployment has. They come with its package; those in the sources are
// the practice server's. Never logged.
#pragma once
#include <string>

#include "core/Singleton.h"
#include "engine/Json.h"
#include "resources/DResources.h"

class ServiceKeys : public Singleton<ServiceKeys> {
public:
    ServiceKeys() : m_keys(engine::Json::Parse(DResources::LoadStreamTextAsset("ServiceKeys.json").value_or("")).value_or(nullptr)) {}
    // Empty without one: then there is no such service.
    std::string Get(std::string_view name) const { return m_keys.Text(name); }
    void Set(std::string_view name, std::string value) { m_keys.Set(name, std::move(value)); }

private:
    engine::Json m_keys;
};
