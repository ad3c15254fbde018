// Used objects kept for the next who needs one of their class.
#pragma once
#include <map>
#include <string>
#include <typeindex>
#include <vector>

#include "Singleton.h"
#include "engine/Life.h"

class IMemPoolObject : public engine::Ending {
public:
    virtual void InitFromPool() = 0;  // whenever it is handed out
    virtual void Destroy() = 0;       // when it is given back
};

class GameMemPool : public Singleton<GameMemPool> {
public:
    template <class T> engine::Own<T> Alloc() {
        engine::Own<T> object(static_cast<T*>(Take(engine::ClassName<T>(), typeid(T)).release()));
        if (!object) object = engine::Make<T>();
        object->InitFromPool();
        return object;
    }
    // From now on every other holder has none.
    template <class T> void Free(engine::Own<T> object) {
        if (object) Keep(engine::ClassName<T>(), engine::Own<IMemPoolObject>(object.release()));
    }

private:
    // Classes of equal name in different namespaces share a list, but never an object.
    using List = std::vector<engine::Own<IMemPoolObject>>;
    engine::Own<IMemPoolObject> Take(std::string_view className, std::type_index type);
    void Keep(std::string_view className, engine::Own<IMemPoolObject> object);
    std::map<std::string, List, std::less<>> m_objPool;
};
