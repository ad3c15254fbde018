// The framework's reader of tables: by their whole path, for what is needed before the game's logic runs. Never throws.
#pragma once
#include <string>
#include <string_view>

#include "resources/TableFile.h"
#include "resources/TableList.h"

namespace VyxGame {

class ResBinUtil {
public:
    // A table without rows reads as none.
    template <class T> static OptionalTableList<T> ReadResBin(const std::string& filePath) { return AsTableList<T>(Read(T::kRecord, filePath)); }
    // From the assets that need no bundles.
    template <class T> static OptionalTableList<T> ReadResBinFromInternelResource(const std::string& filePath) {
        return AsTableList<T>(ReadInternel(T::kRecord, filePath));
    }
    // Bytes behind the last row are ignored.
    template <class T> static OptionalTableList<T> ReadResListFromData(const std::string& filePath, std::string_view data, std::string& error) {
        return AsTableList<T>(Parse(T::kRecord, filePath, data, error));
    }

private:
    static OptionalTableRows Read(const ProtoBase::Record& type, const std::string& filePath);
    static OptionalTableRows ReadInternel(const ProtoBase::Record& type, const std::string& filePath);
    static OptionalTableRows Parse(const ProtoBase::Record& type, const std::string& filePath, std::string_view data, std::string& error);
};

}  // namespace VyxGame
