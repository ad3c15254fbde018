// A reward in a list of rewards.
//
//     AdjustIconNum(m_items, count, m_tfRewards, m_itemReward);
//     m_items[0]->InitItem(award, true);
#pragma once
#include "economy/BootyHelper.h"
#include "ui/UILoopItemWidget.h"

namespace engine {
class Animator;
}

class RewardItem : public UILoopItemWidget {
public:
    // `bindClickEvent`: a touch tells about the reward.
    void InitItem(const net::CSBootyAwardItem& data, bool bindClickEvent) { InitItem(BootyHelper::GetBaseShowData(data), bindClickEvent); }
    void InitItem(const BootyBaseShowData& showData, bool bindClickEvent);

    // What the template lacks stays as it is.
    void EnableDefaultAni(bool enable);
    void SetGot(bool got);
    void SetName(std::string_view text);
    void SetNameOutLine(engine::Color color);

protected:
    void BindMemberProperty() override;

private:
    Ref<engine::Animator> m_animator;
    Ref<Node> m_goComm, m_goGot;
    Ref<Image> m_imgQuality, m_imgIcon;
    Ref<Label> m_textNum, m_textName;
};

// One that answers a touch as its owner wants.
class RewardItemEx : public RewardItem {
public:
    void SetCallBack(Handler<RewardItemEx&> callback) { m_clickAction = std::move(callback); }

protected:
    void BindMemberProperty() override;

private:
    Handler<RewardItemEx&> m_clickAction;
};
