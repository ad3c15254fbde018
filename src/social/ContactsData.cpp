/*
 * Builds a contact from three kinds of protocol data. The two larger ones first hand their base
 * card to the constructor for cards and then add what only they carry.
 */
#include "social/ContactsData.h"

// roleId is taken from the member uin, which works only while uin is declared before it.
ContactsData::ContactsData(const net::CSRoleBaseShowData& card)
    : uin(card.Uin),
      roleId(uin),
      roleName(card.RoleName),
      SexType(card.Sex),
      level(card.Level),
      head(card.Head),
      HeadSex(card.HeadSex),
      HeadURL(card.HeadURL),
      HeadFrame(card.HeadFrame),
      UploadType(card.PhotoUploadType),
      LastLogoutTime(card.LastLogoutTime),
      DivisionID(card.DivisionID),
      DivisionStar(card.Star),
      baseData(card) {}

ContactsData::ContactsData(const net::CSOneFriendData& data) : ContactsData(data.RoleBaseData) {
    isOnline = data.IsOnline == 1;
    status = data.Status;
    roomStatus = data.MatchRoomStatus;
    roomPlayerCnt = data.RoomPlayerCnt;
    ApplyType = data.ApplyType;
    AliasName = data.Alias;
}

ContactsData::ContactsData(const net::CSFriendMoneyData& data) : ContactsData(data.RoleBaseData) {
    isOnline = data.IsOnline == 1;
    sendCnt = data.RecvCnt;
}
