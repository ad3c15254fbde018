/*
 * Shows the player's model and has EraseGameUI run the wiping.
 */
#include "tasks/LookMagicMirrorGameUI.h"

#include "battle/UIActorWidget.h"

static const RegisterWindow<LookMagicMirrorGameUI> registered;

void LookMagicMirrorGameUI::OnInitDataAction() {
    CreateWidget<UIActorWidget>("BG/PlayMode/m_rectModelNode")->UpdateMainPlayerModel();
    EraseGameUI::OnInitDataAction();
}

EraseGameUI::Cover LookMagicMirrorGameUI::GetCover() const {
    // Looked up anew at each call, at setup and at a press, so the nodes need no fields.
    const Ref<Node> mask = FindChild("BG/MaskMode/m_tfMaskNode");
    return {mask->Find("m_rimgMask"), {mask->Find("m_rectRushArea")}, 1, SysEffectSoundID::TouchMirror};
}
