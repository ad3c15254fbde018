// Records described as data: one walk packs, unpacks and checks them all. Their structs and tables are generated from
// schema/.
#pragma once
#include <array>
#include <climits>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "protocol/PbError.h"

namespace ProtoBase {

class PbReadBuf;
class PbWriteBuf;
struct Record;

enum class Kind : std::uint8_t { U8, U16, I16, U32, I32, U64, I64, F32, Text, Record };

struct Field {
    const char* name;
    Kind kind;
    std::uint32_t offset;                       // in the struct
    std::uint32_t size;                         // of one element in the struct
    std::uint16_t capacity = 0;                 // of an array; 0 for a single value
    std::uint16_t maxText = 0;                  // bytes of a text, its final zero byte included
    std::int16_t count = -1;                    // the earlier field that counts the array; none: it is always full
    std::int16_t selector = -1;                 // the earlier field that chooses the union's member, or says whether this is there
    bool isOptional = false;                    // there when the selector is 1, absent when it is 0
    std::int32_t from = INT_MIN, to = INT_MAX;  // the values that choose this member of a union
    // Numbers of one width that follow each other travel in one go: how many begin here, in one element of a counted
    // array or up to the end of the `merged` fields behind this one. 0 where something else begins.
    std::uint8_t width = 0;
    std::uint16_t numbers = 0, merged = 0;
    const ProtoBase::Record* record = nullptr;
};

struct Record {
    const char* name;
    std::span<const Field> fields;
    std::shared_ptr<void> (*make)();
    std::uint16_t command = 0;  // of a message
    bool isRequest = false;
    bool isTable = false;                        // a table's rows, not part of another record
    std::array<std::int16_t, 2> key = {-1, -1};  // the fields that tell a table's rows apart
};

template <class T> std::shared_ptr<void> Make() { return std::make_shared<T>(); }

// The first error ends the walk: what was written or read before it stays. Elements of an array beyond its count and
// members of a union that are not chosen are neither written nor touched.
ErrorType Pack(const Record& type, const void* record, PbWriteBuf& destBuf);
ErrorType Unpack(const Record& type, void* record, PbReadBuf& srcBuf);

template <class T> ErrorType pack(const T& record, PbWriteBuf& destBuf) { return Pack(T::kRecord, &record, destBuf); }
template <class T> ErrorType unpack(T& record, PbReadBuf& srcBuf) { return Unpack(T::kRecord, &record, srcBuf); }

}  // namespace ProtoBase
