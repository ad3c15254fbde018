/*
 * Adds one item a draw, joining the filter's mesh with the material's picture; without a mesh it
 * adds nothing.
 */
#include "MeshRenderer.h"

namespace engine {
namespace {

const RegisterComponent<MeshFilter> registeredFilter;
const RegisterComponent<MeshRenderer> registered;

}  // namespace

void MeshRenderer::Draw(DrawList& list) {
    Ref<MeshFilter> filter = Owner().Get<MeshFilter>();
    if (!filter || !filter->SharedMesh()) return;
    static const std::int32_t picture = Material::PropertyToID("_MainTex");
    DrawItem item = Item();
    // A bare pointer: the filter must keep the mesh while the list is used.
    item.mesh = filter->SharedMesh().get();
    if (SharedMaterial()) item.texture = SharedMaterial()->GetTexture(picture).get();
    list.Add(item);
}

}  // namespace engine
