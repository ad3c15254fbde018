/*
 * Keeps one map of answers by command and fills each reply with what it shares with its request.
 * Static Answer objects fill the map through Register, Find reads it, and DefaultReply serves
 * commands without an entry. CopyEqualFields pairs the fields of two record descriptions by name
 * and calls itself, through CopyElement, for nested records.
 */
#include "server/Answer.h"

#include <cstring>
#include <map>
#include <string_view>

#include "protocol/CSPkgBody.h"

namespace server {
namespace {

using ProtoBase::Field, ProtoBase::Kind, ProtoBase::Record;

// Made on first use, because static Answer objects in other files register before main in no fixed
// order.
std::map<std::uint16_t, Answer::Entry>& Entries() {
    static std::map<std::uint16_t, Answer::Entry> entries;
    return entries;
}

// Text is assigned, since a byte copy would leave two strings owning one buffer. Plain values copy
// the smaller size, so neither side is overrun.
void CopyElement(const Field& fromField, const char* from, const Field& toField, char* to) {
    if (toField.kind == Kind::Text) *reinterpret_cast<std::string*>(to) = *reinterpret_cast<const std::string*>(from);
    else if (toField.kind == Kind::Record) CopyEqualFields(*fromField.record, from, *toField.record, to);
    else std::memcpy(to, from, std::min(fromField.size, toField.size));
}

// These kinds pair only with themselves; the others mix freely, such as integers of different
// width.
bool IsSpecial(Kind kind) { return kind == Kind::Text || kind == Kind::Record || kind == Kind::F32; }

}  // namespace

void Answer::Register(std::uint16_t command, Entry entry) { Entries()[command] = std::move(entry); }

const Answer::Entry* Answer::Find(std::uint16_t command) {
    auto found = Entries().find(command);
    return found == Entries().end() ? nullptr : &found->second;
}

const Record* Answer::DefaultReply(std::uint16_t command) {
    // Reports without reply, and replies that do not follow their request.
    static const std::map<std::uint16_t, std::uint16_t> exceptions{{2016, 0},  {3020, 0},  {8006, 0},    {10083, 0},
                                                                   {12710, 0}, {18010, 0}, {6403, 6405}, {5303, 5302}};
    auto found = exceptions.find(command);
    // 2016 maps to 0, 6403 to 6405; a command not in the table, say 100, tries 101.
    const Record* reply = net::FindMessage(found == exceptions.end() ? command + 1 : found->second);
    return reply && !reply->isRequest ? reply : nullptr;
}

void CopyEqualFields(const Record& fromType, const void* from, const Record& toType, void* to) {
    for (const Field& target : toType.fields) {
        for (const Field& source : fromType.fields) {
            bool fits = (source.kind == target.kind || (!IsSpecial(source.kind) && !IsSpecial(target.kind))) && source.capacity == target.capacity;
            if (!fits || std::string_view(source.name) != target.name) continue;
            // A capacity of 0 marks a single value, which still needs one round.
            for (std::size_t i = 0; i < std::max<std::size_t>(target.capacity, 1); ++i)
                CopyElement(source, static_cast<const char*>(from) + source.offset + i * source.size, target,
                            static_cast<char*>(to) + target.offset + i * target.size);
        }
    }
}

}  // namespace server
