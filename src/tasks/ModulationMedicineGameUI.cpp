/*
 * Draws at random which of two bottles is wanted, shows it as a picture and waits for the player
 * to press the right one. That press starts the pour, and a chain of one-shot timers then takes
 * the vessel through its colours until the task is completed. The drawn type also picks the
 * effects and vessel animations, and one timer member serves all the steps, since each is set only
 * when the one before has fired.
 */
#include "ModulationMedicineGameUI.h"

#include "core/GameTimerMgr.h"
#include "engine/Animation.h"
#include "engine/Image.h"
#include "engine/PointerEvents.h"
#include "engine/Random.h"
#include "ui/AudioSys.h"
#include "ui/DSpriteHelper.h"
#include "ui/DUIUitl.h"
#include "ui/UIEffectHelper.h"

static const RegisterWindow<ModulationMedicineGameUI> registered;

void ModulationMedicineGameUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_targetBottleAnim, "BG/m_tfLeft");
    Bind(m_goSkeletonObject, "BG/m_tfLeft/m_goSkeletonObject");
    Bind(m_tfEffNode, "BG/m_tfLeft/m_tfEffNode");
    Bind(m_imgCollect, "BG/m_tfRight/m_imgCollect");
}

void ModulationMedicineGameUI::BindMemberProperty() {
    BindBottle(MedicineType::Blue, "BG/m_tfRight/m_tfAnimBlue", "m_tfChildBlueAnim", "m_goblueClick", "m_goClickBlue");
    BindBottle(MedicineType::Yellow, "BG/m_tfRight/m_tfAnimYellow", "m_tfChildYellowAnim", "m_goYellowClick", "m_goClickYellow");
    PlayVessel("hong");
    // The animations stand still from the start, here and in BindBottle, until Pour enables them.
    m_targetBottleAnim->SetEnabled(false);
    m_tfEffNode->SetActive(false);
}

void ModulationMedicineGameUI::BindBottle(MedicineType type, const std::string& path, std::string_view child, std::string_view light,
                                          std::string_view touchArea) {
    const Ref<Node> node = FindChild(path);
    const Bottle bottle{type, node->Get<engine::Animation>(), node->Get<engine::Animation>(child), node->Find(light)};
    bottle.anim->SetEnabled(false);
    bottle.childAnim->SetEnabled(false);
    const auto fingers = node->Find(touchArea)->GetOrAdd<engine::EventTrigger>();
    // The handlers hold their own copy of the bottle, because the local one is gone when
    // BindBottle returns.
    fingers->Add(engine::PointerEvent::Down, {this, [this, bottle](engine::PointerData&) { OnPress(bottle); }});
    fingers->Add(engine::PointerEvent::Up, {this, [bottle](engine::PointerData&) { bottle.light->SetActive(false); }});
}

void ModulationMedicineGameUI::OnInitDataAction() {
    if (!Config()) return;
    // The upper bound is left out, so this gives 1 or 2, Blue or Yellow. Without a config the type
    // stays None, which no bottle has, so the pour and its read of Param are not reached.
    m_medicineType = static_cast<MedicineType>(engine::RandomInt(1, 3));
    DSpriteHelper::SetSprite(m_imgCollect, m_medicineType == MedicineType::Blue ? "icon_jy_paperc_3" : "icon_jy_paperc_2");
}
// Drops the step still pending, which would otherwise call into a window that is gone.
void ModulationMedicineGameUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

// ---- the bottles

void ModulationMedicineGameUI::OnPress(const Bottle& bottle) {
    // Once the right bottle is pressed, further presses do nothing. A wrong one only lights up
    // while the finger is down, and the player may try again.
    if (m_finish) return;
    bottle.light->SetActive(true);
    if (bottle.type != m_medicineType) return;
    m_finish = m_isWon = true;
    Pour(bottle);
}

void ModulationMedicineGameUI::Pour(const Bottle& bottle) {
    constexpr std::uint32_t kBlueEffects[] = {42, 43}, kYellowEffects[] = {44, 45};
    const bool isBlue = bottle.type == MedicineType::Blue;
    // Both lists need the same length, or the conditional would no longer yield an array that the
    // loop can walk.
    for (const std::uint32_t effect : isBlue ? kBlueEffects : kYellowEffects) UIEffectHelper::CreateUIEffectGoById(effect, m_tfEffNode);
    m_tfEffNode->SetActive(true);
    for (const auto& animation : {bottle.anim, bottle.childAnim, m_targetBottleAnim}) animation->SetEnabled(true);
    if (isBlue) AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameMedicineOne);
    After(0, &ModulationMedicineGameUI::OnPourAnimFinish);
}

// ---- the vessel changes its colour

void ModulationMedicineGameUI::PlayVessel(const std::string& animation) const { DUIUitl::PlayAnimation(m_goSkeletonObject, animation, true); }

void ModulationMedicineGameUI::After(std::size_t param, void (ModulationMedicineGameUI::*step)()) {
    const float seconds = Config()->Param[param];
    // A configured time of 0 becomes one second. With Param 0, 2 and 1 the steps wait 1, 2 and 1
    // seconds, so the task completes about 4 seconds after the press.
    m_timer = GameTimerMgr::Instance().CreateOnceTimer("ModulationMedicine", seconds == 0 ? 1 : seconds, {this, step});
}
void ModulationMedicineGameUI::OnPourAnimFinish() {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameMedicineTwo);
    // For Blue the vessel goes from hong through hongbianzi to zi, for Yellow through
    // hongbianhuang to huang.
    PlayVessel(m_medicineType == MedicineType::Blue ? "hongbianzi" : "hongbianhuang");
    After(1, &ModulationMedicineGameUI::OnTaskFinish);
}
void ModulationMedicineGameUI::OnTaskFinish() {
    PlayVessel(m_medicineType == MedicineType::Blue ? "zi" : "huang");
    After(2, &ModulationMedicineGameUI::OnTaskComplete);
}
