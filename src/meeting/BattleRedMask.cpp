/*
 * Sets the mask to its configured lowest alpha first, so that the endless tween swings between
 * that and the highest one.
 */
#include "BattleRedMask.h"

#include "engine/Image.h"
#include "engine/Tween.h"
#include "resources/ParamConfigMgr.h"

static const RegisterWindow<BattleRedMask> registered;

void BattleRedMask::OnCreate() {
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    m_imgMask->SetAlpha(params.GetFloatParam(FuncIdDef::BattleRedMaskMinAlpha));
    engine::Tween::Alpha(&m_imgMask->Owner(), params.GetFloatParam(FuncIdDef::BattleRedMaskMaxAlpha), params.GetFloatParam(FuncIdDef::BattleRedMaskLoopTime))
        .PingPong();
}
