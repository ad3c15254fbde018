// One thing that can be done with a player.
#pragma once
#include <functional>

#include "ui/UIWindowWidget.h"

class PlayerOperatorItem : public UIWindowWidget {
public:
    using Action = std::function<void()>;
    void SetData(std::int32_t textId, std::string_view sprite, Action callBack);

protected:
    void ScriptGenerator() override;

private:
    void OnClickBtn();

    Ref<Label> m_textFun;
    Ref<Image> m_imgBtn;
    Ref<Button> m_btnFun;
    Action m_callBack;
};
