// Unused instances of templates, kept by resource path for the next who wants one.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "ResourceCallbacks.h"
#include "core/BBehaviourSingleton.h"
#include "engine/Clock.h"

struct GoProperty {
    std::string resPath;
    std::int32_t layer = 0;
    std::int32_t frameID = 0;  // when it was made or came back
    float frameTime = 0;
    engine::Vec3 initScale{1, 1, 1};
};

struct GoPoolNode {
    std::vector<GoRef> m_listGo;
    std::int32_t m_maxCacheCnt = 10;
    std::int32_t m_goRefCnt = 0;  // known instances, in the pool or in use

    // False when full.
    bool AddCacheGo(GoRef instance);
    // The last one moves into the hole.
    void RemoveAt(std::size_t index);
};

// Where an instance goes under its parent. Without a place it keeps its own.
struct LocalPlace {
    engine::Vec3 position;
    engine::Quat rotation;
};

class XGoPoolMgr : public BBehaviourSingleton<XGoPoolMgr> {
public:
    bool m_pauseGoPool = false;
    bool LogWhenPoolFull = true;

    GoRef GetRootTrans();
    // None when there is none, or only such that have just come back.
    GoRef AllocCacheGo(const std::string& resPath, GoRef parent, const LocalPlace* place, bool initEnable);
    // False: it was destroyed instead.
    bool AddCacheGo(const std::string& resPath, GoRef instance);
    bool AddCacheGo(const std::string& resPath, GoRef instance, GoProperty property);
    void DelayDestroy(GoRef instance, GoProperty property, float delay);

    void AddNewRecycleProperty(GoRef instance, const std::string& resPath, engine::Vec3 initScale);
    void AddGoProperty(std::int32_t key, GoProperty property);
    void RemoveGoProperty(std::int32_t key);
    GoPoolNode& GetOrNewResourceNode(const std::string& resPath);

    // Whether it goes back into its pool; if not, it is forgotten.
    bool IsNeedRecycle(GoRef instance, GoProperty& property, bool forceNoPool);
    void DoDestroy(GoRef instance);

    // No instance of the path is in use.
    bool IsNeedAutoFree(const std::string& resPath) const;
    bool IsExistInCache(const std::string& resPath) const;
    void FreeGoByResPath(const std::string& resPath);
    void FreeAllCacheGo();
    void ClearAllDelayDestroy();

    std::int32_t TotalPoolObjectCount() const { return m_totalPoolObjectCount; }
    std::int32_t DelayDestroyCount() const { return static_cast<std::int32_t>(m_delayDestroyList.size()); }
    std::int32_t FreedDestroyCount() const { return m_freeDelayNode; }

protected:
    void Wake() override { GetRootTrans(); }
    void Update() override;
    void LateUpdate() override;
    void OnDestroy() override { m_poolRootTrans = nullptr; }

private:
    struct DelayDestroyGo {
        GoProperty m_property;
        GoRef m_go;
        std::int32_t m_goHashId;
        float m_destroyTime;
    };
    std::map<std::string, GoPoolNode> m_cacheGo;
    std::map<std::int32_t, GoProperty> m_goProperty;  // by the instance's id
    std::vector<DelayDestroyGo> m_delayDestroyList;   // the earliest first
    std::int32_t m_freeDelayNode = 0;                 // handled records, for tools
    GoRef m_poolRootTrans;
    std::int32_t m_frameID = 1, m_totalPoolObjectCount = 0;
    float m_frameTime = engine::Clock::Time();
};
