/*
 * Copies records between structs and buffers by following their field tables. Walk serves both
 * directions: Writer or Reader supplies the buffer call and decides whether the record is const.
 * Counts and selectors are read from the struct itself, so such a field must come earlier in the
 * table; when unpacking, it has then already been filled.
 */
#include "protocol/Record.h"

#include <type_traits>

#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"

namespace ProtoBase {
namespace {

std::int64_t Number(const Field& field, const char* record) {
    const char* at = record + field.offset;
    switch (field.kind) {
        case Kind::U8: return *reinterpret_cast<const std::uint8_t*>(at);
        case Kind::U16: return *reinterpret_cast<const std::uint16_t*>(at);
        case Kind::I16: return *reinterpret_cast<const std::int16_t*>(at);
        case Kind::U32: return *reinterpret_cast<const std::uint32_t*>(at);
        case Kind::I32: return *reinterpret_cast<const std::int32_t*>(at);
        default: return 0;  // no such field counts or chooses
    }
}

struct Writer {
    using Byte = const char;
    PbWriteBuf& buffer;
    ErrorType Numbers(Byte* at, std::size_t count, int width) { return buffer.writeNumbers(at, count, width); }
    ErrorType Text(Byte* at, int most) { return buffer.writeString(*reinterpret_cast<const std::string*>(at), most); }
};
struct Reader {
    using Byte = char;
    PbReadBuf& buffer;
    ErrorType Numbers(Byte* at, std::size_t count, int width) { return buffer.readNumbers(at, count, width); }
    ErrorType Text(Byte* at, int most) { return buffer.readString(*reinterpret_cast<std::string*>(at), most); }
};

// `choice` chooses the members of a union, which is a record of alternatives.
template <class Side> ErrorType Walk(const Record& type, typename Side::Byte* record, Side side, std::int64_t choice) {
    for (std::size_t i = 0; i < type.fields.size(); ++i) {
        const Field& field = type.fields[i];
        // Outside a union the default range, INT_MIN to INT_MAX, lets a field through whatever
        // `choice` is.
        if (choice < field.from || choice > field.to) continue;
        std::int64_t chosen = field.selector < 0 ? 0 : Number(type.fields[field.selector], record);
        if (field.isOptional) {
            if (chosen > 1) return PbError::PB_ERR_REF_LEN_TOO_BIG;
            if (chosen == 0) continue;
        }
        std::int64_t count = field.capacity ? field.capacity : 1;
        if (field.count >= 0) {
            // When unpacking, this number came from the buffer. It is checked against the capacity
            // before the elements are copied, because `at` would otherwise run past the array.
            std::int64_t counted = Number(type.fields[field.count], record);
            if (counted < 0) return PbError::PB_ERR_REF_LEN_TOO_SMALL;
            if (counted > count) return PbError::PB_ERR_REF_LEN_TOO_BIG;
            count = counted;
        }
        auto* at = record + field.offset;
        if (field.width) {
            // In a counted array `numbers` is per element: 3 numbers and a count of 4 make 12.
            // Without a count it already covers the whole run.
            std::size_t numbers = field.count < 0 ? field.numbers : field.numbers * count;
            if (ErrorType error = side.Numbers(at, numbers, field.width)) return error;
            // The merged fields went along in that run, so they are skipped; the loop's own step
            // passes this field.
            i += field.merged;
            continue;
        }
        for (; count > 0; --count, at += field.size) {
            // A union gets its selector's value as `choice`, which picks the alternative inside.
            ErrorType error = field.kind == Kind::Text ? side.Text(at, field.maxText) : Walk(*field.record, at, side, chosen);
            if (error) return error;
        }
    }
    return PbError::PB_NO_ERROR;
}

}  // namespace

ErrorType Pack(const Record& type, const void* record, PbWriteBuf& destBuf) { return Walk(type, static_cast<const char*>(record), Writer{destBuf}, 0); }
ErrorType Unpack(const Record& type, void* record, PbReadBuf& srcBuf) { return Walk(type, static_cast<char*>(record), Reader{srcBuf}, 0); }

}  // namespace ProtoBase
