// The security cameras of the map. They draw only while somebody watches.
#pragma once
#include <vector>

#include "engine/Camera.h"

// Pairs a camera, which is only referred to, with its texture, which is shared and so lives at
// least as long as the entry.
struct RendererTextureInfo {
    engine::Ref<engine::Camera> m_camera;
    std::shared_ptr<engine::RenderTexture> m_texture;
};

class SecurityCamMgr : public engine::Ending {
public:
    void Init(engine::Ref<engine::Node> root);
    void ShowSecurityCam();
    void CloseSecurityCam();
    // Refers to the manager's own list, which OnLeaveBattle empties.
    const std::vector<RendererTextureInfo>& GetAllCameraTexture() const { return m_listRtInfos; }
    void OnLeaveBattle();

private:
    engine::Ref<engine::Node> m_goSecurityRoot;
    std::vector<RendererTextureInfo> m_listRtInfos;
    std::vector<engine::Ref<engine::Node>> m_goCams;
};
