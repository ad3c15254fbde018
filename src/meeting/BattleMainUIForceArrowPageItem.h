// An arrow to a place of the map. It stands over it, or at the edge of the screen towards it, clear of what is to be read
// and touched there, and shrinks as the player comes near.
#pragma once
#include <span>

#include "core/GameTimer.h"
#include "core/VyxVector3.h"
#include "ui/UIWindowWidget.h"

class BattleMainUIForceArrowPageItem : public UIWindowWidget {
public:
    BattleMainUIForceArrowPageItem();
    void SetArrowState(bool flash);
    void SetTargetPos(const VyxVector3& target, float width, float height);  // and the size of the page
    void UpdateItemPos(std::span<const engine::Rect> covered);               // on the page

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void PlacePicture(engine::Vec2 target, float distance, std::span<const engine::Rect> covered);
    engine::Vec2 HalfPage() const;
    engine::Vec2 KeepOnPage(engine::Vec2 place) const;
    engine::Vec2 FreePlace(engine::Vec2 wished, float size, std::span<const engine::Rect> covered) const;
    void Flash();

    Ref<Image> m_imgArrow;
    VyxVector3 m_targetPos;
    float m_parentWidth = 0, m_parentHeight = 0;
    bool m_bPlayArrowImg = false, m_bCurArrowIsYellow = false;
    const float MAX_SIZE_DISTANCE;  // from there on it has its full size
    Ref<GameTimer> m_timer;
};
