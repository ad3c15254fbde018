/*
 * Sets out a random choice of breads and lets one finger at a time carry them into a basket. The
 * bread itself is hidden during the drag, and m_moveFoodItem stands in for it, placed by OnUpdate
 * from the touch with the id m_finger. OnEndDrag either passes the bread to Collect or shows it
 * again and sends it home. A bread's MoveIndex is its place in m_foodItems and also that of its
 * counterpart in m_targetItems, so both lists must keep the same order.
 */
#include "CollectFoodGameUI.h"

#include <algorithm>
#include <numeric>

#include "Feedback.h"
#include "Finger.h"
#include "FoodItem.h"
#include "TargetItem.h"
#include "core/GameTimerMgr.h"
#include "engine/Random.h"
#include "events/IMiniGameUI.h"
#include "ui/AudioSys.h"

static const RegisterWindow<CollectFoodGameUI> registered;

void CollectFoodGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rectTrans, "m_rectTrans");
    Bind(m_rectTarget, "m_rectTrans/m_rectTarget");
    Bind(m_tfTargetNode, "m_rectTrans/m_rectTarget/m_tfTargetNode");
    Bind(m_itemTargetBoard, "m_rectTrans/m_rectTarget/m_tfTargetNode/m_itemTargetBoard");
}
// It has to be hidden at first, because a visible one means that a drag is under way and makes
// OnBeginDrag refuse.
void CollectFoodGameUI::BindMemberProperty() { m_moveFoodItem = CreateWidgetByTemplate<FoodItem>(FindChild("m_rectTrans/m_itemBoardOne"), m_rectTrans, false); }
void CollectFoodGameUI::RegisterEvent() { AddUIEvent(IMiniGameUI_Event::OnCollectionFoodEndDrag, {this, &CollectFoodGameUI::OnEndDrag}); }
void CollectFoodGameUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_waitTaskTimer); }

void CollectFoodGameUI::OnInitDataAction() {
    constexpr std::size_t kUsual = 3;
    const auto config = Config();
    if (!config) return;
    std::vector<std::string> boards;
    for (const char* number : {"One", "Two", "Three", "Four", "Five", "Six"}) boards.push_back(std::string("m_rectTrans/m_itemBoard") + number);
    // 0 stands for the usual 3, and 8 would be cut to the 6 boards there are. Without that limit
    // the draw below would run out of kinds.
    const std::size_t wanted = config->Param[0] == 0 ? kUsual : std::min(static_cast<std::size_t>(config->Param[0]), boards.size());

    AdjustIconNum(m_targetItems, static_cast<int>(wanted), m_tfTargetNode, m_itemTargetBoard);
    std::vector<std::size_t> kinds(boards.size());
    std::iota(kinds.begin(), kinds.end(), 0u);
    while (m_foodItems.size() < wanted) {
        // Drawn without repeats, since each kind leaves the list. After 4 is taken from 0 to 5,
        // the list is 0, 1, 2, 3, 5, and position 4 now yields kind 5. The erase comes last, as it
        // invalidates the iterator.
        const auto drawn = kinds.begin() + engine::RandomInt(0, static_cast<std::int32_t>(kinds.size()));
        const auto bread = CreateWidget<FoodItem>(boards[*drawn]);
        bread->InitFoodParam(*drawn, m_foodItems.size());
        // The grip is taken at the press, so that OnBeginDrag can tell the finger that holds this
        // bread from another one.
        bread->node()->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Down,
                                                             {this, [bread](engine::PointerData& finger) { bread->grip.Take(finger); }});
        bread->BindBeginDragEvent({this, &CollectFoodGameUI::OnBeginDrag});
        // The size is still the index of the new bread here; after push_back it would point one
        // target too far.
        m_targetItems[m_foodItems.size()]->Init(*drawn);
        m_foodItems.push_back(bread);
        kinds.erase(drawn);
    }
}

void CollectFoodGameUI::OnBeginDrag(FoodItem& bread, engine::PointerData& pointer) {
    // Refused while another bread is carried, for a finger that does not hold this one, and for a
    // press that began inside the basket.
    if (m_moveFoodItem->Visible() || !bread.grip.Is(pointer) || Finger::IsIn(*m_rectTarget, pointer.pressPosition)) return;
    m_finger = pointer.id;
    bread.Show(false);
    m_moveFoodItem->InitFoodParam(bread.Index(), bread.MoveIndex());
    m_moveFoodItem->SetImage();
    m_moveFoodItem->Show(true);
    OnDrag();
}
void CollectFoodGameUI::OnUpdate() { OnDrag(); }
void CollectFoodGameUI::OnDrag() {
    const engine::Touch* finger = engine::Input::Instance().FindTouch(m_finger);
    if (finger && m_moveFoodItem->Visible()) m_moveFoodItem->node()->SetAnchoredPosition(Finger::PlaceIn(*m_rectTrans, finger->position));
}

// At every release of a finger, also of one that only rested on the screen.
void CollectFoodGameUI::OnEndDrag() {
    const engine::Touch* finger = engine::Input::Instance().FindTouch(m_finger);
    // While the carrying finger is still down, the release was another's and the drag goes on. A
    // finger no longer known to the input ends the drag too, but then the bread goes home, as
    // there is no position to test.
    if (!m_moveFoodItem->Visible() || (finger && !finger->IsOver())) return;
    m_moveFoodItem->Show(false);
    FoodItem& bread = *m_foodItems[m_moveFoodItem->MoveIndex()];
    if (finger && Finger::IsIn(*m_rectTarget, finger->position)) return Collect(bread);
    bread.Show(true);
    Feedback::ComeHome(bread.node(), m_moveFoodItem->node()->AnchoredPosition());
}

void CollectFoodGameUI::Collect(const FoodItem& bread) {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCollectFood);
    m_targetItems[bread.MoveIndex()]->SetTarget();
    // With 3 breads the first two stop here and the third wins. A configured wait of 0 becomes 1.
    if (++m_collected < m_foodItems.size()) return;
    m_isWon = true;
    const float wait = Config()->Param[1];
    m_waitTaskTimer = GameTimerMgr::Instance().CreateOnceTimer("OnEffectFinish", wait == 0 ? 1 : wait, {this, &CollectFoodGameUI::OnTaskComplete});
}
