/*
 * Keeps unused node instances by resource path and hands them out again instead of copying the
 * template anew. An instance is known by a property record under its id, and its path's node
 * counts such records in m_goRefCnt, whether pooled or in use. Instances come back through
 * AddCacheGo, at once or after waiting in a list sorted by due time that Update empties from the
 * front. AllocCacheGo takes them out again once a short wait has passed, measured against the
 * frame time that LateUpdate sets. The cache manager supplies the pool limits and decides whether
 * a template is still cached.
 */
#include "XGoPoolMgr.h"

#include <algorithm>

#include "XResCacheMgr.h"
#include "XResource.h"
#include "core/BLogger.h"
#include "engine/Animator.h"

using engine::Clock;
using engine::Node;

// A limit of 0 refuses the first instance already, so such a path pools nothing.
bool GoPoolNode::AddCacheGo(GoRef instance) {
    if (static_cast<std::int32_t>(m_listGo.size()) >= m_maxCacheCnt) return false;
    m_listGo.push_back(std::move(instance));
    return true;
}

// Takes constant time but changes the order, so a loop that removes must look at the same index
// again. The index must be below the size; for the last one the swap changes nothing.
void GoPoolNode::RemoveAt(std::size_t index) {
    std::swap(m_listGo[index], m_listGo.back());
    m_listGo.pop_back();
}

// Made on first need. After the manager has ended no new root is made, and AddCacheGo takes the
// null as its sign to destroy.
GoRef XGoPoolMgr::GetRootTrans() {
    if (!m_poolRootTrans && !HasEnded()) {
        m_poolRootTrans = Node::Create("_XG_GO_POOL_ROOT");
        m_poolRootTrans->KeepAcrossScenes();
    }
    return m_poolRootTrans;
}

// The limit is asked for just once, when the node is made, so a cache rule registered later does
// not change a node that exists.
GoPoolNode& XGoPoolMgr::GetOrNewResourceNode(const std::string& resPath) {
    auto [node, isNew] = m_cacheGo.try_emplace(resPath);
    if (isNew) node->second.m_maxCacheCnt = XResCacheMgr::Instance().GetMaxGoPoolCnt(resPath);
    return node->second;
}

// ---- taking

GoRef XGoPoolMgr::AllocCacheGo(const std::string& resPath, GoRef parent, const LocalPlace* place, bool initEnable) {
    auto found = m_cacheGo.find(resPath);
    if (found == m_cacheGo.end()) return nullptr;
    GoPoolNode& node = found->second;
    LoadFromType source;
    // Called for its side effect: the hit renews the template's refresh time, so it does not
    // expire while its instances are being taken. The returned asset is not needed.
    XResCacheMgr::Instance().GetCacheData(resPath, source);  // the template is in use
    for (std::size_t i = 0; i < node.m_listGo.size();) {
        GoRef instance = node.m_listGo[i];
        auto known = instance ? m_goProperty.find(instance->Id()) : m_goProperty.end();
        if (known == m_goProperty.end()) {
            if (instance) BLogger::Warning("AllocCacheGo Find property failed, bug [{0}]", instance->Name());
            // The index stays as it is, because RemoveAt has put another instance there.
            node.RemoveAt(i);
            --m_totalPoolObjectCount;
            continue;
        }
        // A copy, because RemoveGoProperty below may erase the record while its scale and layer
        // are still needed.
        GoProperty property = known->second;
        // Skips what came back too recently. An instance stamped at 10 is passed over while
        // m_frameTime lies between 10 and 10 + PoolWaitReuseTime, both ends included. The first
        // comparison lets an instance through whose stamp lies ahead of the current frame time.
        if (property.frameTime <= m_frameTime && m_frameTime <= property.frameTime + XResource::PoolWaitReuseTime) {
            ++i;
            continue;
        }
        node.RemoveAt(i);
        --m_totalPoolObjectCount;
        instance->SetParent(nullptr, false);
        for (const auto& animator : instance->GetAllInChildren<engine::Animator>()) animator->Reset();
        // The user may have scaled the instance, so the scale from its record is put back.
        instance->SetLocalScale(property.initScale);
        // Without a record IsNeedRecycle answers false, and FreeNode then destroys the instance.
        // When the pool is not paused the record stays, which is how m_goRefCnt goes on counting
        // an instance in use.
        if (m_pauseGoPool) RemoveGoProperty(instance->Id());  // destroyed when it comes back
        instance->SetParent(parent, true);
        instance->SetLayer(property.layer);
        if (place) {
            instance->SetLocalPosition(place->position);
            instance->SetLocalRotation(place->rotation);
        }
        instance->SetActive(initEnable);
        return instance;
    }
    return nullptr;
}

