// Where somebody can walk, built from the objects of a map. No service is registered on this phone: nothing happens.
#pragma once
#include <string>

#include "core/BaseClsTemplate.h"
#include "engine/Node.h"

enum class NavMeshGeometry : std::int32_t { RenderMeshes, PhysicsColliders };

struct NavMeshParam {
    std::int32_t m_layerMask = 0;
    std::string m_agentTypeName;
    NavMeshGeometry m_useGeometry = NavMeshGeometry::PhysicsColliders;
};

// The service that does the work; DNavMesh forwards to the one held in m_imp.
class INavMesh {
public:
    virtual ~INavMesh() = default;
    virtual void BuildNavMesh(engine::Ref<engine::Node> navRoot, const NavMeshParam& param) = 0;
    virtual void DestroyNavMesh(engine::Ref<engine::Node> navRoot) = 0;
};

// A static front that remembers the root it built last, so that DestroyNavMesh needs no argument.
class DNavMesh : public BaseClsTemplate<INavMesh> {
public:
    static void BuildNavMesh(engine::Ref<engine::Node> navRoot, const NavMeshParam& param) {
        if (!m_imp) return;
        m_imp->BuildNavMesh(navRoot, param);
        // One root is held at a time. Call DestroyNavMesh before building for another root, since
        // the earlier one is forgotten here.
        m_currNavRoot = navRoot;
    }
    static void DestroyNavMesh() {
        // The root is cleared as it is passed on, so a second call does nothing.
        if (m_imp && m_currNavRoot) m_imp->DestroyNavMesh(std::exchange(m_currNavRoot, nullptr));
    }

private:
    static inline engine::Ref<engine::Node> m_currNavRoot;
};
