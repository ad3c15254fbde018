// The head of a player, wherever players appear.
#pragma once
#include "engine/Button.h"
#include "ui/UIWindowWidget.h"

struct ContactsData;
namespace net {
struct CSRoleBaseShowData;
}

class PlayerHeadItem : public UIWindowWidget {
public:
    void SetValue(const net::CSRoleBaseShowData& /*data*/) {}
    void SetValue(const ContactsData& /*data*/) {}
    void BinkAction(Handler<> action) { m_clickAction = std::move(action); }

protected:
    void ScriptGenerator() override {
        BindClick(m_btnClickIcon, "m_btnClickIcon", &PlayerHeadItem::OnClickClickIconBtn);
    }

private:
    void OnClickClickIconBtn() { m_clickAction(); }
    Handler<> m_clickAction;
    Ref<Button> m_btnClickIcon;
};
