// For trying out animations: plays the one of a number.
#pragma once
#include "engine/Animation.h"

class SkeletalAnimatorTest : public engine::Component {
public:
    std::int32_t m_animIdx = 0;
    bool m_isLoop = false;

    static void Fields(auto field) {
        field("m_animIdx", &SkeletalAnimatorTest::m_animIdx);
        field("m_isLoop", &SkeletalAnimatorTest::m_isLoop);
    }

protected:
    void Start() override;
    void Update() override;

private:
    engine::Ref<engine::SkeletalAnimation> m_anim;
    std::vector<std::string> m_animName;
    std::int32_t m_curPlayIdx = 1;
};
