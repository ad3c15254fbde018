/*
 * Keep ends an object's old use and files it under its class name; Take hands out the latest one
 * filed there whose dynamic type matches exactly.
 */
#include "GameMemPool.h"

#include <algorithm>

#include "DLogger.h"

constexpr std::size_t kFull = 200;

engine::Own<IMemPoolObject> GameMemPool::Take(std::string_view className, std::type_index type) {
    auto known = m_objPool.find(className);
    if (known == m_objPool.end()) return nullptr;
    List& list = known->second;
    auto last = std::find_if(list.rbegin(), list.rend(), [&](auto& object) {
        const IMemPoolObject& value = *object;
        return std::type_index(typeid(value)) == type;
    });
    if (last == list.rend()) return nullptr;
    engine::Own<IMemPoolObject> object = std::move(*last);
    // base() points one past the reverse iterator's element, hence std::next. The emptied slot
    // must go, as later searches dereference the entries they pass.
    list.erase(std::next(last).base());
    return object;
}

void GameMemPool::Keep(std::string_view className, engine::Own<IMemPoolObject> object) {
    object->Destroy();
    object->Renew();
    List& list = m_objPool[std::string(className)];
    if (list.size() <= kFull) list.push_back(std::move(object));
    else DLogger::Error("MemPool is full for type: {0}, count:{1}", className, list.size());
}
