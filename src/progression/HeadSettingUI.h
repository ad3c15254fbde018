// Where the player chooses a head: one of those drawn for everybody, or a photo.
#pragma once
#include <memory>

#include "ui/UISys.h"

class HeadSettingPage;
class PlayerHeadItem;
struct PlayerHeadItemParam;

class HeadSettingUI : public UIWindowTpl<HeadSettingUI> {
public:
    ModalType GetModalType() const override { return ModalType::TransparentType; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override { InitDefaultInfo(); }

private:
    void InitDefaultInfo();
    void SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t index);
    void SetIcon();
    // Called by SetIcon for a head that has a config and is not active. It expects the cost row to
    // be hidden and the description row shown, and changes them just for money.
    void ShowOffer();
    void InitButton();

    void OnClickHomeBtn();
    void OnClickChangeBtn();
    void OnClickUnLockBtn();

    Ref<Node> m_tfHeadNode, m_goCost, m_tfOtherDesc, m_tfPanelNode;
    Ref<Label> m_textHeadName, m_textTimeLimit, m_textCostValue, m_textOtherDesc;
    Ref<Image> m_imgCostTYpe;
    Ref<Button> m_btnChange, m_btnUnLock;
    Ref<HeadSettingPage> m_headSettingPage;
    Ref<PlayerHeadItem> m_playerHeadItem;
    // Null until a head is chosen or the one in use is known. SetIcon, ShowOffer and InitButton
    // rely on SelectHeadItem to return early on null.
    std::shared_ptr<PlayerHeadItemParam> m_curHeadIconParam;
};
