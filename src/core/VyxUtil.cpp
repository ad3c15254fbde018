/*
 * Carries out the shared helpers: it reports failed server messages to the player and the log,
 * hands objects back to the resource layer, sets layers through a tree of nodes and strips colour
 * tags.
 */
#include "core/VyxUtil.h"

#include "core/DLogger.h"
#include "core/TextConfigMgr.h"
#include "engine/Text.h"
#include "resources/DResources.h"
#include "ui/UISys.h"

// Both failures at once are told twice.
void VyxUtil::TellError(CSMsgResult result, bool hasMessage, std::string_view type) {
    const std::string tip = TextConfigMgr::Instance().GetText(ID_LABEL_NETWORK_ERROR);
    const std::string fullName = engine::ReplaceAll(type, "::", ".");
    if (!hasMessage) {
        UISys::Mgr().ShowTipMsg(tip);
        DLogger::Error("package {0} null!", fullName);
    }
    if (result != CSMsgResult::NoError) {
        UISys::Mgr().ShowTipMsg(tip);
        DLogger::Error("package {0} error!", fullName);
    }
}

void VyxUtil::SafeDestroy(engine::Ref<engine::Ending> obj) { DResources::DestroyObject(std::move(obj)); }

void VyxUtil::SafeDestroy(engine::Ref<engine::Node> go, bool bDetach) {
    if (!go) return;
    // Must come before the node is given away, so that its old parent no longer counts it as a
    // child.
    if (bDetach) go->SetParent(nullptr);
    DResources::DestroyObject(go);
}

void VyxUtil::SetLayer(engine::Ref<engine::Node> go, std::int32_t layer, std::int32_t childLayer) {
    if (!go) return;
    go->SetLayer(layer);
    // SetLayer(go, 5, 8) gives go 5 and its children 8. They are called without a child layer, so
    // 8 passes on to everything deeper.
    const std::int32_t below = childLayer ? childLayer : layer;
    for (const auto& child : go->Children()) SetLayer(child, below);
}

void VyxUtil::CollectGC() { DResources::CollectGC(); }

std::string VyxUtil::StripColorGrammar(std::string_view text) {
    constexpr std::string_view kBegin = "<color=", kEnd = "</color>";
    if (!text.starts_with(kBegin) || !text.ends_with(kEnd)) return std::string(text);
    std::string plain = engine::ReplaceAll(text, kBegin, "");
    // "<color=red>Hi</color>" is "red>Hi</color>" by now, and this cuts it to "Hi</color>". A '>'
    // is always found, since the closing tag has one.
    plain.erase(0, plain.find('>') + 1);
    return engine::ReplaceAll(plain, kEnd, "");
}
