// A mail in the box.
#pragma once
#include "ui/UILoopItemWidget.h"

namespace net {
struct CSMailListData;
}

// One row of the mail box, filled again by RefreshData for whichever mail it stands for.
class MailItem : public UILoopItemWidget {
public:
    void RefreshData(std::shared_ptr<const net::CSMailListData> mail);

protected:
    void ScriptGenerator() override;

private:
    void OnClick();

    // Const, so the row reads the mail but cannot change it; shared, so the mail lives on while
    // the row holds it.
    std::shared_ptr<const net::CSMailListData> m_mailInfo;
    Ref<Image> m_imgBg, m_imgIcon;
    Ref<Label> m_textContent, m_textSender, m_textTime;
    Ref<Button> m_btnView, m_btnGet;
    Ref<Node> m_goRedNode;
};
