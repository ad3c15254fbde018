// Before a match begins: the card with which its owner plays as a wolf. Its button uses it at once; a press on the card
// flips it and asks.
#pragma once
#include <memory>

#include "ui/UIWindowWidget.h"

namespace net {
struct CSNotifyUseBattleSideCard;
}

class UniversalIndentityCardUI : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnVisible() override;
    void OnHidden() override { StopMoving(); }
    void OnDestroy() override { StopMoving(); }

private:
    void ToggleIdentityCard(std::int32_t side);
    void Flip(float degrees, Handler<> done);
    void StopFlip();
    void StopMoving();
    void ShowConfirm();
    void ShowInfo();
    void OnBattleSideCardNumChanged(std::shared_ptr<const net::CSNotifyUseBattleSideCard> data);

    void Hide() { Show(false); }
    void OnClickWolfSideBtn();
    void OnClickUseBtn();
    void OnClickConfirmUseBtn();
    void OnClickCancelUseBtn() { ToggleIdentityCard(m_clickSide); }

    Ref<Button> m_btnWolfSide, m_btnUse;
    Ref<Node> m_tfConfirmUse, m_tfInfoPanel;
    Ref<Label> m_textConfirmUse, m_textWolfNum;
    bool m_clickSelect = true;  // face up
    std::int32_t m_clickSide = 0;
    std::int32_t m_tweenId = 0, m_callTweenId = 0;
    bool m_lies = true;  // it can be flipped
    float m_rotateAngle = 540, m_rotateTime = 0.3f;
    engine::Vec3 m_cardRotatePoint{55, 0, 0};
    engine::Vec2 m_faceUpPos;
};
