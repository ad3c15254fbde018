// What a node shows: triangles, built when something about them changed.
#pragma once
#include "Component.h"
#include "DrawList.h"
#include "Event.h"
#include "Look.h"

namespace engine {

class Graphic : public Component {
public:
    engine::Color Color() const { return m_color; }
    void SetColor(engine::Color color);
    float Alpha() const { return m_color.a; }
    void SetAlpha(float alpha) { SetColor({m_color.r, m_color.g, m_color.b, alpha}); }

    // Whether fingers meet it; a transparent one too. Otherwise they reach what lies below.
    virtual bool TakesHits() const { return m_takesHits; }
    void SetTakesHits(bool takesHits) { m_takesHits = takesHits; }
    // A graphic may refuse a point of its rectangle. `world` lies on the canvas.
    virtual bool IsHit(Vec3 /*world*/) const { return true; }

    // None: drawn plainly.
    const MaterialRef& Material() const { return m_material; }
    void SetMaterial(MaterialRef material) { m_material = std::move(material); }
    void SetGray(bool gray) { m_gray = gray; }

    virtual std::shared_ptr<Texture> MainTexture() const { return nullptr; }

    // Built anew in the next layout, or when somebody asks for it before.
    virtual void SetDirty();
    const Mesh& GetMesh();

    void AddTo(DrawList& list, const LookState& state);

    static void Fields(auto field) {
        field("color", &Graphic::m_color);
        field("takesHits", &Graphic::m_takesHits);
        field("gray", &Graphic::m_gray);
    }

    // Builds what is dirty and shown. The layout phase ends with it.
    static void BuildDirty();

protected:
    // Whether the node's mesh effects are for this graphic. Of several the last has them.
    virtual bool TakesEffects() const { return true; }
    // Fills the empty mesh, in the space of the node.
    virtual void Build(Mesh& mesh) = 0;

    void OnEnable() override { SetDirty(); }
    void Arrange() override;

    engine::Color m_color;
    bool m_takesHits = true, m_gray = false;

private:
    MaterialRef m_material;
    Mesh m_mesh;
    Rect m_builtFor;
    bool m_dirty = true, m_waits = false;
};

// Changes the finished triangles of a graphic on its node, in the order of the components. With an image and a label on
// one node it belongs to the label.
class MeshEffect : public Component {
public:
    virtual void Modify(Mesh& mesh) = 0;

protected:
    void SetDirty();
    void OnEnable() override { SetDirty(); }
    void OnDisable() override { SetDirty(); }
};

}  // namespace engine
