// A head or photo among others: whether it can be worn, and whether it is.
#pragma once
#include <memory>

#include "ui/UIWindowWidget.h"

class PlayerHeadItem;
struct PlayerHeadItemParam;

class HeadSettingItem : public UIWindowWidget {
public:
    void SetValue(std::shared_ptr<PlayerHeadItemParam> data, std::int32_t index);
    void ActiveHeadFrameIcon(bool active);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t index);
    void SetState();
    void OnClickHead();

    Ref<Node> m_tfIconNode, m_goLock, m_goSelect;
    Ref<Image> m_imgMask, m_imgTip;
    Ref<Label> m_textTip;
    // Null until the first SetValue; SelectHeadItem leaves the mark alone while it is.
    std::shared_ptr<PlayerHeadItemParam> m_curHeadItemParam;
    Ref<PlayerHeadItem> m_playerHeadItem;
    // Position in the page's sorted list, sent along with a click. The handlers in the item, the
    // page and the settings window all ignore it and go by the param.
    std::int32_t m_index = 0;
};
