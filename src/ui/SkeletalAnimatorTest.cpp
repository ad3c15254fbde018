#include "SkeletalAnimatorTest.h"

#include "engine/Node.h"

namespace {
const engine::RegisterComponent<SkeletalAnimatorTest> registered;
}

void SkeletalAnimatorTest::Start() {
    m_anim = Owner().Get<engine::SkeletalAnimation>();
    if (m_anim) m_animName = m_anim->AnimationNames();
}

void SkeletalAnimatorTest::Update() {
    if (m_animIdx == m_curPlayIdx) return;
    m_curPlayIdx = m_animIdx;
    if (m_anim && m_animIdx >= 0 && m_animIdx < std::ssize(m_animName)) m_anim->SetAnimation(m_animName[static_cast<std::size_t>(m_animIdx)], m_isLoop);
}
