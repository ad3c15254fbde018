// What one can do with another player, next to where he was touched.
#pragma once
#include <functional>

#include "ui/UIWindow.h"

class PlayerOperatorItem;
struct PlayerOperatorParam;

class PlayerOperatorPanel : public UIWindow {
public:
    void Init(std::shared_ptr<PlayerOperatorParam> entry);

protected:
    ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }
    void ScriptGenerator() override;

private:
    // One line of the list: the id of its text, its colour and what a click does.
    struct Fun {
        std::int32_t text;
        bool isRed;
        std::function<bool()> action;  // whether the panel can go
    };
    // Builds m_funList afresh from m_entry; the order of the calls to Add is the order of the
    // buttons.
    void InitFunList();
    void Add(std::int32_t text, std::function<void()> action, bool isRed = false);
    void AddRed(std::int32_t text, std::function<void()> action) { Add(text, std::move(action), true); }
    void AddVoice();
    void AddBlackList();

    void SendGift() const;
    void ShowPrivateChat() const;
    // Returns false if the player may not be removed, which keeps the panel open.
    bool KickOutOfTeam() const;
    void AskToKick() const;
    void AskToBlock() const;
    void DealUIOutScreen();

    // Set by Init. Some actions read it only when clicked, so it must stay in place while the
    // panel is open.
    std::shared_ptr<const PlayerOperatorParam> m_entry;
    std::vector<Fun> m_funList;
    // Button i shows entry i of m_funList.
    std::vector<Ref<PlayerOperatorItem>> m_funItemList;
    Ref<Node> m_tfPanel, m_btnFun;
};
