// Effects over everything, such as coins that fly to their counter. Each plays for the time that its table row says.
#pragma once
#include "UIWindow.h"
#include "core/Singleton.h"

struct TopEffectData {
    std::string source;
    std::uint32_t effectId = 0;
    engine::Ref<engine::Node> go;
    float endTime = 0;  // unscaled
};

class TopEffectUI : public UIWindow {
public:
    // One that plays already for the same source is not played again; an empty source does not count.
    void PlayUIEffect(std::uint32_t effectId, engine::Vec3 position, const std::string& source);

    UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
    bool IsOnlySeen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NoneType; }

protected:
    void ScriptGenerator() override { Bind(m_rectTopAnchors, "m_rectTopAnchors"); }
    void OnUpdate() override;

private:
    bool CheckRepeat(std::uint32_t effectId, const std::string& source) const;
    std::vector<TopEffectData> m_effectList;
    float m_lastTime = 0;
    Ref<Node> m_rectTopAnchors;
};

class TopEffectUIMgr : public Singleton<TopEffectUIMgr> {
public:
    // `position`: from the upper right corner, where the counters stand.
    void PlayUIEffect(std::uint32_t effectId, engine::Vec3 position, const std::string& source);
};
