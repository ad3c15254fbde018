// The mini-games that are played with a press or a drag, as they begin and in the middle.
#include "Support.h"
#include "gallery/Sample.h"
#include "tasks/BaoHuZhaoGameUI.h"
#include "tasks/BoilWaterUI.h"
#include "tasks/CollectFoodGameUI.h"
#include "tasks/HarvestEnergyGameUI.h"
#include "tasks/MedicineSortGameUI.h"
#include "tasks/ModulationMedicineGameUI.h"
#include "tasks/SelectFuWenUI.h"
#include "tasks/StartCrystalBallGameUI.h"
#include "tasks/StartFireCupGameUI.h"
#include "tasks/TakeLetterGameUI.h"

namespace {

// As it begins; and, with a node to press, after so many seconds of it.
template <class T>
gallery::Sample<T> Game(std::int32_t id, std::string press = "", double seconds = 0) {
    std::vector<typename gallery::Sample<T>::State> states{{"", [=](T& game) { game.InitData(id); }}};
    if (!press.empty())
        states.push_back({"play", [=](T& game) {
                              game.InitData(id);
                              test::Press(std::string(engine::ClassName<T>()) + "/" + press);
                              test::StepSeconds(seconds);
                          }});
    return gallery::Sample<T>(std::move(states));
}

const auto harvest = Game<HarvestEnergyGameUI>(2);
const auto letter = Game<TakeLetterGameUI>(3);
const auto boil = Game<BoilWaterUI>(5);
const auto wheel = Game<SelectFuWenUI>(8);
const auto stone = Game<BaoHuZhaoGameUI>(9);
const auto cup = Game<StartFireCupGameUI>(14, "BG/m_tfPressBox", 1.8);
const auto ball = Game<StartCrystalBallGameUI>(20, "BG/Ball", 2.5);
const auto potion = Game<ModulationMedicineGameUI>(22);
const auto medicine = Game<MedicineSortGameUI>(23);
const auto bread = Game<CollectFoodGameUI>(25);

}  // namespace
