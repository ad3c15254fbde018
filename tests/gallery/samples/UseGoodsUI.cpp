/*
 * Shows the window for using an item, with 999 pieces of item 1002.
 */
#include "economy/UseGoodsUI.h"
#include "core/TextConfigMgr.h"
#include "economy/GoodsInfo.h"
#include "gallery/Sample.h"

namespace {

const gallery::Sample<UseGoodsUI> use(
    {{"", [](UseGoodsUI& window) {
          auto goods = std::make_shared<GoodsInfo>();
          goods->UpdateData(0, 1002, 999);
          const TextConfigMgr& texts = TextConfigMgr::Instance();
          // Braces fill the parameter by position, so the two texts and the goods must keep this
          // order.
          window.Init(std::make_shared<UseGoodsParam>(UseGoodsParam{texts.GetText(20550008), texts.GetText(20550007), goods}));
      }}});

}  // namespace
