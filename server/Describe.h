// Records as a person reads them in the log.
#pragma once
#include <string>
#include <string_view>

#include "protocol/Record.h"

namespace server {

// "CSFriendSearchReq Name="abc" Uin=7": fields that are neither 0 nor empty. Keys and passwords show as "…".
// Records stop after so many letters.
std::string Describe(const ProtoBase::Record& type, const void* record, std::size_t longest = 300);
bool IsSecret(std::string_view name);

}  // namespace server
