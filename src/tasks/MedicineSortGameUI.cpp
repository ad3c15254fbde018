/*
 * Loose bottles are dragged to their shelves, with a kind from 0 to 2 as the index that ties
 * bottle and shelf together. During a drag the bottle itself is hidden, and one shared copy
 * follows the finger. Whether that copy is visible is the state of the drag: OnBeginDrag shows it,
 * and OnEndDrag hides it, then fills the shelf or sends the bottle home. After the last bottle a
 * timer runs before the task completes.
 */
#include "MedicineSortGameUI.h"

#include "DrugItemGroup.h"
#include "DrugMoveItem.h"
#include "Feedback.h"
#include "Finger.h"
#include "core/GameTimerMgr.h"
#include "events/IMiniGameUI.h"
#include "ui/AudioSys.h"

static const RegisterWindow<MedicineSortGameUI> registered;

void MedicineSortGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rectBG, "m_rectBG");
    Bind(m_tfGroupNode, "m_rectBG/m_tfGroupNode");
    Bind(m_itemDrugGourp, "m_rectBG/m_tfGroupNode/m_itemDrugGourp");
}
// Made after the first bottle and put under m_rectBG, in whose space OnDrag places it.
// CopyMoveDrugParam gives it the right picture for each drag.
void MedicineSortGameUI::BindMemberProperty() { m_moveDrugItem = CreateWidgetByTemplate<DrugMoveItem>(FindChild("m_rectBG/m_itemDrugOne"), m_rectBG, false); }
void MedicineSortGameUI::RegisterEvent() { AddUIEvent(IMiniGameUI_Event::OnMedicineSortEndDrag, {this, &MedicineSortGameUI::OnEndDrag}); }
void MedicineSortGameUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_waitTaskTimer); }

void MedicineSortGameUI::OnInitDataAction() {
    constexpr const char* kBottles[] = {"m_rectBG/m_itemDrugOne", "m_rectBG/m_itemDrugTwo", "m_rectBG/m_itemDrugThree"};
    AdjustIconNum(m_drugItemGroups, std::ssize(kBottles), m_tfGroupNode, m_itemDrugGourp);
    for (std::int32_t kind = 0; kind < std::ssize(kBottles); ++kind) {
        m_drugItemGroups[static_cast<std::size_t>(kind)]->InitGroup(kind);
        const auto bottle = CreateWidget<DrugMoveItem>(kBottles[kind]);
        bottle->CopyMoveDrugParam(kind);
        // The grip is taken at the press already, so that OnBeginDrag can tell the finger that
        // holds the bottle from a later one.
        bottle->node()->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Down,
                                                              {this, [bottle](engine::PointerData& finger) { bottle->grip.Take(finger); }});
        bottle->BindBeginDragEvent({this, &MedicineSortGameUI::OnBeginDrag});
        m_drugMoveItems.push_back(bottle);
    }
}

void MedicineSortGameUI::OnBeginDrag(DrugMoveItem& bottle, engine::PointerData& pointer) {
    if (m_moveDrugItem->Visible() || !bottle.grip.Is(pointer)) return;  // another finger is at it
    m_finger = pointer.id;
    bottle.Show(false);
    m_moveDrugItem->CopyMoveDrugParam(bottle.TargetGourpIndex());
    m_moveDrugItem->Show(true);
    // Places the copy at once; until the next update it would otherwise show where the last drag
    // left it.
    OnDrag();
}
// The place is read from the touch each frame, so following does not depend on drag events.
void MedicineSortGameUI::OnUpdate() { OnDrag(); }
void MedicineSortGameUI::OnDrag() {
    const engine::Touch* finger = engine::Input::Instance().FindTouch(m_finger);
    if (finger && m_moveDrugItem->Visible()) m_moveDrugItem->node()->SetAnchoredPosition(Finger::PlaceIn(*m_rectBG, finger->position));
}

// At every release of a finger, also of one that only rested on the screen.
void MedicineSortGameUI::OnEndDrag() {
    const engine::Touch* finger = engine::Input::Instance().FindTouch(m_finger);
    // The event does not say which finger was lifted. If the dragging one is still down, it was
    // another; if its touch is gone, the drag is over too.
    if (!m_moveDrugItem->Visible() || (finger && !finger->IsOver())) return;
    const auto kind = static_cast<std::size_t>(m_moveDrugItem->TargetGourpIndex());
    // Ends the drag before anything else, so a further release finds nothing to do.
    m_moveDrugItem->Show(false);
    const Ref<Node> place = m_drugItemGroups[kind]->GetTargetDrugRect();
    // A touch that is gone has no position to test, so the bottle goes home as after a miss.
    if (!place || !finger || !Finger::IsIn(*place->Parent(), finger->position)) {  // anywhere on its shelf
        m_drugMoveItems[kind]->Show(true);
        // Bottle and copy both lie under m_rectBG, so the copy's last place can serve as the start
        // of the flight.
        return Feedback::ComeHome(m_drugMoveItems[kind]->node(), m_moveDrugItem->node()->AnchoredPosition());
    }
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameSortMedicine);
    // The loose bottle stays hidden from now on.
    m_drugItemGroups[kind]->MoveFinish();
    if (++m_moveFinishNum < m_drugMoveItems.size()) return;
    // Closing the window during the wait still counts as a win.
    m_isWon = true;
    const auto config = Config();
    m_waitTaskTimer = GameTimerMgr::Instance().CreateOnceTimer("WaitingClose", config ? config->Param[0] : 0, {this, &MedicineSortGameUI::OnTaskComplete});
}
