/*
 * Sends the requests for a random name, a new role and the role's login, and acts on their
 * answers. A proposed name goes out as an ILoginUI event, a created role goes straight on to its
 * login, and a failed login is reported. Nothing is kept between the calls: what a handler needs
 * comes with its answer.
 */
#include "LoginShareData.h"

#include "core/VyxUtil.h"
#include "events/ILoginUI.h"
#include "net/GameClient.h"
#include "platform/DEventLogReport.h"
#include "platform/DVyxLib.h"
#include "protocol/Account.h"
#include "ui/LocalizationManager.h"
#include "ui/UISys.h"

// Who has a name in mind need not wait for a proposal.
void LoginShareData::ReqRandomName(std::uint32_t bodyType) {
    constexpr bool kWaits = false;
    GameClient::Instance().SendCSMsg(net::CSQueryRandNameReq{.BodyType = static_cast<std::uint8_t>(bodyType)}, {this, &LoginShareData::HandleRandomName},
                                     kWaits);
}

void LoginShareData::HandleRandomName(CSMsgResult result, std::shared_ptr<const net::CSQueryRandNameRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return DEventLogReport::FailRandomRoleName();
    // Failure has two forms: above, the exchange itself went wrong; here, the server answered with
    // a Ret other than 0, and its result is shown as the tip.
    if (msg->Result.Ret != 0) {
        UISys::Mgr().ShowTipMsg(msg->Result);
        return DEventLogReport::FailRandomRoleName();
    }
    DEventLogReport::EndRandomRoleName();
    GameEvent::Get<ILoginUI>()->UpdateRandomName(msg->Name);
}

void LoginShareData::RequestCreate(std::uint32_t bodyType, const std::string& name) {
    // One choice fills both Sex and BodyType, cut to a byte; 1 and 2 fit.
    const auto type = static_cast<std::uint8_t>(bodyType);
    GameClient::Instance().SendCSMsg(net::CSRoleCreateReq{.Sex = type, .BodyType = type, .RoleName = name}, {this, &LoginShareData::HandleCreate});
}

void LoginShareData::HandleCreate(CSMsgResult result, std::shared_ptr<const net::CSRoleCreateRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return DEventLogReport::FailCreateRole();
    if (msg->Result.Ret != 0) {
        DEventLogReport::FailCreateRole();
        return UISys::Mgr().ShowTipMsg(msg->Result);
    }
    constexpr std::int32_t kRoleName = 4, kCreated = 15, kRoleId = 3, kRoleMade = 11;  // messages to the account layer
    DVyxLib::DealMessage(kRoleName, msg->RoleName);
    DVyxLib::DealMessage(kCreated, std::to_string(msg->CreateTime));
    DVyxLib::DealMessage(kRoleId, std::to_string(msg->RoleID));
    DVyxLib::DealMessage(kRoleMade, "");
    // The role id in the answer is enough to go on without another step by the player. The start
    // of entering is therefore reported before the end of the creation below.
    ReqRoleLogin(msg->RoleID);
    DEventLogReport::EndCreateRole();
}

void LoginShareData::ReqRoleLogin(std::uint64_t roleID) {
    const LocalizationManager& languages = LocalizationManager::Instance();
    DEventLogReport::StartEnterGameScene();
    // Without several languages in the build, 0 is sent in place of the current one.
    GameClient::Instance().SendCSMsg(net::CSRoleLoginReq{.RoleID = roleID, .Lang = languages.IsMulitLanguage() ? languages.CurrentLanguageType() : 0},
                                     {this, &LoginShareData::OnRoleLoginSilence});
}

// An answer is the data centre's business.
void LoginShareData::OnRoleLoginSilence(CSMsgResult result, std::shared_ptr<const net::CSRoleLoginRes> msg) {
    if (result == CSMsgResult::NoError) return;
    VyxUtil::CheckHaveError(result, msg);
    DEventLogReport::FailEnterGameScene();
}
