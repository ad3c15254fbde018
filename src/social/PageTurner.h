// Pages side by side. A finger, a mouse's wheel or two buttons turn them, dots show where one is.
#pragma once
#include "ui/UIWindowWidget.h"

class FriendListPageStateItem;
namespace engine {
struct PointerData;
}

class PageTurner : public UIWindowWidget {
public:
    // The page shown stays, though there may be fewer now.
    void SetPageNum(std::int32_t pageNum);

protected:
    void ScriptGenerator() override;
    void OnUpdate() override;
    Ref<Node> m_tfRoot;  // of the pages

private:
    void AttrPageMoveTo(std::int32_t index);
    void Turn(std::int32_t by);
    void OnWheel(float notches);
    void OnClickLeftBtn() { Turn(-1); }
    void OnClickRightBtn() { Turn(1); }
    void OnScrollBeginDrag(engine::PointerData& data);
    void OnScrollEndDrag(engine::PointerData& data);
    void SetPageItemState();

    Ref<ScrollView> m_scrollViewPage;
    Ref<Node> m_tfPageState, m_itemPageState;
    Ref<Button> m_btnLeft, m_btnRight;
    std::vector<Ref<FriendListPageStateItem>> m_groupsPageItems;
    std::int32_t m_pageNum = 0, m_showAttrIndex = 0;
    bool m_bForceMove = false;
    float m_startMoveTime = 0;  // how much of the move is done
    float m_oldNormalizePos = 0, m_nowNormalizePos = 0, m_startDragPos = 0;
};
