/*
 * Keeps the mesh of a graphic up to date and hands it to the draw list. A change marks the graphic
 * dirty and queues it once; `BuildDirty` empties the queue, and `GetMesh` rebuilds earlier if
 * somebody asks first. A mesh also counts as outdated when the node's rectangle differs from the
 * one it was built for.
 */
#include "Graphic.h"

#include "Log.h"
#include "Node.h"

namespace engine {
namespace {

std::vector<Ref<Graphic>>& Dirty() {
    static auto* dirty = new std::vector<Ref<Graphic>>;
    return *dirty;
}

}  // namespace

void Graphic::SetColor(engine::Color color) {
    if (color == m_color) return;
    m_color = color;
    SetDirty();
}

void Graphic::SetDirty() {
    m_dirty = true;
    // An inactive graphic stays dirty without being queued; enabling it calls this again.
    if (m_waits || !IsActiveAndEnabled()) return;
    m_waits = true;
    Dirty().emplace_back(this);
}

void Graphic::Arrange() {
    if (Owner().LocalRect() != m_builtFor) SetDirty();
}

const Mesh& Graphic::GetMesh() {
    if (!m_dirty && Owner().LocalRect() == m_builtFor) return m_mesh;
    m_dirty = false;  // also when building fails: else it would fail in every frame
    m_mesh.Clear();
    m_builtFor = Owner().LocalRect();
    Build(m_mesh);
    Graphic* last = nullptr;
    for (const auto& component : Owner().Components())
        if (auto* graphic = dynamic_cast<Graphic*>(component.get()); graphic && graphic->TakesEffects()) last = graphic;
    if (last == this)
        for (const auto& component : Owner().Components())
            if (auto* effect = dynamic_cast<MeshEffect*>(component.get()); effect && effect->IsActiveAndEnabled()) effect->Modify(m_mesh);
    return m_mesh;
}

void Graphic::BuildDirty() {
    // The list is taken out first: what gets dirty during the building lands in a new list, for
    // the next call, and does not disturb this loop.
    for (const Ref<Graphic>& graphic : std::exchange(Dirty(), {})) {
        if (!graphic) continue;
        graphic->m_waits = false;
        if (graphic->IsActiveAndEnabled()) Guard(graphic->Type().name, [&] { graphic->GetMesh(); });
    }
}

void Graphic::AddTo(DrawList& list, const LookState& state) {
    const Mesh& mesh = GetMesh();
    if (mesh.indices.empty() || m_color.a <= 0) return;
    DrawItem item;
    // The item points to the graphic's own mesh, which has to outlive its use in the list.
    item.mesh = &mesh;
    item.texture = MainTexture().get();
    item.material = m_material.get();
    item.world = state.change ? *state.change * Owner().World() : Owner().World();
    item.world.origin.z = state.z;
    item.color = state.color;
    item.gray = m_gray || state.gray;
    item.clip = state.clip;
    item.sortingLayer = state.sortingLayer;
    item.order = state.order;
    item.nodeLayer = Owner().Layer();
    list.Add(item);
}

void MeshEffect::SetDirty() {
    for (const auto& component : Owner().Components())
        if (auto* graphic = dynamic_cast<Graphic*>(component.get())) graphic->SetDirty();
}

}  // namespace engine
