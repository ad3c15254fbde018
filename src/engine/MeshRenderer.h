// Triangles in the world that code makes and changes.
#pragma once
#include "Renderer.h"

namespace engine {

class MeshFilter : public Component {
public:
    // None until somebody sets it. Several nodes may share one.
    const std::shared_ptr<Mesh>& SharedMesh() const { return m_mesh; }
    void SetSharedMesh(std::shared_ptr<Mesh> mesh) { m_mesh = std::move(mesh); }

private:
    std::shared_ptr<Mesh> m_mesh;
};

// Draws the mesh of its node's filter with the material's "_MainTex", if it has one.
class MeshRenderer : public Renderer {
protected:
    void Draw(DrawList& list) override;
};

}  // namespace engine
