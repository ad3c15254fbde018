/*
 * Creates effect nodes below a parent and destroys them. Creation by number finds the table row,
 * goes through creation by path, and then applies the row's scale.
 */
#include "UIEffectHelper.h"

#include "LocalizationManager.h"
#include "core/VyxUtil.h"
#include "resources/CommonEffectConfigMgr.h"
#include "resources/DResources.h"

using engine::Node;
using engine::Ref;

Ref<Node> UIEffectHelper::CreateUIEffectInst(const std::string& path, Ref<Node> parent) {
    const LocalizationManager& languages = LocalizationManager::Instance();
    // Some languages have their own template, so the path is exchanged before loading.
    Ref<Node> effect = DResources::AllocNode(languages.NeedTranslate() ? languages.GetResTransPath(path) : path);
    if (!effect) return nullptr;
    effect->SetParent(parent, false);
    // Whatever placement the template had is dropped, so each effect starts at its parent's
    // origin.
    effect->SetLocalScale({1, 1, 1});
    effect->SetLocalPosition({});
    effect->SetLocalEuler({});
    effect->SetActive(true);
    return effect;
}

Ref<Node> UIEffectHelper::CreateUIEffectGoById(std::uint32_t effectId, Ref<Node> parent, bool) {
    auto config = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId);
    Ref<Node> effect = config ? CreateUIEffectInst(config->EffectPath, parent) : nullptr;
    // The scale was just set to 1, so a row with 2 gives 2.
    if (effect) effect->SetLocalScale(effect->LocalScale() * config->Scale);
    return effect;
}

void UIEffectHelper::DestroyGoUiEffect(Ref<Node> go) {
    if (go) VyxUtil::SafeDestroy(go, true);
}
