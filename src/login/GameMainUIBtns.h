// The function buttons of the lobby.
#pragma once
#include "login/GameMainUIBtnBase.h"

// Adds no condition of its own for showing, but checks the open function again together with the
// point when the shop items change.
class GameMainUIShopBtn : public GameMainUIBtnBase {
public:
    // The flag tells whether the icon background shows; the base applies it when it finds a
    // configuration for the function.
    GameMainUIShopBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_MAIN_SHOP, true) {}

private:
    void RegisterEvent() override;
    bool HasNew() const override;
    void Onclick() override;
};

class GameMainUIFashionBtn : public GameMainUIBtnBase {
public:
    GameMainUIFashionBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_MAIN_FASHION, true) {}

private:
    void RegisterEvent() override;
    bool HasNew() const override;
    void Onclick() override;
};

// Besides the open function it needs an advert that can be shown, so new advert data can make it
// come and go.
class GameMainUIAdFreeBoxBtn : public GameMainUIBtnBase {
public:
    GameMainUIAdFreeBoxBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_FREE_AD_BOX, true) {}

private:
    void RegisterEvent() override;
    void OnCreate() override;
    bool CanShow() const override;
    bool HasNew() const override;
    void Onclick() override;
};

// The page of a store.
class GameMainUIOppoMoreBtn : public GameMainUIBtnBase {
public:
    GameMainUIOppoMoreBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_MAIN_OPPO_MORE_INFO, true) {}

private:
    void OnCreate() override;
    bool CanShow() const override;
    void Onclick() override;
};

// Overrides neither CanShow nor HasNew, so the open function alone decides whether it shows, and
// it gets no red point.
class GameMainUITeamBtn : public GameMainUIBtnBase {
public:
    GameMainUITeamBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_MAIN_TEAM, true) {}

private:
    void Onclick() override;
};

// Has a red point but no condition of its own for showing, so its event refreshes just the point.
class GameMainUIFriendBtn : public GameMainUIBtnBase {
public:
    GameMainUIFriendBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_MAIN_FRIEND, true) {}

private:
    void RegisterEvent() override;
    bool HasNew() const override;
    void Onclick() override;
};

class GameMainUIGuideBtn : public GameMainUIBtnBase {
public:
    GameMainUIGuideBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_GUIDE, false) {}

private:
    void Onclick() override;
};

// Registers no event, so a change of the share state is seen at the next CheckFuncOpen.
class GameMainUIShareBtn : public GameMainUIBtnBase {
public:
    GameMainUIShareBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_SHARE, false) {}

private:
    bool CanShow() const override;
    void Onclick() override;
};

// Like the share button it listens to nothing itself; its condition is read again when
// CheckFuncOpen runs.
class GameMainUIInformationBtn : public GameMainUIBtnBase {
public:
    GameMainUIInformationBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_INFOMATION, false) {}

private:
    bool CanShow() const override;
    void Onclick() override;
};

// A reward for a review in the store.
class GameMainUISuggestBtn : public GameMainUIBtnBase {
public:
    GameMainUISuggestBtn() : GameMainUIBtnBase(ResDef::FUNC_TYPE_SUGGEST, false) {}

private:
    // The event asks CanShow again, so the button goes once there is no award left to get.
    void RegisterEvent() override;
    bool CanShow() const override;
    void Onclick() override;
};
