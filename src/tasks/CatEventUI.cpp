/*
 * Counts the time a finger spends stroking and shows a happier picture after each full interval,
 * until the five pictures are used up. OnPointerDown arms the game and notes the finger; from then
 * on OnUpdate follows that finger by its id and hands its position to Stroke. Stroke moves the
 * hand, prolongs the hearts, fills the heart image and ends the task once m_curIndex reaches
 * kTimes.
 */
#include "tasks/CatEventUI.h"

#include "core/GameTime.h"
#include "engine/Image.h"
#include "engine/Input.h"
#include "engine/Tween.h"
#include "tasks/Finger.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<CatEventUI> registered;

namespace {
constexpr const char* kHappier[] = {"pic_lumao2", "pic_lumao4", "pic_lumao5", "pic_lumao6", "pic_lumao8"};
constexpr std::int32_t kTimes = std::ssize(kHappier);
}  // namespace

void CatEventUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_imgClick, "BG/m_imgClick");
    Bind(m_hand, "BG/Hand");
    Bind(m_tfHeart, "BG/m_tfHeart");
    Bind(m_imgHeart, "BG/m_tfHeart/m_imgHeart");
    constexpr std::uint32_t kEffectPurr = 28;
    m_goEffect = CreateEffect(kEffectPurr, m_tfHeart);
    m_goEffect->SetActive(false);
    // The hand listens as well, so a finger that comes down on it starts the stroking just as one
    // on the picture does.
    for (const Ref<Node>& touched : {Ref<Node>(&m_imgClick->Owner()), m_hand})
        touched->GetOrAdd<engine::EventTrigger>()->Add(engine::PointerEvent::Down, {this, &CatEventUI::OnPointerDown});
}

void CatEventUI::OnCreate() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCatSad); }

void CatEventUI::OnInitDataAction() {
    const auto config = Config();
    // A value below 1 leaves the interval at its default of 2.
    if (config && config->Param[0] >= 1) m_intervalTime = config->Param[0];
}

void CatEventUI::OnPointerDown(engine::PointerData& data) {
    m_isTouched = true;
    m_finger = data.id;
    m_lastPos = data.position;
}

void CatEventUI::OnUpdate() {
    const engine::Input& input = engine::Input::Instance();
    for (const engine::Touch& touch : input.Touches())  // once touched, the cat is stroked from anywhere
        if (m_isTouched && touch.phase == engine::TouchPhase::Began && !input.FindTouch(m_finger)) m_finger = touch.id;
    if (const engine::Touch* finger = input.FindTouch(m_finger); finger && !m_isDone) Stroke(finger->position);
    // Stroke pushes m_effTime a quarter of a second ahead, so the hearts outlast short pauses
    // instead of flickering. The node is touched only when its state has to change.
    if (const bool happy = m_effTime > GameTime::time; happy != m_goEffect->Active()) m_goEffect->SetActive(happy);
}

void CatEventUI::Stroke(engine::Vec2 finger) {
    m_hand->SetLocalPosition(engine::Vec3(Finger::PlaceIn(*m_hand->Parent(), finger)));
    constexpr float kResting = 10, kHeartsStay = 0.25f;
    // The way is measured from where the finger came down, not from the last frame. Up to 10 away
    // the hand still follows, but no time is counted.
    if (Length(finger - m_lastPos) <= kResting) return;
    m_effTime = GameTime::time + kHeartsStay;
    m_fisrtInterval += GameTime::deltaTime;
    if (m_fisrtInterval >= m_intervalTime) {
        m_fisrtInterval = 0;
        // The index stays within the array, because the fifth picture sets m_isDone below and
        // OnUpdate then no longer calls Stroke.
        DSpriteHelper::SetSprite(m_imgClick, kHappier[m_curIndex++]);
    }
    m_holdTime += GameTime::deltaTime;
    // With an interval of 2 and five pictures the heart is full after 10 seconds of stroking. Each
    // reset above drops a fraction of a frame, so the end hangs on the picture count and not on
    // this sum.
    m_imgHeart->SetFillAmount(m_holdTime / (m_intervalTime * kTimes));
    if (m_curIndex < kTimes) return;
    m_isDone = true;
    HeadJump();
    TaskComplete(true, 1, true);
}

void CatEventUI::HeadJump() {
    m_hand->SetActive(false);
    engine::Tween::Scale(m_tfHeart, {1.25f, 1.25f, 1}, 0.3f).PingPong();
    engine::Tween::MoveLocalY(&m_imgClick->Owner(), m_imgClick->Owner().LocalPosition().y + 24, 0.2f).SetEase(engine::Ease::OutQuad).PingPong();
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCatHappy);
}
