/*
 * Fills the profile of another player from one server message. ProcessRoleData hands the same base
 * data to four steps: the first two come from outside this class's own methods, the third copies
 * the plain values and the medals, and the last rebuilds the list of photos.
 */
#include "OtherPlayerData.h"

void OtherPlayerData::ProcessRoleData(const net::CSPublicRoleData& roleData) {
    UpdatePlayerHeadInfo(roleData.BaseData);
    UpdateMatchInfo(roleData.BaseData);
    UpdateRoleBaseData(roleData.BaseData);
    UpdateCustomHeadInfo(roleData.BaseData);
}

void OtherPlayerData::UpdateRoleBaseData(const net::CSRoleBaseData& roleData) {
    m_roleBaseData = roleData;
    roleid = roleData.Uin;
    CreateTime = roleData.CreateTime;
    roleName = roleData.RoleName;
    roleNo = roleData.RoleNO;
    Level = roleData.Level;
    Sign = roleData.Sign;
    // Turns the number into a yes or no; only 1 counts as finished.
    IsFinGuide = roleData.IsFinGuide == 1;
    SexType = roleData.Sex;
    Exp = roleData.Exp;
    Diamond = roleData.Diamond;
    Gold = roleData.Gold;
    DivisionID = roleData.DivisionID;
    Star = roleData.Star;
    BestDivisionID = roleData.BestDivisionID;
    BestDivisionStar = roleData.BestStar;
    UpdateMedals(roleData);
    CreditVal = roleData.Credit;
    FashionId = roleData.FashionID;
    PetId = roleData.PetID;
}

void OtherPlayerData::UpdateCustomHeadInfo(const net::CSRoleBaseData& roleData) {
    // Cleared first, so photos from an earlier message do not stay in the list.
    m_headCustomIconList.clear();
    for (std::uint32_t i = 0; i < roleData.PhotoCnt; ++i) {
        auto photo = std::make_shared<net::CSPhotoEntry>(roleData.PhotoList[i]);
        m_headCustomIconList.push_back(std::make_shared<PlayerHeadItemParam>(photo->GID, true));
        // The list entry shares this copy of the photo, so it does not depend on the message
        // afterwards.
        m_headCustomIconList.back()->m_photoEntry = photo;
    }
}
