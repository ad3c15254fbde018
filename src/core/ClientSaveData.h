// The client's own records, each loaded once.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "ActorSaveData.h"
#include "Singleton.h"
#include "engine/Life.h"

class ClientSaveData : public Singleton<ClientSaveData> {
public:
    static inline std::string (*RoleId)() = nullptr;  // of the role that is logged in; set by who knows it

    template <class T> T& GetSaveData() {
        std::string key = GetDataKey<T>();
        for (auto& [known, data] : m_dictSaveData)
            if (known == key) return static_cast<T&>(*data);
        auto data = std::make_unique<T>();
        data->Init(key);
        return static_cast<T&>(*m_dictSaveData.emplace_back(std::move(key), std::move(data)).second);
    }
    // A role's record has a key of its own, so it may be asked for only while one is logged in.
    template <class T> static std::string GetDataKey() { return DataKey(engine::ClassName<T>()) + (std::is_same_v<T, ActorSaveData> ? RoleId() : ""); }
    void SaveAllData() {
        for (auto& [key, data] : m_dictSaveData) data->Save();
    }

private:
    static std::string DataKey(std::string_view className);
    std::vector<std::pair<std::string, std::unique_ptr<BaseClientData>>> m_dictSaveData;  // in order of first use
};
