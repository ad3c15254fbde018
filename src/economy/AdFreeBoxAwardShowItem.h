// The picture of a reward on a free box.
#pragma once
#include "economy/BootyHelper.h"
#include "engine/Image.h"
#include "ui/UICommonCfg.h"
#include "ui/UIWindowWidget.h"

class AdFreeBoxAwardShowItem : public UIWindowWidget {
public:
    void Init(const net::CSBootyAwardItem& award) { UICommonCfg::SetSprite(m_imgIcon, BootyHelper::GetBaseShowData(award).Icon); }

protected:
    void ScriptGenerator() override { Bind(m_imgIcon, "m_imgIcon"); }

private:
    Ref<Image> m_imgIcon;
};