// ---- giving back

bool XGoPoolMgr::AddCacheGo(const std::string& resPath, GoRef instance) {
    // Takes the present layer and scale as the ones to restore at the next use.
    return AddCacheGo(resPath, instance, {resPath, instance->Layer(), m_frameID, m_frameTime, instance->LocalScale()});
}

bool XGoPoolMgr::AddCacheGo(const std::string& resPath, GoRef instance, GoProperty property) {
    // It may have been promised for later, too: by then somebody else may use it.
    std::erase_if(m_delayDestroyList, [&](const DelayDestroyGo& waiting) { return waiting.m_goHashId == instance->Id(); });
    if (GoRef root = GetRootTrans()) {
        instance->SetActive(false);
        GoPoolNode& node = GetOrNewResourceNode(resPath);
        // Giving the same instance back twice succeeds without a second entry, which could
        // otherwise be handed to two users, and without counting it again.
        if (std::find(node.m_listGo.begin(), node.m_listGo.end(), instance) != node.m_listGo.end()) return true;
        if (node.AddCacheGo(instance)) {
            instance->SetParent(root, false);
            // The stamp of the return, not of the making, is what AllocCacheGo measures its wait
            // from.
            property.frameID = m_frameID;
            property.frameTime = m_frameTime;
            AddGoProperty(instance->Id(), std::move(property));
            ++m_totalPoolObjectCount;
            return true;
        }
        if (LogWhenPoolFull) BLogger::Info("cache is full, ResPath[{0}] Max cache count:{1}", resPath, node.m_maxCacheCnt);
    }
    // Reached when the path's pool is full or the root is gone. DoDestroy also drops the record,
    // so m_goRefCnt falls with it.
    DoDestroy(instance);
    return false;
}

void XGoPoolMgr::DelayDestroy(GoRef instance, GoProperty property, float delay) {
    if (delay <= 0.001f) {
        // The path is copied first because the same call moves the property it belongs to.
        AddCacheGo(std::string(property.resPath), instance, std::move(property));
        return;
    }
    if (m_freeDelayNode > 0) --m_freeDelayNode;
    float due = Clock::Time() + delay;
    // Keeps the list sorted, which Update relies on when it looks at the front alone. With due
    // times 3, 5 and 8, a new 5 goes in before the old 5, so of equals the later one is handled
    // first.
    auto place =
        std::find_if(m_delayDestroyList.begin(), m_delayDestroyList.end(), [&](const DelayDestroyGo& waiting) { return waiting.m_destroyTime >= due; });
    m_delayDestroyList.insert(place, {std::move(property), instance, instance->Id(), due});
}

void XGoPoolMgr::Update() {
    while (!m_delayDestroyList.empty() && Clock::Time() >= m_delayDestroyList.front().m_destroyTime) {
        // Moved out and erased before the call, because AddCacheGo itself erases records of this
        // instance from the same list.
        DelayDestroyGo waiting = std::move(m_delayDestroyList.front());
        m_delayDestroyList.erase(m_delayDestroyList.begin());
        ++m_freeDelayNode;
        if (waiting.m_go) {
            AddCacheGo(waiting.m_property.resPath, waiting.m_go, waiting.m_property);
        } else {
            BLogger::Warning("delayed instance is destroyed already: {0}", waiting.m_property.resPath);
            // The instance ended elsewhere, so its record is removed here; otherwise m_goRefCnt
            // would go on counting it as in use and hold its template in the cache.
            RemoveGoProperty(waiting.m_goHashId);
        }
    }
}

// The one place where frame number and time advance, so all returns between two calls bear the
// same stamp.
void XGoPoolMgr::LateUpdate() {
    ++m_frameID;
    m_frameTime = Clock::Time();
}

