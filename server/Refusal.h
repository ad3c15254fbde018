// Why a request is refused, in texts of the client.
//
//     if (count > kMost) return Refuse(reply.Result, Refusal::AtMost, kMost);
#pragma once
#include <string>

#include "protocol/Shared.h"

namespace server {

enum class Refusal : std::int32_t {
    None = 0,
    NotNow = 20901436,
    UnknownCode,
    AtMost,  // with the number
    Owned,
    NotOwned,
    NotForSale,
    TooExpensive,
    TooManyLetters,  // with the number
    NameTaken = 20901701,
    SoldOut = 20220001,
    NoName = 20020011,
    TooManyNames = 20330001,  // with the number
    NoMeetingYet = 20530022,  // with the seconds
    TooFewGoods = 20550021,
    NoSuchPlayer = 20901250,
};

inline void Refuse(net::ProtoResult& result, Refusal why, std::int64_t number = 0) {
    result.Ret = static_cast<std::int32_t>(why);
    result.ParamCnt = number != 0;
    result.Params[0] = std::to_string(number);
}

}  // namespace server
