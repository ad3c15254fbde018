// The recipe says which of two bottles belongs in the vessel.
#pragma once
#include "MiniGameBaseUI.h"
#include "core/GameTimer.h"

namespace engine {
class Animation;
}

enum class MedicineType : std::int32_t { None, Blue, Yellow };

class ModulationMedicineGameUI : public MiniGameBaseUI {
public:
    ModalType GetModalType() const override { return ModalType::NormalType; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnInitDataAction() override;
    void OnDestroy() override;

private:
    struct Bottle {
        MedicineType type;
        Ref<engine::Animation> anim, childAnim;
        Ref<Node> light;  // while a finger lies on it
    };
    void BindBottle(MedicineType type, const std::string& path, std::string_view child, std::string_view light, std::string_view touchArea);
    void OnPress(const Bottle& bottle);
    void Pour(const Bottle& bottle);
    void PlayVessel(const std::string& animation) const;
    void After(std::size_t param, void (ModulationMedicineGameUI::*step)());
    void OnPourAnimFinish();
    void OnTaskFinish();
    void OnTaskComplete() { TaskComplete(true, 0, true); }

    Ref<engine::Animation> m_targetBottleAnim;
    Ref<Node> m_goSkeletonObject, m_tfEffNode;
    Ref<Image> m_imgCollect;
    MedicineType m_medicineType = MedicineType::None;  // what the recipe asks for
    bool m_finish = false;
    Ref<GameTimer> m_timer;  // until the next step
};
