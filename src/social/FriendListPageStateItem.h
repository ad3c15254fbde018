// The dot that stands for a page.
#pragma once
#include "ui/UIWindowWidget.h"

class FriendListPageStateItem : public UIWindowWidget {
public:
    void Init(std::int32_t page) { m_curPage = page; }
    void SetState(std::int32_t shownPage);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgState;
    std::int32_t m_curPage = 0;
};
