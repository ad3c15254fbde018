// Books that glow are to be taken from a shelf.
#pragma once
#include "tasks/MiniGameBaseUI.h"
#include "tasks/TakeBookItem.h"

class TakeBookGameUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void BindMemberProperty() override;
    void OnInitDataAction() override;

private:
    void ShowRandomBook();
    void OnClickBook(TakeBookItem& book);
    void TweenCompleteCb();

    std::vector<Ref<TakeBookItem>> m_takeBookItems;
    std::int32_t m_loopNum = 1;  // books still to take
    std::int32_t m_curIndex = -1;
    bool m_canClick = true;
};
