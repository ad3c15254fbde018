// A muddy floor with two footprints to be found.
#pragma once
#include "tasks/EraseGameUI.h"

// EraseGameUI does the rubbing; this class adds the places of the prints and its own quick end.
class JiaoYinGameUI : public EraseGameUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    // Both prints must come free; the half is in seconds.
    Cover GetCover() const override { return {m_rimgMask, {m_rectJiaoYin1, m_rectJiaoYin2}, 0.5f, SysEffectSoundID::SysMiniGameJiaoYin}; }
    void GameComplete() override;

private:
    engine::Vec3 RandomJiaoYinPos(const Node& print) const;
    Ref<Node> m_rimgMask, m_rectJiaoYin1, m_rectJiaoYin2;
};
