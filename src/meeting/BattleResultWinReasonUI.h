// For three seconds after a match: why it ended. Then the result screen goes on.
#pragma once
#include <memory>

#include "core/GameTimer.h"
#include "ui/UIWindow.h"

namespace engine {
class Outline;
}
namespace net {
struct CSBattleEndNotify;
}

class BattleResultWinReasonUI : public UIWindow {
public:
    void Init(std::shared_ptr<const net::CSBattleEndNotify> notify);
    ModalType GetModalType() const override { return ModalType::NormalType; }
    bool OnBackKey() override { return true; }  // it goes by itself, and opens the result's next page
    void PlayCloseAudio() override {}

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void ShowWinReason(const net::CSBattleEndNotify& notify);
    void ShowTimer();
    void OnTimeUp();

    Ref<Image> m_imgWinTipBg, m_imgWinTip;
    Ref<Label> m_textWinTip;
    Ref<engine::Outline> m_winTipOutline;
    Ref<GameTimer> m_gameChangeTimer;
};
