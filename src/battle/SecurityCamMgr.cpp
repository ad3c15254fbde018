/*
 * Gives each camera below the root node its own texture to draw into and lists the pairs for
 * whoever shows them. Init leaves the root switched off, ShowSecurityCam and CloseSecurityCam
 * toggle it, and OnLeaveBattle takes the textures off the cameras.
 */
#include "SecurityCamMgr.h"

#include "core/DLogger.h"

void SecurityCamMgr::Init(engine::Ref<engine::Node> root) {
    m_goSecurityRoot = root;
    if (!root) return;
    root->SetActive(false);
    for (const engine::Ref<engine::Node>& child : root->Children()) {
        const engine::Ref<engine::Camera> camera = child->Get<engine::Camera>();
        DLogger::EditorAssert(static_cast<bool>(camera), "相机节点{0}获取相机失败", child->Name());
        if (!camera) continue;
        constexpr int kWidth = 512, kDepthBits = 16;
        // Keeps the picture's proportions: an aspect of 16:9 gives 512 / 1.778 = 288 lines.
        const auto height = engine::ToInteger<int>(kWidth / camera->Aspect());
        camera->SetTargetTexture(std::make_shared<engine::RenderTexture>(kWidth, height, kDepthBits));
        m_listRtInfos.push_back({camera, camera->TargetTexture()});
        m_goCams.push_back(child);
    }
}

void SecurityCamMgr::ShowSecurityCam() {
    if (m_goSecurityRoot) m_goSecurityRoot->SetActive(true);
}
void SecurityCamMgr::CloseSecurityCam() {
    if (m_goSecurityRoot) m_goSecurityRoot->SetActive(false);
}

void SecurityCamMgr::OnLeaveBattle() {
    for (const RendererTextureInfo& info : m_listRtInfos)
        if (info.m_camera) info.m_camera->SetTargetTexture(nullptr);
    m_listRtInfos.clear();
    m_goSecurityRoot = nullptr;
}