void XGoPoolMgr::ClearAllDelayDestroy() {
    // The list is emptied first, since AddCacheGo erases from it and would upset the loop. Waiting
    // instances go to the pool now and are destroyed just when it does not take them.
    for (const DelayDestroyGo& waiting : std::exchange(m_delayDestroyList, {})) {
        if (waiting.m_go) AddCacheGo(waiting.m_property.resPath, waiting.m_go, waiting.m_property);
        else RemoveGoProperty(waiting.m_goHashId);
    }
    m_freeDelayNode = 0;
}

// ---- what is known of the instances

void XGoPoolMgr::AddNewRecycleProperty(GoRef instance, const std::string& resPath, engine::Vec3 initScale) {
    if (!m_pauseGoPool) AddGoProperty(instance->Id(), {resPath, instance->Layer(), m_frameID, m_frameTime, initScale});
}

void XGoPoolMgr::AddGoProperty(std::int32_t key, GoProperty property) {
    // Counts a new id alone; a known one merely has its record replaced, as when an instance
    // returns to the pool.
    if (!m_goProperty.contains(key)) ++GetOrNewResourceNode(property.resPath).m_goRefCnt;
    m_goProperty[key] = std::move(property);
}

void XGoPoolMgr::RemoveGoProperty(std::int32_t key) {
    auto known = m_goProperty.find(key);
    if (known == m_goProperty.end()) return;
    // Must come before the erase, which ends the life of the path string used here.
    --GetOrNewResourceNode(known->second.resPath).m_goRefCnt;
    m_goProperty.erase(known);
}

// Does more than ask: a known instance that is refused loses its record, so the caller has to
// destroy it. The property is filled in for any known instance, even when the answer is false.
bool XGoPoolMgr::IsNeedRecycle(GoRef instance, GoProperty& property, bool forceNoPool) {
    auto known = instance ? m_goProperty.find(instance->Id()) : m_goProperty.end();
    if (known == m_goProperty.end()) return false;
    property = known->second;
    if (!m_pauseGoPool && !forceNoPool && XResCacheMgr::Instance().IsResourceCached(property.resPath)) return true;
    RemoveGoProperty(instance->Id());
    return false;
}

bool XGoPoolMgr::IsNeedAutoFree(const std::string& resPath) const {
    auto node = m_cacheGo.find(resPath);
    // With 3 known instances and 2 in the list, one is in use and the answer is false; with all 3
    // in the list it is true.
    return node == m_cacheGo.end() || static_cast<std::int32_t>(node->second.m_listGo.size()) >= node->second.m_goRefCnt;
}

// Counts instances in use too, so true does not promise that AllocCacheGo finds one.
bool XGoPoolMgr::IsExistInCache(const std::string& resPath) const {
    auto node = m_cacheGo.find(resPath);
    return node != m_cacheGo.end() && node->second.m_goRefCnt > 0;
}

// ---- destroying

void XGoPoolMgr::DoDestroy(GoRef instance) {
    RemoveGoProperty(instance->Id());
    instance->Destroy();
}

// Instances in use are destroyed when they come back: their template is no longer cached.
void XGoPoolMgr::FreeGoByResPath(const std::string& resPath) {
    auto node = m_cacheGo.find(resPath);
    if (node == m_cacheGo.end()) return;
    std::vector<GoRef> pooled = std::exchange(node->second.m_listGo, {});
    m_totalPoolObjectCount -= static_cast<std::int32_t>(pooled.size());
    for (const GoRef& instance : pooled)
        if (instance) DoDestroy(instance);
    // DoDestroy has lowered the count meanwhile. Of 5 known instances with 3 pooled, 2 remain in
    // use and the node stays to count them; with all 5 pooled it reaches 0 and the node goes.
    if (auto left = m_cacheGo.find(resPath); left != m_cacheGo.end() && left->second.m_goRefCnt <= 0) m_cacheGo.erase(left);
}

void XGoPoolMgr::FreeAllCacheGo() {
    m_goProperty.clear();  // instances in use are destroyed when they come back
    m_totalPoolObjectCount = 0;
    for (const auto& [path, node] : std::exchange(m_cacheGo, {}))
        for (const GoRef& instance : node.m_listGo)
            if (instance) instance->Destroy();
}
