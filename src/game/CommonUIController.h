// Opens the windows that many parts of the game ask for.
#pragma once
#include <memory>

#include "ui/IUiController.h"

// Declares a controller whose handlers are private and are reached through the events that
// RegUIMessage binds them to. The types that travel with the events are only declared ahead, which
// is enough for shared pointers and references and spares includers their headers.
struct CommonExplainParam;
struct PlayerOperatorParam;
struct ReportPlayerParam;
namespace net {
struct CSBootyAwardList;
struct CSBroadcastNotifyRes;
}  // namespace net

class CommonUIController : public IUiController {
public:
    void RegUIMessage() override;

private:
    void ShowGetRewardUI(std::shared_ptr<const net::CSBootyAwardList> awardList, bool bShowExp);
    void ShowGameWorldTip(std::shared_ptr<const net::CSBroadcastNotifyRes> msg);
    // Static, because the verdict rests on the message and the current battle, not on the
    // controller.
    static bool CheckShowWorldTip(const net::CSBroadcastNotifyRes& msg);
    void CloseChangeNameUI();
    void ShowConfirmLanguageUI(std::int32_t languageId);
    void ShowExplainUI(std::shared_ptr<CommonExplainParam> param);
    void ShowAdAddGoldUI();
    void ShowChangeFriendAliasUI(std::uint64_t roleId);
    void ReportPlayer(std::shared_ptr<ReportPlayerParam> data, bool isInBattle);
    void ShowPlayerOperatorPanel(std::shared_ptr<PlayerOperatorParam> param);
};
