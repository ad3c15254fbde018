/*
 * Scatters two footprints over the mask's area and leaves the rubbing to EraseGameUI.
 */
#include "tasks/JiaoYinGameUI.h"

#include "engine/Random.h"

static const RegisterWindow<JiaoYinGameUI> registered;

void JiaoYinGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_rimgMask, "BG/Mask/m_rimgMask");
    Bind(m_rectJiaoYin1, "BG/Mask/m_rectJiaoYin1");
    Bind(m_rectJiaoYin2, "BG/Mask/m_rectJiaoYin2");
}

void JiaoYinGameUI::OnCreate() {
    // Both are placed anew until their distance is at least the height of the first print. The
    // mask must be large enough for that, or the loop would not end.
    do {
        for (const Ref<Node>& print : {m_rectJiaoYin1, m_rectJiaoYin2}) print->SetLocalPosition(RandomJiaoYinPos(*print));
    } while (Length(m_rectJiaoYin1->LocalPosition() - m_rectJiaoYin2->LocalPosition()) < m_rectJiaoYin1->Size().y);
}

engine::Vec3 JiaoYinGameUI::RandomJiaoYinPos(const Node& print) const {
    const auto within = [](float room) {
        // A print may move half the free room each way: 300 less 100 leaves 200, so up to about
        // 100 from the middle.
        const std::int32_t half = engine::ToInteger<std::int32_t>(room) / 2;
        return static_cast<float>(engine::RandomInt(-half, half));
    };
    const engine::Vec2 room = m_rimgMask->Size() - print.Size();
    return {within(room.x), within(room.y), 0};
}

void JiaoYinGameUI::GameComplete() {
    // Asks for no automatic closing, so the window goes at once, without wait or shrinking.
    TaskComplete(false, 0, true);
    Close();
}
