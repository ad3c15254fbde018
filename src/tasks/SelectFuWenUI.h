// A wheel of runes: the arrow spins and comes to rest at the rune that the stone of the next step bears.
#pragma once
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"

class SelectFuWenUIItem;

class SelectFuWenUI : public MiniGameBaseUI {
public:
    void SetSelectFuWenID(std::int32_t id) { m_selectFuWenID = id; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void ResetAnimData();
    void FlashArrowShow();
    void ShowArrow(bool lit);
    void ArrowRotateZ(float delta);
    void OnClickArrowBtn();
    void OnTaskDataChange();
    void Slow(float speed);
    void InitSelectFuWenAnimData();
    void AnimPlayOverEvent();
    void GameOver();
    void DestroyTimer();

    Ref<Node> m_tfFuWenNode, m_itemFuWen;
    std::vector<Ref<SelectFuWenUIItem>> m_itemList;
    Ref<Image> m_imgArrow;
    std::int32_t m_selectFuWenID = 0;  // 0: not known yet
    float m_targetArrowRotation = 0;
    bool m_bPlayRotation = false, m_bInitStopData = false, m_isReqTaskComplete = false, m_curStateIsFlash = false;
    // Seconds, degrees a second, and degrees a second in a second.
    float m_playTime = 0, m_maxPlayTime = 0, m_playASpeed = 0, m_maxPlaySpeed = 0;
    float m_stopTime = 0, m_stopNeedTime = 0, m_stopaSpeed = 0, m_flashTime = 0;
    std::uint32_t m_soundId = 0;
    Ref<GameTimer> m_arrowTimer, m_closeTimer;
};
