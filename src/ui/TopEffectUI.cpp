#include "TopEffectUI.h"

#include <algorithm>

#include "UIEffectHelper.h"
#include "UIEffectSortingLayer.h"
#include "UISys.h"
#include "core/DEngineUtil.h"
#include "core/GameTime.h"
#include "resources/CommonEffectConfigMgr.h"

static const RegisterWindow<TopEffectUI> registered;

void TopEffectUIMgr::PlayUIEffect(std::uint32_t effectId, engine::Vec3 position, const std::string& source) {
    UISys::Mgr().ShowWindow<TopEffectUI>()->PlayUIEffect(effectId, position, source);
}

bool TopEffectUI::CheckRepeat(std::uint32_t effectId, const std::string& source) const {
    return !source.empty() && std::any_of(m_effectList.begin(), m_effectList.end(),
                                          [&](const TopEffectData& playing) { return playing.effectId == effectId && playing.source == source; });
}

void TopEffectUI::PlayUIEffect(std::uint32_t effectId, engine::Vec3 position, const std::string& source) {
    if (CheckRepeat(effectId, source)) return;
    auto config = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId);
    Ref<Node> effect = config ? UIEffectHelper::CreateUIEffectGo(config->EffectPath, m_rectTopAnchors) : nullptr;
    if (!effect) return;
    effect->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
    effect->SetLocalScale(effect->LocalScale() * config->Scale);
    effect->SetLocalPosition(position);
    m_effectList.push_back({source, effectId, effect, GameTime::unscaledTime + config->DurTime});
}

void TopEffectUI::OnUpdate() {
    const float now = GameTime::unscaledTime;
    for (std::size_t i = m_effectList.size(); i-- > 0;) {
        TopEffectData& playing = m_effectList[i];
        if (playing.endTime <= now) {
            UIEffectHelper::DestroyGoUiEffect(playing.go);
            m_effectList.erase(m_effectList.begin() + static_cast<std::ptrdiff_t>(i));
        } else if (engine::Clock::TimeScale() == 0 && playing.go) {
            DEngineUtil::UnscaleUpdate(*playing.go, now - m_lastTime);
        }
    }
    m_lastTime = now;
}
