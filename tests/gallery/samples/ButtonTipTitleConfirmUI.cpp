/*
 * Fills the dialog in four ways: plain text, a price, an advert and three buttons. Each state
 * makes its own parameter object and passes it to Init, so fields it does not name keep their
 * defaults.
 */
#include "ui/ButtonTipTitleConfirmUI.h"
#include "gallery/Sample.h"

static const gallery::Sample<ButtonTipTitleConfirmUI> sample({
    {"",
     [](ButtonTipTitleConfirmUI& window) {
         auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
         param->m_content = "Leave the party? Your friends will have to find another player before the match can begin.";
         window.Init(param);
     }},
    {"once",
     [](ButtonTipTitleConfirmUI& window) {
         auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
         param->m_title = "Spend diamonds";
         param->m_content = "Spend <color=#F2B84B>30 diamonds</color>?";
         param->m_showOnceTag = "gallery";
         // Arrays for buttons count from 0, so 1 is the second button. Icon and amount must share
         // the index to stand together.
         param->m_arrBtnCostIcon[1] = "cur_diamond";
         param->m_arrBtnTip[1] = "30";
         window.Init(param);
     }},
    {"advert",
     [](ButtonTipTitleConfirmUI& window) {
         auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
         param->m_content = "Watch an ad before you leave and get a reward?";
         param->m_arrBtnName = {"Just leave", "Watch ad & leave", ""};
         param->m_arrBtnIcon[1] = "sy_button_orange";
         param->m_arrExtraIcon[1] = "gg_icon2";
         window.Init(param);
         // Acts on the window and not on the parameter, so it comes after Init. Button 0 is "Just
         // leave", turned to a pale blue grey.
         window.SetBtnState(0, true, {0.73f, 0.76f, 0.85f, 1}, 22);
     }},
    {"three",
     [](ButtonTipTitleConfirmUI& window) {
         auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
         param->m_content = "Which one?";
         // The names are left alone, so the three buttons show their defaults.
         param->m_btnNum = 3;
         window.Init(param);
     }},
});
